using System.Collections;
using System.Diagnostics;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Characters;

/// <summary>Character in use for a role: chosen by the player, or brought along by the stage.</summary>
public sealed class InUseCharacterResource
{
    private InUseCharacterResource(CharacterResource resource) => Resource = resource;

    public CharacterResource Resource { get; }

    /// <summary>Whether the character belongs to the stage. Its voice is then part of the song's recording.</summary>
    public bool IsOfStage { get; private init; }

    public bool IsVoiceEnabled => !IsOfStage && Resource.IsVoiceEnabled;

    public IReadOnlyList<BaseSkill> Skills => Resource.Skills;

    /// <summary>Factor by which the character's skills multiply the coins of a play; 1 without such a skill.</summary>
    public int HasCoinSkill => Skills.OfType<IncreaseCoinSkill>().FirstOrDefault()?.xTimes ?? 1;

    public static InUseCharacterResource ForPlayer(CharacterResource resource) => new(resource);

    public static InUseCharacterResource ForCompanion(CharacterResource resource) => new(resource);

    public static InUseCharacterResource ForOpponent(CharacterResource resource) => new(resource);

    public static InUseCharacterResource ForStage(CharacterResource resource) => new(resource) { IsOfStage = true };

    /// <summary>Loads the character. Yields no result if there is none, or if a server takes too long.</summary>
    public IEnumerator Load(Component owner)
    {
        long start = Stopwatch.GetTimestamp();
        foreach (object? value in Resource.Load(owner))
        {
            if (value is ResourceLoadEmpty)
                yield break;
            if (value is DownloadProgressResult && Stopwatch.GetElapsedTime(start) > GifFilms.LongestWait)
            {
                Log.Error($"The character {Resource.Id} doesn't come in time.");
                yield break;
            }

            yield return value;
        }
    }
}
