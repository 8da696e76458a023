using Engine;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public class GradeTextTests
{
    [Theory]
    [InlineData(0, "")]
    [InlineData(5, "005")]
    [InlineData(127, "127")]
    [InlineData(12345, "12345")]
    public void LargeCombosGetMorePlaces(int combo, string expected)
    {
        var scene = new TestScene(Assets.Folder);
        var pool = new SceneObjectPool();
        pool.CreateItem(Resources.Load<SceneObject>("Gameplay/Grade")!, scene.Root);
        var text = pool.Spawn()!.Need<TextScoreBonusEffect>();

        text.PlayEffectByState(TouchGrade.GOOD, combo, 12, 1);

        var shown = text.numSprites.Where(s => s.Object.IsActive).OrderBy(s => s.Object.LocalPosition.X).ToList();
        Assert.Equal(expected, string.Concat(shown.Select(s => text.numSpritesSource.IndexOf(s.picture!))));
        Assert.True(text.gTextGood!.IsActive && !text.gTextPerfect!.IsActive);
        scene.Run(1.1f);
        Assert.Empty(pool.inUseItems);
        Assert.Same(text, pool.Spawn()!.Need<TextScoreBonusEffect>());
    }

    [Fact]
    public void WithoutALayoutOfItsOwnItStillGoesBackToItsPool()
    {
        var scene = new TestScene();
        var plain = new SceneObject("Plain");
        plain.Add<TextScoreBonusEffect>(t => t.mainText = plain.Add<Text>());
        var pool = new SceneObjectPool();
        pool.CreateItem(plain, scene.Root);

        pool.Spawn()!.Need<TextScoreBonusEffect>().PlayEffectByState(TouchGrade.COOL, 3, null, 1);
        scene.Run(1.1f);

        Assert.Empty(pool.inUseItems);
    }
}
