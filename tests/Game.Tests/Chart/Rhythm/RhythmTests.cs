using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Chart.Rhythm;

public class RhythmTests
{
    private const int Rate = 44100;

    private static readonly float[] Beats = [0.5f, 1, 1.25f, 1.5f, 2.5f];

    [Fact]
    public void HearsWhereNotesBegin()
    {
        var data = new RhythmData();

        RhythmAnalyzer.Listen(Plucks(), 5, data);

        Assert.Equal(Beats.Length, data.onsets.Count);
        Assert.All(Beats.Zip(data.onsets), pair => Assert.InRange(pair.Second, pair.First - 0.02f, pair.First + 0.02f));
    }

    [Fact]
    public void ASoftCymbalIsFoundToTheMillisecondAboveALoudBass()
    {
        const int Start = Rate / 2;
        var clip = new Clip([.. Enumerable.Range(0, Rate).Select(static i => (short)(16000 * Math.Sin(0.00705 * i) + (i < Start ? 0 : 800 * Math.Sin(1.3 * i))))], 1, Rate);

        Assert.All([0.49f, 0.5f, 0.51f], heard => Assert.Equal(0.5f, Attack.Find(clip, heard), 0.001f));
    }

    /// <summary>Cymbals halfway between the drums are as strong as these. In very fast music, every other drum is on a beat.</summary>
    [Theory]
    [InlineData(120, 120)]
    [InlineData(168, 84)]
    [InlineData(186, 93)]
    public void DrumsGiveTheBeat(double played, double expected)
    {
        var heard = new RhythmData();
        for (int i = 0; i < 200; i++)
        {
            heard.onsets.Add((float)(0.3 + (i * 30 / played)));
            heard.sounds.Add((10, i % 2 == 0 ? 4 : 8));
        }

        var tempo = Tempo.Of(heard);

        Assert.Equal(expected, 60 / tempo.Beat, 0.02);
        Assert.Equal(0, Math.IEEERemainder(tempo.First - 0.3, 60 / played), 0.01);
    }

    /// <summary>The melody is on the beats, with quieter sounds between them. Notes must be on the beat, in lanes by their pitch, and as dense as the difficulty allows.</summary>
    [Theory]
    [InlineData(GameDifficultMode.easy, 0.4f)]
    [InlineData(GameDifficultMode.normal, 0.2f)]
    [InlineData(GameDifficultMode.hard, 0.15f)]
    [InlineData(GameDifficultMode.hell, 0.11f)]
    public void AnyMusicBecomesAChart(GameDifficultMode difficulty, float gap)
    {
        const double Beat = 60 / 126.4, First = 0.31;
        var heard = new RhythmData();
        for (int i = 0; i < 800; i++)
        {
            heard.onsets.Add((float)(First + (i * Beat / 4)));
            heard.sounds.Add((i % 4 == 0 ? 10 : 3, i % 32 / 4));   // a scale of eight beats
        }

        var tempo = Tempo.Of(heard);
        Assert.Equal((126.4, 0.31), (Math.Round(60 / tempo.Beat, 2), Math.Round(tempo.First, 2)));

        var chart = SectionedChart.Read(OnsetChart.Write(heard, difficulty))!;
        Assert.InRange(chart.Notes[0].start_time, 2, 3);
        Assert.All(chart.Notes.Zip(chart.Notes.Skip(1)), pair => Assert.True(pair.Second.start_time - pair.First.start_time > gap - 0.002f));
        Assert.Equal([0, 1, 2, 3], chart.Notes.Select(static n => n.note_id).Distinct().Order());
        if (difficulty != GameDifficultMode.easy)
            Assert.True(chart.Notes.Count > SectionedChart.Read(OnsetChart.Write(heard, difficulty - 1))!.Notes.Count);
        if (difficulty != GameDifficultMode.hell)
            Assert.All(chart.Notes, note => Assert.True(Math.Abs(tempo.Weight(note.start_time) - 0.5) > 0.49));   // on a beat, or in the middle of two

        // The tempos of the chart are whole numbers, but follow the real tempo for the whole song.
        double bar = chart.Song.song.start;
        foreach (var section in chart.Song.song.notes)
            bar += 240.0 / section.bpm;
        Assert.True(Math.Abs(Math.IEEERemainder((bar - First) / Beat, 1)) < 0.1);
    }

    [Fact]
    public void MusicOfThePlayersOwnIsPlayedOnABorrowedStageAndIsNoBest()
    {
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        var sound = Sound.Open(Path.Combine(Assets.Folder, "Songs", "parasol.preview.ogg"));
        var heard = new RhythmData();
        scene.WaitFor(() => sound.IsReady);
        RhythmAnalyzer.Listen(sound.Clip!, RhythmAnalyzer.DefaultSensitivity, heard);

        var stage = LevelController.ins.GetSong("ferry-folk_lantern")!;
        int fewer = 0;
        TestPlay play = null!;
        foreach (var (difficulty, speed) in new[] { (GameDifficultMode.easy, 0.9f), (GameDifficultMode.normal, 1), (GameDifficultMode.hard, 1.15f), (GameDifficultMode.hell, 1.5f) })
        {
            play = new(RhythmDataConverter.MakeSetup(stage, sound, "Rain", heard, difficulty));
            int notes = play.Music.levelData.boxes.Count;
            Assert.True(notes > fewer, $"{notes} notes on {difficulty}, and {fewer} before.");
            fewer = notes;
            Assert.Equal(speed, play.Controller.boxSpeed / play.Controller.baseBoxSpeed, 0.001f);   // the song of this stage has faster notes
        }

        Assert.Equal(("Rain", sound.Clip!.Frames / (float)sound.Clip.Rate), (play.Music.currentSong.songName, play.Music.musicPlayer.GetLength()));
        Assert.Equal(Tempo.Of(heard).First, play.Music.FindBeat(), 0.01);   // so the countdown leads to the first beat, not to the start of the file
        play.Controller.AutoPlay();
        play.Until(() => play.Controller.perfectCount > 3, 20);
        play.Controller.StopAutoPlay();
        play.Controller.EndSong();
        Assert.Equal(0, PlayerProgressStore.GetHighScore(GameMode.FreePlay, "ferry-folk_lantern"));
        Assert.False(Resources.Load<MapData>("maps/ferry-folk_lantern")!.musicInst!.IsReady);   // it was freed, so it is only now decoded again
    }

    /// <summary>Silence, or a file of another kind.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyMusicIsOffered(bool isMusic)
    {
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        PlayerProgressStore.IsLoginBonusShown = true;
        scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OpenSubScreen(nameof(ModeSelectScreen.FreePlay));
        scene.Step();
        string file = Path.Combine(Assets.Folder, isMusic ? "Songs/parasol.preview.ogg" : "Songs/parasol.notes.json");

        Scenes.Find<RhythmDataConverter>()!.AnalyzeAudioClip(Sound.Open(file));
        scene.WaitFor(static () => SceneLoading.IsShown);
        scene.WaitFor(static () => !SceneLoading.IsShown);
        scene.Run(0.1f);
        if (Scenes.Find<SelectCharacterViewUI>() is { nextButton: { } next })   // the player chooses the singers first
            scene.Tap(next.Object);

        Assert.Equal(isMusic, CommonPopup.ins.IsShown);
    }

    private static Clip Plucks()
    {
        short[] sound = new short[3 * Rate];
        foreach (float beat in Beats)
            for (int i = 0, at = (int)(beat * Rate); i < Rate / 2 && at + i < sound.Length; i++)
                sound[at + i] += (short)(8000 * Math.Sin(0.05 * i) * Math.Exp(-i / 4000.0));
        return new(sound, 1, Rate);
    }
}
