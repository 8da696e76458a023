using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// From the stage that is ready to the first sound, and on from a pause.
public partial class GameController
{
    private const int Restart = 0;
    private const int FreshStart = 1;
    private const int Force = 2;
    private const float LeastWait = 2;   // seconds up to the music
    private const float IntroZoom = 1.4f;
    private const float IntroBeats = 2.5f;

    /// <summary>Notes begin to move when <see cref="currentTimeMusic"/> has passed it.</summary>
    public int timeWaitBeforStart = 4;

    public float currentTimeMusic { get; set; }

    /// <summary>Seconds until the music is heard.</summary>
    public float preRollRemaining { get; set; }

    public bool isGameStarted { get; set; }

    /// <summary>No animation has to be waited for.</summary>
    public bool isReadyToStart { get; set; }

    /// <summary>All of the stage is there.</summary>
    public bool isLevelLoaded { get; set; }

    /// <summary>The intro zoom has been seen.</summary>
    public bool isStartZoomDone { get; set; }

    public Routine? startWaitRoutine { get; set; }

    /// <summary>The stage is ready.</summary>
    public virtual void OnLoadingDone()
    {
        AudioManager2.Instance.StopBGM();
        isReadyToStart = true;
        foreach (var animation in startAnimations)
            animation.Alive()?.Destroy();
        startAnimations.Clear();
        if (!isGameStarted)
            startGame(FreshStart);
    }

    /// <summary>Counts in and plays.</summary>
    /// <param name="mode">0 goes on after the song was set back, 1 begins, 2 begins even if the music isn't there.</param>
    public void startGame(int mode)
    {
        if (!isReadyToStart || mode != Force && !musicController.CanStartGame())
            return;
        isGameStarted = true;
        if (mode > Restart)
            musicController.SetCanGenerateNextNote(true);
        StartRoutine(BeginPlay(isPause: false));
    }

    /// <summary>Counts in the song's tempo, so that its next beat follows the last step as another one would.</summary>
    /// <param name="isPause">Goes on from a pause, where the notes already are.</param>
    public IEnumerator BeginPlay(bool isPause)
    {
        yield return Wait.EndOfFrame;
        while (!isLevelLoaded)
            yield return null;   // speed and tempo aren't known yet
        if (!isPreparing())
            yield break;
        startWaitRoutine?.Stop();
        gameUI.EndAnimation();   // the drums are in their place before the first note
        if (!isPause)
            musicController.CountIn(timeMoving);
        float toMusic = musicController.SecondsToMusic, toBeat = toMusic + musicController.FindBeat();
        float count = IntroData.Beats * musicController.SecondsPerBeat;
        float wait = Math.Max(0, Math.Max(LeastWait - toMusic, count - toBeat));
        startWaitRoutine = StartRoutine(LeadIn(wait, isPause));
        gameUI.StartGameCount(wait + toBeat - count);
        StartRoutine(PlayIntroZoom());
    }

    /// <summary>Waits, then lets the notes come, and the music when the first could have reached the line.</summary>
    /// <param name="wait">Seconds.</param>
    /// <param name="isPause">Goes on from a pause, where the notes already are.</param>
    public IEnumerator LeadIn(float wait, bool isPause)
    {
        yield return Wait.Seconds(wait);
        if (!isPreparing())
            yield break;

        gameState = GameState.PLAYING;
        preRollRemaining = musicController.SecondsToMusic;
        if (!isPause)
            currentTimeMusic = timeWaitBeforStart;

        // The count-in is a part of the music's time, so a pause in it is like any other.
        musicController.PlayMusic();
        while (preRollRemaining > 0)
        {
            yield return null;
            if (!isPlaying())
                yield break;
        }

        StartStageMedia();
        startWaitRoutine = null;
    }

    /// <summary>Once in a play the camera comes from nearby.</summary>
    public virtual IEnumerator PlayIntroZoom()
    {
        if (isStartZoomDone || stageLift > 0)
            yield break;   // from nearby a lifted stage would be behind the numbers
        isStartZoomDone = true;
        float seconds = IntroBeats * 60 / musicController.bpm;
        LockFocusCharacter();
        SetCameraZoom(IntroZoom, 0, Ease.Linear);
        yield return Wait.EndOfFrame;
        SetCameraZoom(1, seconds, Ease.Linear);
        yield return Wait.Seconds(seconds);
        UnlockFocusCharacter();
    }
}
