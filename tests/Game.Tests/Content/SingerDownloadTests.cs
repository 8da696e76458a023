/*
 * Plays through the selection screen while singers are missing or late. One test lets the download
 * of a single singer fail and then succeed, the other skips a slow download of the whole list and
 * waits for it to arrive in the open view. Both work on static state, namely the player list and
 * the GameConfig addresses, so what they change there must be put back.
 */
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
        // The list belongs to a shared instance and would carry the singer into later tests.
        // Removing one who was never added does nothing.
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
        // Unlocked beforehand, so that only the missing download stands between the player and the
        // singer.
        PlayerProgressStore.SetCharacterUnlock("", comet.id, 1);
        Scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OpenPlace(1);
        Scene.WaitFor(() => Scenes.Find<SelectCharacterViewUI>()?.Shown is { isInitialized: true });
        var list = Scenes.Find<SelectCharacterViewUI>()!.Shown!;
        list.OnCellClick(list.Items.Find(i => i.Id == comet.id)!);

        list.OnPreviewUse();
        Scene.WaitFor(static () => Scenes.Permanent.Find<Toast>() is not null);
        // The toast tells that the attempt is over; checking earlier would prove nothing, since
        // the singer isn't in use while the download runs either.
        Assert.NotEqual(comet.id, DataStores.Instance.ProfileStore.CharacterInUse);

        GameConfig.CONTENT_HOST = Server.Address;
        list.OnPreviewUse();
        Scene.WaitFor(() => DataStores.Instance.ProfileStore.CharacterInUse == comet.id);
    }

    [Fact]
    public void WhoSkipsTheDownloadSeesNewSingersAsSoonAsTheyAreThere()
    {
        Serve("singers", Bundle(("resourceManager.json", """{ "players": { "name": "players", "characterResources": [{ "id": "default-player" }, { "id": "comet" }] } }""")));
        GameConfig.CHARACTER_CLOUD_URL = Server.Address + "/slow/singers";
        try
        {
            Scene.Add<LevelController>();
            Scene.Enter(SceneNames.ModeSelect);
            ModeSelectController.ins!.OpenPlace(1);
            Scene.WaitFor(static () => SceneLoading.Instance.btnSkip!.IsActive);
            SceneLoading.Instance.OnClickSkip();
            CommonPopup.ins.button1.Click();
            var list = Scenes.Find<SelectCharacterViewUI>()!.Shown!;
            // The list must still lack the singer here, or the wait below would succeed without
            // any late arrival.
            Assert.DoesNotContain(list.Items, i => i.Id == comet.id);

            Scene.WaitFor(() => list.Items.Exists(i => i.Id == comet.id));
        }
        finally
        {
            GameConfig.CHARACTER_CLOUD_URL = "";
        }
    }
}
