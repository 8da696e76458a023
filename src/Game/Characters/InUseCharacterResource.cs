using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Characters;

/// <summary>The character that the player has chosen for a role.</summary>
public sealed class InUseCharacterResource
{
    private const float LongestWait = 6;   // seconds of a download, while the play waits

    private InUseCharacterResource(CharacterResource resource) => Resource = resource;

    public CharacterResource Resource { get; }

    /// <summary>It belongs to the stage. Its voice is in the song's recording.</summary>
    public bool IsOfStage { get; private init; }

    public bool IsVoiceEnabled => !IsOfStage && Resource.IsVoiceEnabled;

    public IReadOnlyList<BaseSkill> Skills => Resource.Skills;

    /// <summary>By how much its skills multiply the coins of a play.</summary>
    public int HasCoinSkill => Skills.OfType<IncreaseCoinSkill>().FirstOrDefault()?.xTimes ?? 1;

    public static InUseCharacterResource ForPlayer(CharacterResource resource) => new(resource);

    public static InUseCharacterResource ForCompanion(CharacterResource resource) => new(resource);

    public static InUseCharacterResource ForOpponent(CharacterResource resource) => new(resource);

    public static InUseCharacterResource ForStage(CharacterResource resource) => new(resource) { IsOfStage = true };

    /// <summary>Gives a result, or ends without one if there is nobody, or a server stays silent.</summary>
    public IEnumerator Load(Component owner)
    {
        double end = Time.SinceStart + LongestWait;
        foreach (object? value in Resource.Load(owner))
        {
            if (value is ResourceLoadEmpty)
                yield break;
            if (value is DownloadProgressResult && Time.SinceStart > end)
            {
                Log.Error($"The character {Resource.Id} doesn't come in time.");
                yield break;
            }

            yield return value;
        }
    }
}
