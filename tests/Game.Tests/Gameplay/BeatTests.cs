using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class BeatTests
{
    private const float Change = 62.8571f;   // of the tempo of badger-drum, from 168 to 174

    /// <summary>The stage moves on the beat that is heard, also after a change of tempo in the middle of a beat.</summary>
    [Fact]
    public void BeatsFallOnTheMusic()
    {
        var play = new TestPlay("badger-drum", bot: true);
        var listener = play.Scene.Add<BeatListener>(l => l.music = play.Music);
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

    /// <summary>This song has several stages. The second time, its music is in memory and ready before them.</summary>
    [Fact]
    public void TheStageMovesWhileAPartIsCountedIn()
    {
        for (int time = 1; time <= 2; time++)
        {
            var play = new TestPlay("ferry-folk_last-ferry", bot: true, part: (20, 30));
            var listener = play.Scene.Add<BeatListener>(l => l.music = play.Music);
            play.Music.Add(listener.Object);
            play.Until(() => play.Music.HeardTime > 20, 5);
            Assert.InRange(listener.Beats.Count, 2, 4);
        }
    }

    [Fact]
    public void PiecesOfAStageFindTheBeatThemselves()
    {
        var play = new TestPlay(bot: true);
        var image = play.Scene.Add<ImageScaleTick>();
        var singer = play.Scene.Add<Animator>(static a => a.machine = Resources.Load<Machine>("Characters/singer"));
        play.Scene.Add<AnimationTick>(t => (t.animators, t.triggerName) = ([singer], "danceLeft"));

        play.Until(() => image.Object.LocalScale.X > 1.05f && singer.StateName == "danceLeft", 5);
    }

    /// <summary>Testers jump to the next event of a stage, whether it is timed in seconds or in beats.</summary>
    [Theory]
    [InlineData(10, -1, 10)]
    [InlineData(-1, 28, 10)]
    [InlineData(-1, 176, Change)]
    public void TestersReachTheNextEvent(float seconds, int beat, float time)
    {
        var play = new TestPlay("badger-drum", bot: true);
        play.Controller.mapData!.Object.Find<DataEventHandler>()!.listNoteEventsDataRuntime = [new(-1, "", "", "", "", "", true, seconds, -1, beat)];

        play.Controller.DebugSkipToNextEvent();

        Assert.InRange(play.Music.HeardTime, time - 0.01f, time + 0.01f);
    }

    /// <summary>In every direction of the notes, and also after a jump to another place in the song.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, Boosts.None)]
    [InlineData(GameMode.FreePlayNoteUp, Boosts.SpeedUp)]
    [InlineData(GameMode.FreePlayLandscape, Boosts.SpeedDown)]
    public void TheSongsNextBeatFollowsTheCountdown(GameMode mode, Boosts boosts)
    {
        var play = new TestPlay(new PlaySetup("badger-drum") { Mode = mode, Boosts = boosts });
        AssertInTime(0);

        play.Controller.SeekToTime(64);
        play.Controller.PauseGame();
        play.Scene.Run(0.7f);
        play.Controller.ResumeGame();
        play.Scene.Step();
        float beat = 60 / 174f;
        AssertInTime(Change + MathF.Ceiling((play.Music.HeardTime - Change) / beat) * beat);

        void AssertInTime(float next)
        {
            play.Until(() => play.Controller.gameUI.introData!.goSprite!.IsActive, 9);
            play.Scene.Run(play.Music.SecondsPerBeat);
            Assert.InRange(play.Music.HeardTime, next - 0.03f, next + 0.03f);
        }
    }

    private sealed class BeatListener : Component, IBeatTickable
    {
        public MusicController music;

        public List<float> Beats { get; } = [];

        public void Tick(int bpm) => Beats.Add(music.HeardTime);
    }
}
