using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Menus;

public sealed class ModeTileTests : FreshStores
{
    [Fact]
    public void AModeThatIsSwitchedOffLeavesTheMenuAndReturns()
    {
        var scene = new TestScene(Assets.Folder);
        var remote = new SceneObject("Services", Scenes.Permanent).Add<RemoteConfig>();
        remote.Object.Add<LevelController>();
        Preferences.SetString("OTWODN", "0");
        scene.Enter(SceneNames.ModeSelect);

        Assert.Equal("FreePlayLandscape StoryModeNoteUp PracticeFreePlay PlinkrowFreePlay Food Challenge FreePlayShottingGame CharacterTest", Tiles());
        Assert.False(ModeSelectController.ins!.CanOpen(nameof(GameMode.TwoDornel)));

        Preferences.Delete("OTWODN");
        remote.onRemoteConfigLoad.Invoke();
        Assert.StartsWith("TwoDornel ", Tiles(), StringComparison.Ordinal);
    }

    private static string Tiles()
    {
        var tiles = new List<ModeTile>();
        Scenes.Root.GetAllBelow(tiles);
        return string.Join(' ', tiles.Where(static t => t.Object.IsActive).Select(static t => t.Object.Name));
    }
}
