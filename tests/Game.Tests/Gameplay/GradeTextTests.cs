/*
 * Checks the texts and images that answer a hit: the grade with its combo, the combo of a whole
 * turn and the echoes behind a moving sprite. Digits are read back by looking up the picture of
 * each active sprite in numSpritesSource, where its index is the digit. Effects end with time, so
 * the tests run the scene on and then check that the object is back in its pool or scaled to
 * nothing.
 */
using Engine;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public class GradeTextTests
{
    /// <summary>
    /// Up to three places are filled with zeros, so 5 becomes 005, while 12345 gets two places
    /// more. A combo of 0 shows no digits.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(5, "005")]
    [InlineData(127, "127")]
    [InlineData(12345, "12345")]
    public void LargeCombosGetMorePlaces(int combo, string expected)
    {
        var scene = new TestScene(Assets.Folder);
        var pool = new SceneObjectPool();
        pool.CreateItem(Resources.Load<SceneObject>("Gameplay/Hud/Grade")!, scene.Root);
        var text = pool.Spawn()!.Need<TextScoreBonusEffect>();

        text.PlayEffectByState(TouchGrade.GOOD, combo, 12, 1);

        // The order in the list need not be the order on the screen, so the digits are sorted from
        // left to right.
        var shown = text.numSprites.Where(s => s.Object.IsActive).OrderBy(s => s.Object.LocalPosition.X).ToList();
        Assert.Equal(expected, string.Concat(shown.Select(s => text.numSpritesSource.IndexOf(s.picture!))));
        Assert.True(text.gTextGood!.IsActive && !text.gTextPerfect!.IsActive);
        scene.Run(1.1f);
        Assert.Empty(pool.inUseItems);
        // The pool must hand out the same object again instead of making another.
        Assert.Same(text, pool.Spawn()!.Need<TextScoreBonusEffect>());
    }

    [Fact]
    public void WithoutALayoutOfItsOwnItStillGoesBackToItsPool()
    {
        var scene = new TestScene();
        var plain = new SceneObject("Plain");
        // This one has a main text but no digit sprites, and the combo of 3 must not stop it from
        // ending.
        plain.Add<TextScoreBonusEffect>(t => t.mainText = plain.Add<Text>());
        var pool = new SceneObjectPool();
        pool.CreateItem(plain, scene.Root);

        pool.Spawn()!.Need<TextScoreBonusEffect>().PlayEffectByState(TouchGrade.COOL, 3, null, 1);
        scene.Run(1.1f);

        Assert.Empty(pool.inUseItems);
    }

    /// <summary>
    /// Here nothing is filled up with zeros, and only the last three digits are shown: 12345
    /// becomes 345.
    /// </summary>
    [Theory]
    [InlineData(7, "7")]
    [InlineData(11, "11")]
    [InlineData(12345, "345")]
    public void TheComboOfATurnStandsInTheMiddle(int notes, string expected)
    {
        var scene = new TestScene(Assets.Folder);
        var combo = scene.Add("Gameplay/Hud/TurnCombo").Need<ComboTextEffect>();

        combo.ShowComboText(notes);

        var shown = combo.numSprites.FindAll(static s => s.Object.IsActive);
        Assert.Equal(expected, string.Concat(shown.Select(s => combo.numSpritesSource.IndexOf(s.picture!))));
        // An average of 0 means that the digits stand evenly around the middle, however many there
        // are.
        Assert.Equal(0, shown.Average(static s => s.Object.LocalPosition.X), 0.001);
        scene.Run(0.4f);
        Assert.Equal(1, combo.container.LocalScale.X);
        scene.Run(0.8f);
        Assert.Equal(0, combo.container.LocalScale.X);
    }

    /// <param name="missed">Index of the note that nobody hits; -1 for none.</param>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(2, false)]
    public void OnlyAWholeTurnIsCelebrated(int missed, bool isShown)
    {
        var play = new TestPlay(chart: chart =>
        {
            // Four notes 0.15 s apart make one turn, which ends with the last. Missing any of
            // them, even that last one, must suppress the combo.
            TestPlay.Notes((0, 1, 0), (1, 1.15f, 0), (2, 1.3f, 0), (3, 1.45f, 0))(chart);
            chart.boxes[3].isLastNoteOfTurn = true;
        });
        for (int i = 0; i < 4; i++)
            if (i != missed)
                play.Tap(TestPlay.Keys[i], 1 + i * 0.15);
        // Missed notes count as passed as well, so the wait also ends in the cases with a gap.
        play.Until(() => play.Controller.passedOwnNoteCount == 4, 5);
        play.Scene.Run(0.1f);

        Assert.Equal(isShown, play.Controller.comboTextEffectEachTurn!.container.LocalScale.X > 0);
    }

    [Fact]
    public void EchoesStayBehindFadeAndAreUsedAgain()
    {
        var scene = new TestScene();
        var runner = scene.Add<Sprite>(s => s.order = 3);
        // With steps of 0.1 s an echo is due in every frame and lives for about three. Ten frames
        // would leave ten objects if old ones weren't used again, but only three or four may
        // exist.
        scene.Add<EchoFX>(e => (e.subject, e.timeBtwSpawns, e.timeExist) = (runner, 0.09f, 0.25f));
        for (int i = 0; i < 10; i++)
        {
            runner.Object.LocalPosition.X = i;
            scene.Step(0.1f);
        }

        var echoes = scene.Root.Children.ToList().FindAll(o => o != runner.Object && o.Get<Sprite>() is not null);
        var seen = echoes.Where(static o => o.IsActive).Select(static o => o.Need<Sprite>()).ToList();
        Assert.InRange(echoes.Count, 3, 4);
        // One less than the order of the runner, so the echoes are drawn behind it.
        Assert.All(seen, static s => Assert.Equal(2, s.order));
        Assert.Contains(seen, static s => s.Object.LocalPosition.X < 9 && s.Alpha < 1);
    }
}
