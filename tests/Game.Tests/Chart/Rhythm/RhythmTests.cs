using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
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
    public void FindsThePitchOfATone()
    {
        var spectrum = new Spectrum();
        float[] tone = [.. Enumerable.Range(0, Spectrum.Frames).Select(i => MathF.Sin(2 * MathF.PI * 37 * i / Spectrum.Frames))];

        spectrum.Take(tone);

        Assert.Equal(37, Array.IndexOf(spectrum.Magnitudes, spectrum.Magnitudes.Max()));
        Assert.True(spectrum.Magnitudes[60] < 0.01f);
    }

    [Fact]
    public void ASoundOfThePlayersOwnBecomesTheMusicOfTheNextPlay()
    {
        var scene = new TestScene(Assets.Folder);
        if (LevelController.ins is null)
            scene.Add<LevelController>();
        var choice = scene.Add<Choice>();
        var converter = scene.Add<RhythmDataConverter>(c => (c.analyzer, c.characterSelect) = (scene.Add<RhythmAnalyzer>(), choice));
        var sound = new Sound("own", Plucks());

        converter.AnalyzeAudioClip(sound);
        scene.WaitFor(() => choice.OnNext is not null);

        Assert.Equal(converter.RequestAdThenStart, choice.OnNext);
        Assert.Same(sound, LevelController.ins!.customAudioClip);
        LevelController.ins.customAudioClip = null;
    }

    [Fact]
    public void ASoundThatIsNotThereIsReported()
    {
        var asked = new List<Sound?>();

        Stepper.Run(new TestScene().Add<RhythmDataConverter>().LoadAudioClip("http://127.0.0.1:1/none.ogg", asked.Add));

        Assert.Equal([null], asked);
    }

    private static Clip Plucks()
    {
        short[] sound = new short[3 * Rate];
        foreach (float beat in Beats)
            for (int i = 0, at = (int)(beat * Rate); i < Rate / 2 && at + i < sound.Length; i++)
                sound[at + i] += (short)(8000 * Math.Sin(0.05 * i) * Math.Exp(-i / 4000.0));
        return new(sound, 1, Rate);
    }

    private sealed class Choice : CharacterSelect
    {
        public Action? OnNext { get; private set; }

        public override void Open(Action onNext) => OnNext = onNext;
    }
}
