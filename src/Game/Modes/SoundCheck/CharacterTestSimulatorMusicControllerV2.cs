using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>Plays a random part of a song, beginning with a note of its guest.</summary>
public sealed class CharacterTestSimulatorMusicControllerV2 : MusicController
{
    private const int Guest = 1, Anybody = 0;

    public override void OnSongAudioLoaded()
    {
        float length = Math.Min(End, musicPlayer.GetLength()), part = GameConfig.TIME_CHARACTER_TEST_SONG;
        float start = Dice.Range(0, Math.Max(0, length - part));
        start = GetNoteByTime(start, Guest)?.start_time ?? start;
        float end = start + part;
        end = Math.Min(length, GetNoteByTime(end, Anybody)?.start_time ?? end);
        DebugLogger.Log($"The sound check goes from {start} to {end} of {length}");
        (currentSong.startTime, currentSong.endTime) = (start, end);
        levelData.EndAt(end - 1);
        base.OnSongAudioLoaded();
    }

    /// <summary>Keeps the plain music player, as videos of stages aren't shown here.</summary>
    protected override void ChoosePlayer() { }
}
