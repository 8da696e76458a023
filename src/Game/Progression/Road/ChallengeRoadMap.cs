/*
 * Turns the challenges read from JSON into a tree of linked objects and updates which of them can
 * be played. OnDeserialized resolves the ids and rejects data that isn't a single tree from the
 * start, which RoadPlan relies on when it follows the links recursively. Open must run again after
 * a pass for CanPlay to reflect it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace LanternBeat.Progression;

/// <summary>The challenge road: a tree of lanterns, each of which opens those that follow it.</summary>
public sealed class ChallengeRoadMap : IJsonOnDeserialized
{
    public const string Path = "Progression/ChallengeRoadMap";

    /// <summary>Id of the first lantern.</summary>
    public string start = "";

    public BaseChallenge[] challenges = [];

    [JsonIgnore]
    public BaseChallenge StartChallenge { get; private set; }

    public void OnDeserialized()
    {
        var known = new Dictionary<string, BaseChallenge>();
        foreach (var challenge in challenges)
            if (!known.TryAdd(challenge.id, challenge))
                throw new JsonException($"there are two challenges '{challenge.id}'");

        var reached = new HashSet<BaseChallenge>();
        StartChallenge = Reach(start);

        BaseChallenge Reach(string id)
        {
            var challenge = known.GetValueOrDefault(id) ?? throw new JsonException($"there is no challenge '{id}'");
            // Catches loops as well as roads that meet again: if a leads to b and b back to a, the
            // second visit to a throws instead of recursing forever.
            if (!reached.Add(challenge))
                throw new JsonException($"more than one way leads to the challenge '{id}'");
            challenge.NextChallenges = Array.ConvertAll(challenge.nextChallenges, Reach);
            return challenge;
        }

        if (Array.Find(challenges, c => !reached.Contains(c)) is { } lost)
            throw new JsonException($"no way leads to the challenge '{lost.id}'");
    }

    /// <summary>Updates which lanterns can be played.</summary>
    public void Open()
    {
        StartChallenge.CanPlay = true;
        // No lantern follows more than one other, so each CanPlay is set once here and the order
        // of the loops doesn't matter.
        foreach (var challenge in challenges)
            foreach (var next in challenge.NextChallenges)
                next.CanPlay = challenge.IsGotOver;
    }
}
