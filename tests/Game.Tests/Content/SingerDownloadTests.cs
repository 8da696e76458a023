using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Content;

public sealed class SingerDownloadTests : ContentWorld
{
    private readonly CharacterResource comet = new() { id = "comet", name = "Comet", cloudAssetUrl = "singers/comet" };

    private static List<CharacterResource> Players => SelectedCharacterResource.Instance.players!.characterResources;

    public override void Dispose()
    {
        Players.Remove(comet);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void ASingerWhoDidNotArriveIsFetchedAgainWhenThePlayerWantsToUseThem()
    {
        Serve("singers/comet", Bundle(("comet.xml", "<template file='Characters/character' who='frog'/>")));
        GameConfig.CONTENT_HOST = Server.Address + "/cut";
        Scene.Add<LevelController>();
        Players.Add(comet);
        PlayerProgressStore.SetCharacterUnlock("", comet.id, 1);
        Scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OpenPlace(1);
        Scene.WaitFor(() => Scenes.Find<SelectCharacterViewUI>()?.Shown is { isInitialized: true });
        var list = Scenes.Find<SelectCharacterViewUI>()!.Shown!;
        list.OnCellClick(list.Items.Find(i => i.Id == comet.id)!);

        list.OnPreviewUse();
        Scene.WaitFor(static () => Scenes.Permanent.Find<Toast>() is not null);
        Assert.NotEqual(comet.id, DataStores.Instance.ProfileStore.CharacterInUse);

        GameConfig.CONTENT_HOST = Server.Address;
        list.OnPreviewUse();
        Scene.WaitFor(() => DataStores.Instance.ProfileStore.CharacterInUse == comet.id);
    }
}
