using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>Plays about half a minute of a song, from a turn of the opponent to the end of a turn.</summary>
public sealed class FoodMusicController : MusicController
{
    private const int Any = 0, Own = 2;
    private const float Hair = 0.01f;   // notes up to the start time are left out; this keeps the first one

    public override void OnSongAudioLoaded()
    {
        float first = currentSong.startTime, length = Math.Min(End, musicPlayer.GetLength());
        float start = Math.Max(first, Dice.Range(first, length - GameConfig.TIME_FOOD_SONG));
        start = GetNextNoteSwap(start, Own)?.start_time ?? start;
        float end = start + GameConfig.TIME_FOOD_SONG;
        end = GetNextNoteSwap(end, Any)?.start_time ?? end;
        (currentSong.startTime, currentSong.endTime) = (Math.Max(0, start - Gameplay.MusicPlayer.Lead - Hair), Math.Min(end, length));
        EndNotes();
        base.OnSongAudioLoaded();
    }

    /// <summary>Keeps the plain music player, as videos of stages aren't shown here.</summary>
    protected override void ChoosePlayer() { }
}
