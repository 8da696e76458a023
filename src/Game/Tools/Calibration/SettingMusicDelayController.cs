using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>
/// Measures how late the player hears. He taps the notes of a song with its sound, and the taps give the delay of his speaker or headphones.
/// It runs in real time, also over a play that rests.
/// </summary>
public sealed class SettingMusicDelayController : Component
{
    /// <summary>Pixels for a second of the song.</summary>
    public const float timeLineSpeed = 150;

    private const float offsetRange = 1000;    // milliseconds, of the slider and around a note
    private const float LeastGap = 1.3f;       // seconds; nearer notes couldn't be told apart by who hears them late
    private const int EnoughTaps = 8;
    private const float Scatter = 100;         // milliseconds around the middle tap; what lies beyond was a slip
    private const float LastSeconds = 2;       // after the last note

    public Sound music;
    public TextAsset chart;
    public SceneObject musicNoteUIPrefab;

    /// <summary>Follows the song, and once that is over the player's finger.</summary>
    public ScrollView timeLine;

    /// <summary>The song's beginning on it.</summary>
    public SceneObject start;
    public Slider offsetTimeSlider;
    public Text offsetText, currentOffsetTimeSliderText;

    /// <summary>Cheers when the song is over.</summary>
    public Animator spirit;

    /// <summary>Each is seen in one state.</summary>
    public SceneObject ready, playing, finished;

    /// <summary>For who doesn't want to hear the song out.</summary>
    public SceneObject earlySave;

    private readonly List<MusicNoteUI> noteWidgets = [];
    private readonly List<float> tapOffsets = [];
    private SongTrack? track;
    private bool wasMusicPlaying;
    private bool isSetByHand;

    /// <summary>PAUSE once the song is over.</summary>
    public GameState state { get; private set; }

    /// <summary>The song can begin.</summary>
    public bool isLoaded => track is not null;

    /// <summary>What is heard now, in seconds of the song.</summary>
    public float SongTime { get; private set; }

    /// <summary>What the slider says, in milliseconds.</summary>
    public float offsetTime => offsetTimeSlider.value;

    public IReadOnlyList<MusicNoteUI> Notes => noteWidgets;

    /// <summary>How late the player taps, in milliseconds. Slips don't count.</summary>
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

    private static string Device => SettingController.CurrentAudioOutputDeviceSelected;

    public void StartChecking()
    {
        if (!isLoaded)
            return;
        track!.Play();
        Enter(GameState.PLAYING);
    }

    /// <param name="moment">When the drum was struck.</param>
    public void HandleTouchInput(double moment)
    {
        if (state != GameState.PLAYING)
            return;
        double time = track!.TimeAt(moment);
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
        earlySave.SetActive(tapOffsets.Count >= EnoughTaps);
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

    /// <summary>Takes what was measured, unless the player has set something else by hand since.</summary>
    public void SaveOffsetTime()
    {
        if (!isSetByHand && tapOffsets.Count > 0)
            ApplyOffsetTimeToSlider();
        SettingController.SetTimeNoteDelay(Whole(offsetTime), Device);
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
            if (note.start_time < last + LeastGap)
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

    /// <summary>Somebody who taps 39.9999 ms late is 40 ms late.</summary>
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

    /// <summary>As if nothing had been tapped yet.</summary>
    private void Prepare()
    {
        foreach (var note in noteWidgets)
            note.Reset();
        tapOffsets.Clear();
        SongTime = timeLine.Position = 0;
        isSetByHand = false;
        ShowAverage();
        ShowOffset(SettingController.GetTimeNoteDelay(Device));
        Enter(GameState.PREPARING);
    }

    /// <summary>Its beginning and its end can both reach the middle of the view.</summary>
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
        timeLine.Glide(-timeLine.Object.Size.X / 2);   // back to what was tapped last
    }

    private void Enter(GameState next)
    {
        state = next;
        ready.SetActive(next == GameState.PREPARING);
        playing.SetActive(next == GameState.PLAYING);
        finished.SetActive(next == GameState.PAUSE);
        earlySave.SetActive(false);
        timeLine.Enabled = next == GameState.PAUSE;
    }

    private void ShowAverage() => offsetText.Set(TextTranslator.Translate("OffsetTime: {0}ms", Whole(AverageOffset)));

    private void ShowOffset(float milliseconds)
    {
        offsetTimeSlider.Show(Math.Clamp(milliseconds, -offsetRange, offsetRange));
        currentOffsetTimeSliderText.Set($"{Whole(offsetTime)}ms");
    }
}
