using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Everything that stands still in a pause, and how it goes on.
public partial class GameController
{
    private const float SettleSeconds = 0.5f;   // a new sound device needs a moment

    private readonly List<Animator> stageAnimators = [];
    private bool isSoundMoving;   // the player has been asked to wait for another sound device

    /// <summary>The music is heard, also after a pause.</summary>
    public event Action? onMusicStarted;

    /// <summary>What the stage's animators were doing before the first pause.</summary>
    public Dictionary<Animator, float> savedAnimatorSpeeds { get; } = [];

    public virtual void PauseGame()
    {
        if (gameState is not (GameState.PLAYING or GameState.PREPARING or GameState.PAUSE_TUTORIAL))
            return;
        if (gameState != GameState.PAUSE_TUTORIAL)
            gameState = GameState.PAUSE;
        musicController.PauseMusic();
        PauseStage();
        canTouchedNote = false;
    }

    public virtual void ResumeGame()
    {
        if (gameState is not (GameState.PAUSE or GameState.PAUSE_TUTORIAL))
            return;
        canTouchedNote = true;
        if (gameState == GameState.PAUSE_TUTORIAL)
        {
            ResumeAnimators();
            return;
        }

        gameState = GameState.PREPARING;
        if (isGameStarted)
        {
            StartRoutine(BeginPlay(isPause: movingTime > 0));
            return;
        }

        ResumeAnimators();   // no music has to be waited for
        startGame(FreshStart);
    }

    /// <summary>The player has changed settings while the play rests.</summary>
    public void TakeSettings()
    {
        LoadNoteTimeDelayConfig();
        RefreshTapAreaPosition();
        gameUI.ApplySetting();
    }

    /// <summary>Stands still until the player has done what the tutorial asks for.</summary>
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

    /// <summary>The music has begun, so the stage's own films and movements do too.</summary>
    public virtual void StartStageMedia()
    {
        stageVideos.Play();
        ResumeAnimators();
        onMusicStarted?.Invoke();
    }

    /// <summary>Sound comes from somewhere else now. The song goes on from a little earlier.</summary>
    public virtual void OnAudioConfigurationChanged(bool deviceChanged)
    {
        LoadNoteTimeDelayConfig();   // it may be heard later than the other
        if (isSoundMoving || !isGameStarted || gameState is not (GameState.PLAYING or GameState.PREPARING))
            return;
        isSoundMoving = true;
        startWaitRoutine?.Stop();
        gameState = GameState.PREPARING;
        musicController.PauseMusic();
        musicController.SetTimePlayMusic(musicController.GetCurrentTimePlay() - GameConfig.TIME_MUSIC_ROLLBACK_AFTER_REVIVAL);
        this.After(SettleSeconds, static c => c.RewindNotes());
        Ask("You have just changed audio device output, please wait a moment to continue", () =>
        {
            isSoundMoving = false;
            startGame(Restart);
        });
    }

    /// <summary>The notes come once more to where the music will begin, but for those that are lost already.</summary>
    protected void RewindNotes()
    {
        foreach (var pool in notePools)
            for (int i = pool.Notes.Count - 1; i >= 0; i--)
                if (pool.Notes[i] is { isTriggerMissed: true, isTouched: false, IsPlayed: true } missed)
                    missed.endMoving();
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

    private void PauseStage()
    {
        stageVideos.Pause();
        stageAnimators.Clear();
        mapData?.Object.GetAllBelow(stageAnimators);
        foreach (var animator in stageAnimators)
        {
            savedAnimatorSpeeds.TryAdd(animator, animator.speed);
            animator.speed = 0;
        }
    }

    private void ResumeAnimators()
    {
        foreach (var (animator, speed) in savedAnimatorSpeeds)
            if (!animator.IsDestroyed)
                animator.speed = speed;
    }
}
