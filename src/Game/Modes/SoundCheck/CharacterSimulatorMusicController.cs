/*
 * Replaces the music's playback time with a clock that adds up frame times while it runs. Init
 * derives the end of the song from the chart, and LoadMusic starts the game at once. PlayMusic and
 * PauseMusic only switch the clock, which CheckEndSong compares with that end.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Gameplay;
using MusicPlayer = LanternBeat.Gameplay.MusicPlayer;

namespace LanternBeat.Modes;

/// <summary>A song clock without music: only the notes are heard.</summary>
public sealed class CharacterSimulatorMusicController : MusicController
{
    private const float LastSeconds = 1;

    private float clockTime = MusicPlayer.Lead;
    private float end;
    private bool isClockRunning;

    public override void Init(Song song, GameController controller)
    {
        base.Init(song, controller);
        if (controller.mapData!.myPlayer!.HasVoiceData())
            levelData.CaculateMidi();   // so that the player finds each tone of the voice in the same place
        // If the last note ends at 30 s, the end is Lead + 31. DefaultIfEmpty keeps Max from
        // throwing on an empty chart.
        end = MusicPlayer.Lead + LastSeconds + levelData.boxes.Select(static note => note.end_time).DefaultIfEmpty().Max();
        (currentSong.startTime, currentSong.endTime, totalTimePlay) = (0, end, end);
    }

    public override void LoadMusic(Song song)
    {
        MusicPlayer.KeepOnly(gameController.mapData?.musicInst, gameController.mapData?.musicVoice);   // heard over the result
        SetCanStartGame(true);
        SetCanGenerateNextNote(true);
        gameController.startGame(1);
    }

    public override bool CheckEndSong() => clockTime > end;

    public override void SetTimePlayMusic(float seconds) => clockTime = Math.Max(0, seconds);

    /// <summary>
    /// Not clamped, unlike seeking: counting in 3 s from 0 gives -3, and the clock needs 3 s to
    /// return.
    /// </summary>
    public override void CountIn(float seconds) => clockTime -= seconds;

    public override float GetCurrentTimePlay() => clockTime;

    public override void PlayMusic() => isClockRunning = true;

    public override void PauseMusic() => isClockRunning = false;

    protected override void OnUpdate()
    {
        // Advanced before the base update, so that it works with this frame's time.
        if (isClockRunning)
            clockTime += Time.Delta;
        base.OnUpdate();
    }
}
