using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Shows how much of the song has passed and how much is left.</summary>
[ForStages]
public class MusicTimeBar : Component
{
    /// <summary>Filled as far as the song has been played.</summary>
    public Image? sliderTime;

    /// <summary>Moves with the end of the filled part.</summary>
    public SceneObject? marker;

    public Text? txtTimeLeft;

    /// <summary>Elapsed seconds, for testers.</summary>
    public Text? txtTime;

    public SceneObject? buttonSkipTime;

    /// <summary>Seconds that the skip button jumps forward.</summary>
    public float timeSkip = 10;

    private int secondsLeft = -1;
    private float share;   // of the song that has been played

    protected static GameController? Play => GameController.THIS;

    public void OnBtnSkipTimeClick()
    {
        if (Play?.musicController is { } music)
            music.SetTimePlayMusic(music.GetCurrentTimePlay() + timeSkip);
    }

    /// <summary>Forgets the last song. The time that is left appears again when the next one plays.</summary>
    public void Clear()
    {
        ShowShare(0);
        secondsLeft = -1;
        txtTimeLeft?.Set("");
    }

    protected override void OnStart()
    {
        txtTime?.Object.SetActive(PlayerProgressStore.IsDebugMode);
        buttonSkipTime?.SetActive(false);
        Clear();
    }

    protected override void OnUpdate()
    {
        if (Play is { gameState: GameState.PLAYING, musicController: { totalTimePlay: > 0, currentSong: { } song } music })
            Show(Math.Max(0, music.currentTime - song.startTime), music.PartLength);
    }

    /// <summary>Moves the marker also in a pause, since the bar changes its length when the window is turned.</summary>
    protected override void OnAfterUpdate()
    {
        if (marker is { Parent: { } bar })
            marker.Shift = new((share - 0.5f) * bar.Size.X, 0);
    }

    protected void Show(float elapsed, float length)
    {
        ShowShare(length > 0 ? Math.Min(1, elapsed / length) : 0);
        txtTime?.Set($"{MathF.Truncate(elapsed * 10) / 10}");
        ShowTimeLeft((int)Math.Ceiling(Math.Max(0, length - elapsed)));
    }

    private void ShowShare(float played)
    {
        share = played;
        if (sliderTime is not null)
            sliderTime.fill = played;
    }

    private void ShowTimeLeft(int seconds)
    {
        if (seconds == secondsLeft)
            return;
        secondsLeft = seconds;
        txtTimeLeft?.Set($"{seconds / 60}:{seconds % 60:00}");
    }
}
