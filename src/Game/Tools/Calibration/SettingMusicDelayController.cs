using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>
/// Measures how late the player hears. The player taps the notes of a song as they are heard, and the taps give the delay of the
/// speaker or headphones. All of it runs in real time, because it may cover a paused play.
/// </summary>
public sealed class SettingMusicDelayController : Component
{
    /// <summary>Pixels for each second of the song.</summary>
    public const float timeLineSpeed = 150;

    private const float offsetRange = 1000;    // milliseconds; range of the slider, and how far a tap may be from its note
    private const float MinGap = 1.3f;       // seconds between notes; if they were closer, a late tap could belong to the next one
    private const int EnoughTaps = 8;
    private const float Scatter = 100;         // milliseconds; taps further away from the median are mistakes
    private const float LastSeconds = 2;       // from the last note to the end

    public Sound music;
    public TextAsset chart;
    public SceneObject musicNoteUIPrefab;

    /// <summary>Follows the song. When the song is over, the player can scroll it.</summary>
    public ScrollView timeLine;

    /// <summary>Marks the start of the song on the time line.</summary>
    public SceneObject start;
    public Slider offsetTimeSlider;
    public Text offsetText, currentOffsetTimeSliderText;

    /// <summary>Cheers when the song is over.</summary>
    public Animator spirit;

    /// <summary>Each is shown in one state.</summary>
    public SceneObject ready, playing, finished;

    /// <summary>Lets players save before the song is over: what they have tapped, or moved the slider to.</summary>
    public SceneObject earlySave;

    private readonly List<MusicNoteUI> noteWidgets = [];
    private readonly List<float> tapOffsets = [];
    private SongTrack? track;
    private bool wasMusicPlaying;
    private bool isSetByHand;

    /// <summary><see cref="GameState.PAUSE"/> when the song is over.</summary>
    public GameState state { get; private set; }

    /// <summary>Whether the song can start.</summary>
    public bool isLoaded => track is not null;

    /// <summary>The part of the song that is heard now, in seconds from its start.</summary>
    public float SongTime { get; private set; }

    /// <summary>The delay that the slider shows, in milliseconds.</summary>
    public float offsetTime => offsetTimeSlider.value;

    public IReadOnlyList<MusicNoteUI> Notes => noteWidgets;

    /// <summary>How late the player taps on average, in milliseconds. Mistakes are left out.</summary>
    public float AverageOffset
    {
        get
        {
            if (tapOffsets.Count == 0)
                return 0;
            float middle = tapOffsets.Order().ElementAt(tapOffsets.Count / 2);
            return tapOffsets.Where(tap => Math.Abs(tap - middle) <= Scatter).Average();
        }
    }

    private static string Device => Settings.CurrentAudioOutputDeviceSelected;

    public void StartChecking()
    {
        if (!isLoaded)
            return;
        track!.Play();
        Enter(GameState.PLAYING);
    }

    /// <param name="moment">When the drum was hit, as in <see cref="Touch.Time"/>.</param>
    public void HandleTouchInput(double moment)
    {
        if (track is null || state != GameState.PLAYING)
            return;
        double time = track.TimeAt(moment);
        MusicNoteUI? nearest = null;
        double least = offsetRange / 1000;
        foreach (var note in noteWidgets)
        {
            double away = Math.Abs(time - note.startTime);
            if (!note.isTouched && away <= least)
                (nearest, least) = (note, away);
        }

        if (nearest is null)
            return;
        float late = (float)(time - nearest.startTime) * 1000;
        tapOffsets.Add(late);
        nearest.OnTouchedNote(Whole(late));
        ShowAverage();
        ShowEarlySave();
    }

    public void ApplyOffsetTimeToSlider()
    {
        isSetByHand = false;
        ShowOffset(AverageOffset);
    }

    public void OnOffsetTimeSliderChanged(float milliseconds)
    {
        isSetByHand = true;
        ShowOffset(milliseconds);
    }

    /// <summary>Stores the measured delay, or that of the slider if the player has moved it since.</summary>
    public void SaveOffsetTime()
    {
        if (!isSetByHand && tapOffsets.Count > 0)
            ApplyOffsetTimeToSlider();
        Settings.SetTimeNoteDelay(Whole(offsetTime), Device);
        ToastManager.Instance.showToast(TextTranslator.Translate("Successfully"), mark: ToastMark.Success);
    }

    public void OnReplay()
    {
        if (!isLoaded)
            return;
        track!.Pause();
        track.Seek(0);
        Prepare();
    }

    public void OnClose() => SetActive(false);

    protected override void OnEnable()
    {
        var audio = AudioManager2.Instance;
        wasMusicPlaying = audio.IsPlayingBGM();
        audio.PauseBGM();
    }

    protected override void OnStart()
    {
        var notes = SectionedChart.Read(chart.Text)?.Notes ?? [];
        float last = float.NegativeInfinity;
        foreach (var note in notes)
        {
            if (note.start_time < last + MinGap)
                continue;
            last = note.start_time;
            var made = musicNoteUIPrefab.Clone(start);
            made.Shift = new(last * timeLineSpeed, 0);
            noteWidgets.Add(made.Need<MusicNoteUI>());
            noteWidgets[^1].SetInfo(this, noteWidgets.Count - 1, note.note_id, last);
        }
    }

    protected override void OnUpdate()
    {
        if (track is null)
        {
            Load();
            return;
        }

        FitTimeLine();
        track.SetStemVolume(0, AudioManager2.Instance.OverallVolume * AudioManager2.SongLevel);
        if (state != GameState.PLAYING)
            return;
        SongTime = (float)track.Time;
        timeLine.Position = SongTime * timeLineSpeed;
        if (SongTime > noteWidgets[^1].startTime + LastSeconds)
            Finish();
    }

    protected override void OnDisable()
    {
        track?.Release();
        track = null;
        music.Unload();
        Scenes.Find<SettingController>()?.UpdateDelayTimeText();
        if (wasMusicPlaying)
            AudioManager2.Instance.PlayBGM();
    }

    /// <summary>Rounds down, but treats 39.9999 ms as 40 ms.</summary>
    private static int Whole(float milliseconds) => (int)MathF.Floor(MathF.Round(milliseconds, 1));

    private void Load()
    {
        if (music.ClipFrom(0) is { } clip)
        {
            track = new(clip);
            Prepare();
        }
        else if (music.IsReady)
        {
            ToastManager.Instance.showToast(TextTranslator.Translate("Failed"), mark: ToastMark.Error);
            OnClose();
        }
    }

    /// <summary>Resets everything to how it was before the first tap.</summary>
    private void Prepare()
    {
        foreach (var note in noteWidgets)
            note.Reset();
        tapOffsets.Clear();
        SongTime = timeLine.Position = 0;
        isSetByHand = false;
        ShowAverage();
        ShowOffset(Settings.GetTimeNoteDelay(Device));
        Enter(GameState.PREPARING);
    }

    /// <summary>Makes the time line long enough for the start and the end of the song to reach the middle of the view.</summary>
    private void FitTimeLine()
    {
        float width = timeLine.Object.Size.X;
        if (start.Shift.X == width / 2)
            return;
        start.Shift = new(width / 2, 0);
        timeLine.content.Placement = (timeLine.content.Placement ?? new()) with { Width = new(LengthKind.Pixels, width + (float)track!.Length * timeLineSpeed) };
    }

    private void Finish()
    {
        track!.Pause();
        if (!isSetByHand && tapOffsets.Count > 0)
            ApplyOffsetTimeToSlider();
        Enter(GameState.PAUSE);
        spirit.Play("win");
        timeLine.Glide(-timeLine.Object.Size.X / 2);   // back to the last notes
    }

    private void Enter(GameState next)
    {
        state = next;
        ready.SetActive(next == GameState.PREPARING);
        playing.SetActive(next == GameState.PLAYING);
        finished.SetActive(next == GameState.PAUSE);
        ShowEarlySave();
        timeLine.Enabled = next == GameState.PAUSE;
    }

    private void ShowAverage() => offsetText.Set(TextTranslator.Translate("OffsetTime: {0}ms", Whole(AverageOffset)));

    private void ShowOffset(float milliseconds)
    {
        offsetTimeSlider.Show(Math.Clamp(milliseconds, -offsetRange, offsetRange));
        currentOffsetTimeSliderText.Set($"{Whole(offsetTime)}ms");
        ShowEarlySave();
    }

    private void ShowEarlySave() =>
        earlySave.SetActive(state != GameState.PAUSE && (tapOffsets.Count >= EnoughTaps || Whole(offsetTime) != Settings.GetTimeNoteDelay(Device)));
}
