using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

/// <summary>The screen on which players choose characters and cosmetics.</summary>
public sealed class ChoosingTests : ContentWorld
{
    private readonly Dictionary<string, Opened> lists = [];
    private readonly SelectCharacterViewUI view;

    public ChoosingTests()
    {
        Scene.Add<LevelController>();
        // Inactive from the start, so that a list counts nothing until the view opens it.
        SceneObject Make(string name) => new(name, Scenes.Root, active: false);
        CharacterSelect List(string name) => lists[name] = Make(name).Add<Opened>();
        view = Scene.Add<SelectCharacterViewUI>(v =>
        {
            v.container = Make("Lists");
            (v.listPlayers, v.listNotes, v.listMaps, v.listSongs) = (List("Character"), List("Note"), List("Map"), List("Song"));
            (v.listHealthBars, v.listTouchEffect, v.listComboText, v.countDownStartGame) = (List("HealthBar"), List("TouchEffect"), List("ComboText"), List("CountDownStartGame"));
        });
    }

    private string Shown => string.Join(' ', lists.Where(static l => l.Value.times > 0).Select(static l => $"{l.Key} {l.Value.times}"));

    [Fact]
    public void OpensTheListThatWasAskedForAndThenTheCharacters()
    {
        // With requests switched off, each list has to be open as soon as Open returns. The
        // setting is static, so it is put back even when an assertion fails.
        GameConfig.IS_CALL_API_REQUEST = 0;
        try
        {
            // No list is called "nothing", so the characters open instead, which is why they are
            // counted twice below.
            foreach (string name in lists.Keys.Append("nothing"))
            {
                LevelController.ins.screenName = name;
                view.Open();
                Assert.Equal("", LevelController.ins.screenName);
                // The list is closed again, otherwise the next round would find two active ones.
                Assert.Single(lists.Values, static l => l.Object.IsActive).SetActive(false);
            }
        }
        finally
        {
            GameConfig.IS_CALL_API_REQUEST = 1;
        }

        Assert.Equal("Character 2 Note 1 Map 1 Song 1 HealthBar 1 TouchEffect 1 ComboText 1 CountDownStartGame 1", Shown);
        Assert.True(view.container.IsActive);
        Assert.False(SceneLoading.IsShown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]   // the list is then closed, and must not open again when the download ends
    public void BringsCollectionsUpToDateOnce(bool isSkipped)
    {
        GameConfig.HEALTHBAR_CLOUD_URL = Server.Address + "/bars";
        Serve("bars", Bundle(("HealthBarResourceCollection.json", """{ "collection": [{ "id": "gold" }] }""")));
        try
        {
            view.OpenKind(4);
            Assert.Equal((true, ""), (SceneLoading.IsShown, Shown));
            if (isSkipped)
            {
                // Skipping only brings up a question. The list opens when its first button is
                // pressed.
                SceneLoading.Instance.OnClickSkip();
                Assert.Equal("", Shown);
                CommonPopup.ins.OnClickButton1();
                Assert.Equal("HealthBar 1", Shown);
                lists["HealthBar"].SetActive(false);
            }

            // The one bar from the server shows that the download has ended. A list that opened
            // again at that point would be counted twice.
            Scene.WaitFor(() => SelectedHealthBarResource.Instance.HealthBarCollection.Collection.Count == 1 && !SceneLoading.IsShown);
            Assert.Equal("HealthBar 1", Shown);
            // The notes open at once, with no loading to wait for, and the health bars stay at
            // one.
            view.OpenKind(1);
            Assert.Equal("Note 1 HealthBar 1", Shown);
        }
        finally
        {
            GameConfig.HEALTHBAR_CLOUD_URL = "";
        }
    }

    [Fact]
    public void ListsShowWhatIsInUse()
    {
        // The key is the list's selectId followed by InUseCharacter. The stored name differs from
        // the id in case and must still be found.
        Preferences.SetString("healthbar-InUseCharacter", "River");
        var list = Scene.Add<HealthBarListController>(static l => l.selectId = "healthbar-");
        var cell = Scene.Add<CharacterSelectCell>();
        list.Open();

        Assert.Equal(SelectedHealthBarResource.Instance.HealthBarCollection.Collection.Count, list.GetNumberOfCells(null!));
        Assert.Equal(["river"], list.Items.Where(item =>
        {
            cell.Show(item);
            list.UpdateStateCell(cell);
            return cell.isInUse;
        }).Select(static item => item.Id));
    }

    public sealed class Opened : CharacterSelect
    {
        public int times;

        protected override void OnEnable() => times++;
    }
}
