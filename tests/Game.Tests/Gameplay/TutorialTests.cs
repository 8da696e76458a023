/*
 * Plays the tutorial song and checks how it stops, explains and goes on. The play switches between
 * PLAYING and PAUSE_TUTORIAL: Wait runs until it stops, then Strike presses the key that a hand
 * shows, or Answer reads a dialogue to its end. Hints and Talk look for hands and dialogues among
 * the children of the scene root. The play is built inside the tests, since they need different
 * charts.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Gameplay;

public sealed class TutorialTests : IDisposable
{
    private TestPlay play = null!;

    /// <summary>A player who has never seen the game, and only does what it says, also on a computer that is too slow.</summary>
    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.3f)]
    public void WhoeverFollowsTheHandsLearnsAllAndWins(float frame)
    {
        play = new("tutorial");
        var said = new HashSet<string>();
        // Does one thing per round, depending on the state: lets a frame pass, skips on in an open
        // dialogue, or presses the key shown. It ends when the state is neither playing nor
        // waiting.
        while (play.Controller.gameState is GameState.PLAYING or GameState.PAUSE_TUTORIAL)
        {
            if (play.Controller.isPlaying())
            {
                play.Scene.Step(frame);
            }
            else if (Talk is { } talk)
            {
                // A dialogue may take several rounds to read, and the set keeps its name just
                // once.
                said.Add(talk.dialogTextId);
                Assert.NotEqual(0, play.Controller.combo);   // the player's own notes come first
                talk.OnSkip();
            }
            else
            {
                play.Scene.Run(0.3f);   // nobody is faster
                // The key is read from the label on the first hand, so the test fails if the
                // tutorial shows a wrong one.
                Strike(Enum.Parse<Key>(Hints("tutorial-hand")[0].Child("Key")!.Need<Text>().content), seconds: 0.3f);
            }
        }

        Assert.Equal(["tutorial-long-note", "tutorial-opponent-note"], said.Order());
        Assert.Equal((GameState.PRE_GAME_OVER, 0, 100), (play.Controller.gameState, play.Controller.missCount, play.Controller.GetAccuracy()));
    }

    /// <summary>
    /// xUnit disposes the instance after each test. This setting is static and would otherwise
    /// carry over to the next one.
    /// </summary>
    public void Dispose() => GameConfig.IS_SHOW_OP_NOTE_IN_TUTORIAL = 1;

    [Fact]
    public void TheLessonWaitsForThePlayerAndExplainsEachThingOnce()
    {
        Begin();
        Wait();
        Assert.Equal(2, Hints("tutorial-hand").Count);   // one for each note of a chord

        Strike(Key.D);
        Assert.Equal((GameState.PLAYING, 0), (play.Controller.gameState, Hints("tutorial-hand").Count));
        Wait();
        Assert.Single(Hints("tutorial-hand"));           // the other is still waited for
        Strike(Key.J);

        Wait();
        Assert.Single(Hints("tutorial-hand"));
        Answer("tutorial-long-note");
        Wait();
        // The hold lasts 0.8 s, so a press of 1 s covers it whole.
        Strike(Key.F, seconds: 1);

        Wait();
        Answer("tutorial-opponent-note");
        play.Until(() => play.Music.HeardTime > 7, 10);
        // The chord gives two and the hold one. The opponent's note at 6 s adds nothing and is not
        // missed.
        Assert.Equal((0, 3), (play.Controller.missCount, play.Controller.combo));
    }

    [Fact]
    public void MistakesAreExplainedButNotWhileThePlayWaits()
    {
        Begin();
        Wait();
        // A wrong key costs a miss even while the play waits, but no explanation appears.
        Strike(Key.K);
        Assert.Equal((1, 0), (play.Controller.missCount, Hints("tutorial-wrong-tap").Count));
        Strike(Key.D);
        Strike(Key.J);
        play.Scene.Run(0.8f);   // until the next note is seen
        Strike(Key.K);
        Answer("tutorial-wrong-tap");
        // The third wrong tap costs again, but the explanation has been read and does not return.
        Strike(Key.K);

        Assert.Equal((3, 0), (play.Controller.missCount, Hints("tutorial-wrong-tap").Count));
    }

    [Fact]
    public void HeadphonesWithALongerDelayLeaveTheNoteOnItsDrum()
    {
        Begin();
        Wait();
        play.Scene.Run(0.2f);   // until the note lies on its drum

        AudioOutputDevice.Choose("bluetooth");
        // The delay changes while the play waits for this note, and the press below must still hit
        // it.
        play.Controller.OnAudioConfigurationChanged(true);
        play.Scene.Run(0.5f);
        Strike(Key.D);

        Assert.Equal((GameState.PLAYING, 0), (play.Controller.gameState, play.Controller.missCount));
    }

    [Fact]
    public void TheHandsStayOnTheDrumsWhenTheLineIsMoved()
    {
        Begin();
        Wait();
        Settings.TapAreaPositionSetting = 2;
        play.Controller.TakeSettings();
        play.Scene.Step();

        Assert.Equal(GameConfig.LINE_POS_Y_HIGH, play.Controller.tTapArea.Position.Y, 0.01f);
        Assert.All(Hints("tutorial-hand"), hand => Assert.Equal(play.Controller.tTapArea.Position.Y, hand.Position.Y, 0.01f));
    }

    [Fact]
    public void InAStoryTheLessonCanBeSkipped()
    {
        play = new("tutorial");
        Assert.False(play.Controller.gameUI.gButtonSkipTutorial!.IsActive);

        // The list names what follows the tutorial, so it has to be set before Begin and the skip.
        LevelController.ins.SetGameMode(GameMode.StoryMode);
        LevelController.ins.ChangeListSongWeek("all:tutorial,goldfish");
        LevelController.ins.Begin(new("tutorial") { Mode = GameMode.StoryMode });
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());
        play.Controller.SkipAnimation();
        play.Until(play.Controller.isPlaying, 30);
        play.Scene.Tap(play.Controller.gameUI.gButtonSkipTutorial!);

        // Frames have to pass for the change of song, hence the second argument. It asks
        // GameController.THIS because play.Controller still holds the controller of the tutorial.
        play.Load(static () => GameController.THIS is { songID: "goldfish", isLevelLoaded: true }, 1 / 60f);
    }

    /// <summary>
    /// Finds hands by the name of their object and dialogues by their text id. Destroyed objects
    /// are left out, so a hint that was just answered no longer counts.
    /// </summary>
    private static List<SceneObject> Hints(string name) =>
        [.. Scenes.Root.Children.Where(o => !o.IsDestroyed && (o.Name == name || o.Find<Dialog>()?.dialogTextId == name))];

    private static Dialog? Talk =>
        Scenes.Root.Children.Where(static o => !o.IsDestroyed).Select(static o => o.Find<Dialog>()).FirstOrDefault(static d => d?.Object.ActiveInScene == true);

    /// <summary>
    /// A chord in lanes 0 and 2, a hold in lane 1, and a last note without mustHitSection, which
    /// makes it the opponent's.
    /// </summary>
    private void Begin() => play = new("tutorial", chart: static chart =>
    {
        TestPlay.Notes((0, 2, 0), (2, 2, 0), (1, 3.2f, 0.8f))(chart);
        chart.boxes.Add(new() { note_id = 3, start_time = 6 });
    });

    private void Wait() => play.Until(() => play.Controller.gameState == GameState.PAUSE_TUTORIAL, 10);

    private void Strike(Key key, float seconds = 0)
    {
        play.Scene.Press(key, isDown: true, Engine.Time.SinceStart);
        // This frame handles the press even when seconds is 0, so down and up never fall into the
        // same one.
        play.Scene.Step();
        play.Scene.Run(seconds);
        play.Scene.Press(key, isDown: false, Engine.Time.SinceStart);
        play.Scene.Step();
    }

    /// <summary>Reads a dialogue to its end.</summary>
    private void Answer(string panel)
    {
        var talk = Assert.Single(Hints(panel)).Find<Dialog>()!;
        // Two skips bring the dialogue to its end, and the play must then run again without a
        // frame in between.
        talk.OnSkip();
        talk.OnSkip();
        Assert.Equal(GameState.PLAYING, play.Controller.gameState);
    }
}
