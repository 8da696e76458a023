using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Chart.Rhythm;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>
/// Lets players play to their own music: analyses the file, asks who sings, creates a chart, and borrows the stage of another song.
/// </summary>
public sealed class RhythmDataConverter : Component
{
    private const int MinNotes = 10;

    public RhythmAnalyzer analyzer;

    private bool isListening;

    /// <summary>Opens the system's file dialog. Players can also drop a file on the window at any time.</summary>
    public void Choose() => PlayersFile.Ask();

    /// <summary>Analyses a sound, lets the player choose the singers, and then offers a play to it.</summary>
    public void AnalyzeAudioClip(Sound clip) => StartRoutine(Analyze(clip));

    /// <summary>Only Free Play can use any music.</summary>
    protected override void OnStart() => SetActive(PlaySetup.Current.Mode == GameMode.FreePlay);

    protected override void OnEnable() => PlayersFile.Given += Take;

    protected override void OnDisable()
    {
        PlayersFile.Given -= Take;
        isListening = false;
    }

    private void Take(string path)
    {
        if (path.Length == 0)
            ToastManager.Instance.showToast(TextTranslator.Translate("Drop an MP3 or OGG file on this window"));
        else if (!isListening)   // of several files that are dropped together, only the first is opened
            AnalyzeAudioClip(Sound.Open(path));
    }

    private IEnumerator Analyze(Sound sound)
    {
        isListening = true;
        SceneLoading.Instance.StartLoading();
        yield return Wait.Until(() => sound.IsReady);
        var rhythm = sound.Clip is { } clip ? analyzer.Analyze(clip, RhythmAnalyzer.DefaultSensitivity) : new();
        yield return Wait.Until(() => sound.Clip is null || analyzer.isDone);
        SceneLoading.Instance.EndLoading();
        isListening = false;
        Log.Info($"Onset count {rhythm.onsets.Count}");
        AnalyticsLog.ReportEvent("DataConvert:end-load-data");
        if (rhythm.onsets.Count < MinNotes)
        {
            ToastManager.Instance.showToast(TextTranslator.Translate("There is no music in this file"), mark: ToastMark.Warning);
            yield break;
        }

        SelectCharacterViewUI.Open(() => Offer(sound, rhythm));
        ToastManager.Instance.showToast(TextTranslator.Translate("Who sings to your music?"), sound: "confirmMenu");
    }

    private static void Offer(Sound sound, RhythmData rhythm)
    {
        string title = Path.GetFileNameWithoutExtension(sound.Path);
        var popup = CommonPopup.ins;
        popup.Show(
            title, TextTranslator.Translate("Your music is ready. Watch a short film and play to it?"),
            TextTranslator.Translate("Yes"), () =>
            {
                popup.Hide();
                RewardFilm.Watch(() => StartFreePlay(sound, title, rhythm));
            },
            TextTranslator.Translate("No"), popup.Hide, closeWhenTouchOut: true);
    }

    private static void StartFreePlay(Sound sound, string title, RhythmData rhythm)
    {
        var profile = DataStores.Instance.ProfileStore;
        var stage = SongCatalogue.Current.Find(profile.MapInUse)
            ?? Dice.Pick(LevelController.ins.listSong.FindAll(static s => s.id != Song.TutorialId && s.songType != SongType.ADS && AssetDeliveryDownload.Instance.IsLoaded(s)));
        profile.ClearMapInUse();   // a chosen stage counts for one play
        PlayGate.Start(MakeSetup(stage, sound, title, rhythm, PlaySetup.Current.Difficulty), hasAd: false);
        AnalyticsLog.ReportEvent("DataConvert:start-game");
    }

    /// <summary>Creates the setup for a Free Play to analysed music.</summary>
    /// <param name="stage">Song whose stage is borrowed.</param>
    /// <param name="difficulty">Difficulty of the chart that is created.</param>
    public static PlaySetup MakeSetup(Song stage, Sound sound, string title, RhythmData rhythm, GameDifficultMode difficulty) => new(stage.id)
    {
        Difficulty = difficulty,
        Own = new(sound, MakeSong(stage, title), new(title, OnsetChart.Write(rhythm, difficulty))) { Loudness = rhythm.Loudness },
    };

    /// <summary>Copies the song whose stage is borrowed, without what belongs to its music: its notes may be faster than others.</summary>
    private static Song MakeSong(Song stage, string title) => new(stage)
    {
        songName = title, singer = TextTranslator.Translate("My music"), hasVocal = false, startTime = 0, endTime = 0,
        speedMultipleEasy = 1, speedMultiple = 1, speedMultipleHard = 1, speedMultipleHell = 1,
    };
}
