using Engine;
using Xunit;

namespace LanternBeat.Gameplay;

public class BeatTests
{
    /// <summary>The stage moves on the beat that is heard, also after a change of tempo in the middle of a beat.</summary>
    [Fact]
    public void BeatsFallOnTheMusic()
    {
        const float Change = 62.8571f;
        var play = new TestPlay("badger-drum", bot: true);
        var listener = play.Scene.Add<Listener>(l => l.music = play.Music);
        play.Music.Add(listener.Object);
        play.Until(() => play.Music.HeardTime > 3, 9);
        play.Controller.SeekToTime(60);
        listener.Beats.Clear();
        play.Until(() => play.Music.HeardTime > 66, 9);

        Assert.InRange(listener.Beats.Count, 16, 19);
        foreach (float beat in listener.Beats)
        {
            float beats = beat < Change ? beat * 168 / 60 : (beat - Change) * 174 / 60;
            Assert.InRange(beats - MathF.Floor(beats + 0.001f), -0.001f, 0.06f);   // within the frame that follows it
        }
    }

    private sealed class Listener : Component, IBeatTickable
    {
        public MusicController music;

        public List<float> Beats { get; } = [];

        public void Tick(int bpm) => Beats.Add(music.HeardTime);
    }
}
