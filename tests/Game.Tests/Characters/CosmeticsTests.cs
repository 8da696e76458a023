using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Characters;

public sealed class CosmeticsTests : ContentWorld
{
    private const string Bar = """
        <object>
          <HealthBar myHealthImage="#Own"/>
          <object name="Own"><Image picture="HealthBars/river/share"/></object>
        </object>
        """;

    [Fact]
    public void EverythingThatCanBeChosenIsThere()
    {
        var characters = SelectedCharacterResource.Instance;

        Check<Character>(new[] { characters.players, characters.companions, characters.opponents }.SelectMany(static c => c!.Resources));
        Check<HealthBar>(SelectedHealthBarResource.Instance.HealthBarCollection.Collection);
        Check<NoteThemeData>(SelectedNoteResource.Instance.NoteCollection.Collection);
        Check<TouchEffect>(SelectedTouchEffectResource.Instance.TouchEffectCollection.Collection);
        Check<TextScoreBonusEffect>(SelectedComboTextResource.Instance.ComboTextCollection.Collection);
        Check<IntroData>(SelectedCountDownStartGameResource.Instance.CountDownStartGameCollection.Collection);
    }

    [Fact]
    public void ACollectionThatTheServerChangesIsTakenOverAtTheNextStart()
    {
        GameConfig.HEALTHBAR_CLOUD_URL = Server.Address + "/bars";
        int hours = GameConfig.NUM_HOUR_EXPIRE_SONGDATA;
        try
        {
            ServeBars("gold");
            Preferences.SetString("healthbar-InUseCharacter", "gold");
            Assert.Equal(["default-health-bar", "bamboo", "river", "dragons", "rope"], Shown());
            Outcomes(SelectedHealthBarResource.Instance.DownloadCollectionCor());
            Assert.Equal(["gold"], Shown());
            Assert.NotNull(In<HealthBar>(Assert.Single(Outcomes(SelectedHealthBarResource.Instance.GetCustomHealthBar()))));

            ServeBars("silver", "gold");
            Scene = new TestScene(Assets.Folder);
            _ = SelectedHealthBarResource.Instance;
            Scene.WaitFor(() => Shown().Count == 1);
            Assert.Equal(["gold"], Shown());

            GameConfig.NUM_HOUR_EXPIRE_SONGDATA = -1;   // everything that was downloaded has expired
            Outcomes(SelectedHealthBarResource.Instance.DownloadCollectionCor());
            Assert.Equal(["silver", "gold"], Shown());

            GameConfig.HEALTHBAR_CLOUD_URL = Server.Address + "/missing";
            Outcomes(SelectedHealthBarResource.Instance.DownloadCollectionCor());
            Assert.Equal(["silver", "gold"], Shown());
        }
        finally
        {
            (GameConfig.HEALTHBAR_CLOUD_URL, GameConfig.NUM_HOUR_EXPIRE_SONGDATA) = ("", hours);
        }
    }

    private static List<string> Shown() => SelectedHealthBarResource.Instance.HealthBarCollection.Collection.ConvertAll(static r => r.Id);

    private static T? In<T>(object outcome) where T : Component =>
        (outcome as ResourceLoadResult)?.LoadedObject switch
        {
            SceneObject o => o.Get<T>(),
            Component c => c.Object.Get<T>(),
            _ => null,
        };

    private void ServeBars(params string[] ids)
    {
        string items = string.Join(", ", ids.Select(id => $$"""{ "id": "{{id}}", "cloudAssetUrl": "{{Server.Address}}/{{id}}" }"""));
        Serve("bars", Bundle(("HealthBarResourceCollection.json", $$"""{ "collection": [{{items}}] }""")));
        foreach (string id in ids)
            Serve(id, Bundle((id + ".xml", Bar)));
    }

    private void Check<T>(IEnumerable<CharacterResource> resources) where T : Component
    {
        var translated = Resources.LoadAll<Dictionary<string, Dictionary<string, string>>>("TextTranslator").SelectMany(static file => file.Keys).ToHashSet();
        Assert.All(resources, r =>
        {
            Assert.NotEmpty(r.name);
            Assert.Contains(r.description, translated);
            Assert.NotNull(r.Icon);
            Assert.True(r.IsDownloaded);
            Assert.NotNull(In<T>(Outcomes(r.Load(Scene.Add<Host>())).First()));
        });
    }
}
