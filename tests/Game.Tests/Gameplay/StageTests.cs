/*
 * Checks who stands on a loaded stage and who sings: swapped sides, a replaced singer, the shadow
 * that takes the second note of a chord, and the rules of the hardest mode. The constructor builds
 * a fresh LevelController and stone-lion stage for each test, so a test may swap or destroy
 * singers freely.
 */
using System.Numerics;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Gameplay;

public class StageTests
{
    private readonly TestScene scene = new(Assets.Folder);
    private readonly MapData stage;

    public StageTests()
    {
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        stage = scene.Add("maps/stone-lion").Need<MapData>();
    }

    [Fact]
    public void SwappedSidesKeepTheirPlaces()
    {
        var (mine, other) = (stage.myPlayer!, stage.opPlayer!);
        var place = mine.Object.Position;

        // Exchanges only the roles, so the singer who was mine is now the opponent but hasn't
        // moved.
        stage.SwapCharacter();

        Assert.Equal((other, mine, place), (stage.CurrentMyPlayer, stage.CurrentOpPlayer, mine.Object.Position));
    }

    [Fact]
    public void WhoTakesAPartStandsWhereTheOtherStoodAndLooksTheSameWay()
    {
        var old = stage.opPlayer!;
        // Read before the change, which destroys the old singer.
        var (place, size, name) = (old.GetFootPosition(), old.Object.LocalScale, old.Object.Name);
        var fresh = Resources.Load<SceneObject>("Characters/stage/default-player")!.Clone(active: false).Need<Character>();
        fresh.characterSelectionScale = 2;

        stage.ChangeCharacterInfo(old, fresh, CharacterRole.Opponent);
        fresh.SetActive(true);

        Assert.True(old.IsDestroyed);
        Assert.Equal((fresh, name), (stage.CurrentOpPlayer, fresh.Object.Name));
        Assert.Contains(fresh, stage.opPlayers);
        // Compares the feet and not the origins of the objects, as the two singers differ in size.
        Assert.True(Vector3.Distance(place, fresh.GetFootPosition()) < 0.001f);
        // The size is that of the old singer times the selection scale of 2, and the minus mirrors
        // it.
        Assert.Equal((-2 * size.X, 2 * size.Y), (fresh.Object.LocalScale.X, fresh.Object.LocalScale.Y));   // drawn for the other side
    }

    [Fact]
    public void TheSecondNoteOfAChordIsSungByAShadow()
    {
        var first = stage.GetPlayers(new BoxBaseData { mustHitSection = true })[0];
        var second = stage.GetPlayers(new BoxBaseData { mustHitSection = true, isMainNote = false })[0];

        Assert.Same(stage.myPlayer, first);
        Assert.Equal(stage.myPlayer!.Object.Name + "_Sub", second!.Object.Name);
        // Asking again gives the same shadow and doesn't create one for each note.
        Assert.Same(second, stage.GetPlayers(new BoxBaseData { mustHitSection = true, isMainNote = false })[0]);
        second.Sing(0);
        scene.Run(0.1f);
        Assert.InRange(second.GetAlpha(), 0.2f, 0.7f);   // the singer in front stays the main one
        stage.hasCharacterShadow = false;
        // Without shadows the main singer takes the second note as well.
        Assert.Same(first, stage.GetPlayers(new BoxBaseData { mustHitSection = true, isMainNote = false })[0]);
    }

    [Fact]
    public void HellHasRulesOfItsOwnThatLeaveTheWrittenOnesAlone()
    {
        var written = new MapConfig { minSpeed = 2 };
        var rules = new MapDataConfigV2 { difficultyConfigs = [new(), written] };
        LevelController.ins.gameDifficultMode = GameDifficultMode.hell;

        // The hell damage must come in a config of its own. The entry in the list is compared by
        // value with a new one to show that it kept what was written.
        Assert.Equal(GameConfig.HELL_MODE_ENEMY_DAMAGE, rules.GetCurrentConfig().enemyDamage);
        Assert.Equal(new MapConfig { minSpeed = 2 }, written);
    }
}
