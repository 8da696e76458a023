using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Starts the song once the stage is ready, and again after a pause.
public partial class GameController
{
    private const int Restart = 0;
    private const int FreshStart = 1;
    private const int Force = 2;
    private const float MinWait = 2;   // seconds before the music
    private const float IntroZoom = 1.4f;
    private const float IntroBeats = 2.5f;

    public bool isGameStarted { get; set; }

    /// <summary>Whether the song may start. False before and during the start animations, and if loading has failed.</summary>
    public bool isReadyToStart { get; set; }

    /// <summary>Whether the stage is completely loaded.</summary>
    public bool isLevelLoaded { get; set; }

    /// <summary>Whether the intro zoom has been played.</summary>
    public bool isStartZoomDone { get; set; }

    public Routine? startWaitRoutine { get; set; }

    /// <summary>Starts the song. Called when the start animations are over or, without any, when loading is done.</summary>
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

    /// <summary>Starts the countdown and then the song. Does nothing before the start animations are over and the music is loaded.</summary>
    /// <param name="mode">0 continues after a rewind, 1 starts the song, 2 starts it even if its music isn't loaded.</param>
    public void startGame(int mode)
    {
        if (!isReadyToStart || mode != Force && !musicController.CanStartGame())
            return;
        isGameStarted = true;
        if (mode > Restart)
            musicController.SetCanGenerateNextNote(true);
        StartRoutine(BeginPlay(isPause: false));
    }

    /// <summary>Counts down at the song's tempo, so that the song's next beat follows one beat after the last count.</summary>
    /// <param name="isPause">Whether the play continues after a pause, with its notes already on the field.</param>
    public IEnumerator BeginPlay(bool isPause)
    {
        yield return Wait.EndOfFrame;
        while (!isLevelLoaded)
            yield return null;   // until then speed and tempo aren't known
        if (!isPreparing())
            yield break;
        startWaitRoutine?.Stop();
        gameUI.EndAnimation();   // puts the drums in place before the first note comes
        if (!isPause)
        {
            musicController.CountIn(timeMoving);
            musicController.RestartBeats();   // if the music was ready before the stage, those up to its start count as announced
        }

        float toMusic = musicController.SecondsToMusic, toBeat = toMusic + musicController.FindBeat();
        float count = IntroData.Beats * musicController.SecondsPerBeat;
        float wait = Math.Max(0, Math.Max(MinWait - toMusic, count - toBeat));
        startWaitRoutine = StartRoutine(LeadIn(wait));
        gameUI.StartGameCount(wait + toBeat - count);
        StartRoutine(PlayIntroZoom());
    }

    /// <summary>Waits, then starts the song's time and the notes. The music follows when a first note could have reached the line.</summary>
    /// <param name="wait">Seconds before the song's time starts.</param>
    public IEnumerator LeadIn(float wait)
    {
        yield return Wait.Seconds(wait);
        if (!isPreparing())
            yield break;

        // The count-in is part of the song's time, so a pause during it is like any other.
        gameState = GameState.PLAYING;
        musicController.PlayMusic();
        while (musicController.SecondsToMusic > 0)
        {
            yield return null;
            if (!isPlaying())
                yield break;
        }

        StartStageMedia();
        startWaitRoutine = null;
    }

    /// <summary>Starts close to the singers and zooms out. Happens once in a play.</summary>
    public virtual IEnumerator PlayIntroZoom()
    {
        if (isStartZoomDone || IsStageLifted)
            yield break;   // up close, a raised stage would be behind the numbers
        isStartZoomDone = true;
        float seconds = IntroBeats * musicController.SecondsPerBeat;
        LockFocusCharacter();
        stageCamera.Zoom(IntroZoom, 0, Ease.Linear);
        yield return Wait.EndOfFrame;
        stageCamera.Zoom(1, seconds, Ease.Linear);
        yield return Wait.Seconds(seconds);
        UnlockFocusCharacter();
    }
}
