using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Pauses and continues a play.
public partial class GameController
{
    private const float SettleSeconds = 0.5f;   // time that a new sound device needs to start

    private bool isSoundMoving;   // whether the player has been asked to wait for a new sound device

    /// <summary>Raised when the music starts, also after a pause.</summary>
    public event Action? onMusicStarted;

    public virtual void PauseGame()
    {
        if (gameState is not (GameState.PLAYING or GameState.PREPARING or GameState.PAUSE_TUTORIAL))
            return;
        if (gameState != GameState.PAUSE_TUTORIAL)
            gameState = GameState.PAUSE;
        musicController.PauseMusic();
        stageVideos.Pause();
        stageAnimators.Pause(mapData);
        canTouchedNote = false;
    }

    public virtual void ResumeGame()
    {
        if (gameState is not (GameState.PAUSE or GameState.PAUSE_TUTORIAL))
            return;
        canTouchedNote = true;
        if (gameState == GameState.PAUSE_TUTORIAL)
        {
            stageAnimators.Resume();
            return;
        }

        gameState = GameState.PREPARING;
        if (isGameStarted)
        {
            startWaitRoutine?.Stop();   // what was interrupted could go on for a moment before the new countdown
            gameUI.StopCount();
            StartRoutine(BeginPlay(isPause: lookAheadTime > 0));
            return;
        }

        stageAnimators.Resume();   // before the song, animators don't wait for music
        startGame(FreshStart);
    }

    /// <summary>Applies settings that were changed during a pause.</summary>
    public virtual void TakeSettings()
    {
        TakeNoteDelay();
        RefreshTapAreaPosition();
        gameUI.ApplySetting();
        challenge?.Publish();   // its conditions may have to be shown in another language
    }

    /// <summary>Stops the song until the player has done what the tutorial asks for.</summary>
    public void PauseTutorial()
    {
        if (!isPlaying())
            return;
        gameState = GameState.PAUSE_TUTORIAL;
        musicController.PauseMusic();
    }

    public void ResumeTutorial()
    {
        if (gameState != GameState.PAUSE_TUTORIAL)
            return;
        gameState = GameState.PLAYING;
        musicController.PlayMusic();
    }

    /// <summary>Starts the videos and animations of the stage together with the music.</summary>
    public virtual void StartStageMedia()
    {
        stageVideos.Play();
        stageAnimators.Resume();
        onMusicStarted?.Invoke();
    }

    /// <summary>Called when the sound device has changed. The song stops, and continues from a little earlier once the player confirms.</summary>
    public virtual void OnAudioConfigurationChanged(bool deviceChanged)
    {
        TakeNoteDelay();   // the new device may have another one
        if (isSoundMoving || !isGameStarted || gameState is not (GameState.PLAYING or GameState.PREPARING))
            return;
        isSoundMoving = true;
        startWaitRoutine?.Stop();
        gameUI.StopCount();
        musicController.PauseMusic();
        stageVideos.Pause();
        GoBack(static c => c.RewindNotes());
        Ask("You have just changed audio device output, please wait a moment to continue", () =>
        {
            isSoundMoving = false;
            startGame(Restart);
        });
    }

    /// <summary>Sets music and videos, which must be paused, back by a few seconds.</summary>
    /// <param name="then">Called when the sound is ready. Must bring the notes back, too.</param>
    private void GoBack(Action<GameController> then)
    {
        gameState = GameState.PREPARING;
        this.After(SettleSeconds, then);
        float seconds = GameConfig.TIME_MUSIC_ROLLBACK_AFTER_REVIVAL;
        musicController.SetTimePlayMusic(musicController.GetCurrentTimePlay() - seconds);
        stageVideos.Rewind(seconds);
    }

    /// <summary>
    /// Reads the sound delay. If notes come earlier with it, the song goes back by as much; otherwise some would be past the line before the player could hit them.
    /// While the lesson waits for a note, that must stay on the line, so the song may also go forward.
    /// </summary>
    private void TakeNoteDelay()
    {
        float before = noteDelayMs;
        LoadNoteTimeDelayConfig();
        float earlier = (before - noteDelayMs) / 1000;
        if (earlier == 0 || earlier < 0 && gameState != GameState.PAUSE_TUTORIAL || lookAheadTime <= 0)
            return;
        float toMusic = musicController.SecondsToMusic;
        musicController.SetTimePlayMusic(musicController.GetCurrentTimePlay() + toMusic - earlier);
        musicController.CountIn(toMusic);
        musicController.RestartBeats();
        stageVideos.Rewind(earlier);
        ResetBoxPositions();
    }

    /// <summary>Moves the notes back, so that they arrive again when the music continues. Missed notes are removed.</summary>
    protected void RewindNotes()
    {
        foreach (var note in fieldNotes)
            if (note is { isTriggerMissed: true, isTouched: false, IsPlayed: true })
                TakeOff(note);
        musicController.CountIn(timeMoving);
        FollowSong();
        MoveNotesContainer();
        musicController.RestartBeats();
    }

    private static void Ask(string text, Action then)
    {
        CommonPopup.ins.Show("", TextTranslator.Translate(text), TextTranslator.Translate("OK"), () =>
        {
            CommonPopup.ins.Hide();
            then();
        }, closeWhenTouchOut: false);
    }
}
