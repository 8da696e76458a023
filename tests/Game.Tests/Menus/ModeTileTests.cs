/*
 * Checks that a remote value can take a mode out of the mode menu and that its tile comes back
 * while the menu stays open. The value is written to Preferences before the scene is entered, then
 * deleted, and onRemoteConfigLoad makes the open menu read it again.
 */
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

        string[] others = Tiles();
        Assert.Contains(nameof(GameMode.Food), others);
        Assert.DoesNotContain(nameof(GameMode.TwoDornel), others);
        // Besides losing its tile, the mode must refuse to open by name.
        Assert.False(ModeSelectController.ins!.CanOpen(nameof(GameMode.TwoDornel)));

        Preferences.Delete("OTWODN");
        remote.onRemoteConfigLoad.Invoke();
        // The tile has to return to its old place at the front, with the others in unchanged
        // order.
        Assert.Equal([nameof(GameMode.TwoDornel), .. others], Tiles());
    }

    private static string[] Tiles()
    {
        var tiles = new List<ModeTile>();
        Scenes.Root.GetAllBelow(tiles);
        return [.. tiles.Where(static t => t.Object.IsActive).Select(static t => t.Object.Name)];
    }
}
