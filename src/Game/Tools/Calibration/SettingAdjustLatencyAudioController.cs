using Engine;
using LanternBeat.Core;

namespace LanternBeat.Tools;

/// <summary>
/// Sets how late the player hears the notes. A note reaches a line just when a tick is heard. Every tap shows by how much it was
/// too late, and after a few taps the delay is set.
/// All of it runs in real time, because it may cover a paused play.
/// </summary>
public sealed class SettingAdjustLatencyAudioController : Component
{
    private const float UnitsPerSecond = 350;
    private const float UnitsPerMillisecond = UnitsPerSecond / 1000;
    private const float CycleSeconds = 2;
    private const float OutOfSight = 9999;
    private const int MinTaps = 3;   // a single tap may be a mistake
    private const int MaxTaps = 9;

    public Sound clip;
    public SceneObject noteTransform;

    /// <summary>Where the note starts; the line it falls onto has the height 0.</summary>
    public SceneObject defaultNoteTransform;

    /// <summary>Marks where notes are when they are heard, with the current delay.</summary>
    public SceneObject lineTransform;

    /// <summary>Marks where the note was at the last tap.</summary>
    public SceneObject lineTouchTransform;
    public Text offsetTimeText;
    public Text offsetTimeTouchText;
    public SceneObject? startButton;

    /// <summary>Delays of the last taps in milliseconds.</summary>
    private readonly List<int> taps = [];
    private bool wasMusicPlaying;
    private float cycleTime;
    private Voice? tick;

    /// <summary>The current delay in milliseconds.</summary>
    public float offsetTime { get; private set; }

    public CalibrationState state { get; private set; }

    private float StartHeight => defaultNoteTransform.LocalPosition.Y;

    public void OnClickButtonStart()
    {
        startButton?.SetActive(false);
        state = CalibrationState.PLAYING;
        BeginCycle(0);
    }

    public void OnClickButtonTouchNote()
    {
        if (state != CalibrationState.PLAYING)
            return;
        int step = GameConfig.ADJUST_LATENCY_TIME_STEP;
        int distance = step * (int)MathF.Round(noteTransform.LocalPosition.Y / UnitsPerMillisecond / step);
        Place(lineTouchTransform, MathF.Round(distance * UnitsPerMillisecond));
        offsetTimeTouchText.Set($"{-distance}ms");
        Count(-distance);
    }

    public void DecreaseOffsetTime() => Choose(Clamped(offsetTime - GameConfig.ADJUST_LATENCY_TIME_STEP));

    public void InCreaseOffsetTime() => Choose(Clamped(offsetTime + GameConfig.ADJUST_LATENCY_TIME_STEP));

    public void OnClickButtonResetOffsetTime() => Choose(
        Settings.CurrentAudioOutputDeviceSelected.Length == 0 ? GameConfig.DEFAULT_LATENCY_TIME : GameConfig.DEFAULT_LATENCY_BLUETOOTH_TIME);

    public void OnClickButtonDone()
    {
        Settings.SetTimeNoteDelay(offsetTime, Settings.CurrentAudioOutputDeviceSelected);
        SetActive(false);
    }

    protected override void OnEnable()
    {
        var audio = AudioManager2.Instance;
        wasMusicPlaying = audio.IsPlayingBGM();
        audio.PauseBGM();
    }

    protected override void OnStart() => ResetPanel();

    protected override void OnUpdate()
    {
        if (state == CalibrationState.PREPARING)
        {
            ResetPanel();
            OnClickButtonStart();
            return;
        }

        cycleTime += Time.Real;
        if (cycleTime >= CycleSeconds)
            BeginCycle(cycleTime - CycleSeconds);
        Place(noteTransform, StartHeight - cycleTime * UnitsPerSecond);
    }

    protected override void OnDisable()
    {
        tick?.Release();
        state = CalibrationState.PREPARING;   // so that it starts with the stored delay next time
        Scenes.Find<SettingController>()?.UpdateDelayTimeText();
        if (wasMusicPlaying)
            AudioManager2.Instance.PlayBGM();
    }

    private static float Clamped(float milliseconds) => Math.Clamp(milliseconds, -GameConfig.MAX_LATENCY_AUDIO_TIME, GameConfig.MAX_LATENCY_AUDIO_TIME);

    private static void Place(SceneObject o, float height) => o.LocalPosition.Y = height;

    private void ResetPanel()
    {
        Place(noteTransform, StartHeight);
        Place(lineTouchTransform, OutOfSight);
        Choose(Clamped(Settings.GetTimeNoteDelay(Settings.CurrentAudioOutputDeviceSelected)));
    }

    /// <summary>Sets the delay to the median of the last taps, so that a single mistake makes no difference.</summary>
    private void Count(int delay)
    {
        taps.Add(delay);
        if (taps.Count > MaxTaps)
            taps.RemoveAt(0);
        if (taps.Count >= MinTaps)
            SetOffset(Clamped(taps.Order().ElementAt(taps.Count / 2)));
    }

    /// <summary>Sets the delay by hand. Earlier taps don't count any more.</summary>
    private void Choose(float milliseconds)
    {
        taps.Clear();
        SetOffset(milliseconds);
    }

    private void SetOffset(float milliseconds)
    {
        offsetTime = milliseconds;
        offsetTimeText.Set($"{milliseconds:0}ms");
        Place(lineTransform, -milliseconds * UnitsPerMillisecond);
    }

    /// <summary>Starts the note again. The tick is scheduled in advance, so that it is heard when the note is on the line and not a frame later.</summary>
    private void BeginCycle(float since)
    {
        cycleTime = since;
        if (clip.Clip is { } sound)
            tick = Sounds.Mixer.Play([sound], AudioManager2.Instance.OverallVolume, atTick: Sounds.TickHeardIn(StartHeight / UnitsPerSecond - since));
    }
}
