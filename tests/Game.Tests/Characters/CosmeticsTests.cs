/*
 * Tests the things that players can choose, such as singers, health bars and note themes, both
 * packed and from a server. The Serve methods publish a list and one bundle for each entry, the
 * Selected resources download them, and Outcomes gives what such a routine returned so that In can
 * pick the component out of it. Addresses and the expiry time are static settings in GameConfig,
 * so the tests that change them restore them in a finally block.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Characters;

public sealed class CosmeticsTests : ContentWorld
{
    /// <summary>
    /// The smallest template that works as a health bar: "#Own" points to the object of that name,
    /// which holds the picture. It is served for each id, so bars differ in their id alone.
    /// </summary>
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
            // Chosen before the download, since GetCustomHealthBar loads the bar that this
            // preference names.
            Preferences.SetString("healthbar-InUseCharacter", "gold");
            // Before the download, the packed collection is shown.
            Assert.Contains("bamboo", Shown());
            Outcomes(SelectedHealthBarResource.Instance.DownloadCollectionCor());
            Assert.Equal(["gold"], Shown());
            Assert.NotNull(In<HealthBar>(Assert.Single(Outcomes(SelectedHealthBarResource.Instance.GetCustomHealthBar()))));

            ServeBars("silver", "gold");
            // A new scene stands for the next start of the game. The server already offers two
            // bars by now, but the stored list hasn't expired.
            Scene = new TestScene(Assets.Folder);
            _ = SelectedHealthBarResource.Instance;
            // Waits for the stored list with its one bar. Had the new list been fetched, there
            // would be two.
            Scene.WaitFor(() => Shown().Count == 1);
            Assert.Equal(["gold"], Shown());

            GameConfig.NUM_HOUR_EXPIRE_SONGDATA = -1;   // everything that was downloaded has expired
            Outcomes(SelectedHealthBarResource.Instance.DownloadCollectionCor());
            Assert.Equal(["silver", "gold"], Shown());

            // A failed download must keep the last good list rather than empty it or return to the
            // packed one.
            GameConfig.HEALTHBAR_CLOUD_URL = Server.Address + "/missing";
            Outcomes(SelectedHealthBarResource.Instance.DownloadCollectionCor());
            Assert.Equal(["silver", "gold"], Shown());
        }
        finally
        {
            (GameConfig.HEALTHBAR_CLOUD_URL, GameConfig.NUM_HOUR_EXPIRE_SONGDATA) = ("", hours);
        }
    }

    /// <summary>What was loaded for the next play while the first screen was shown may be older than what the wardrobe has downloaded.</summary>
    [Fact]
    public void ANewLookFromTheServerIsSeenInTheNextPlay()
    {
        // The expiry is set to -1 hours below, so each download asks the server again instead of
        // using what it stored.
        int hours = GameConfig.NUM_HOUR_EXPIRE_SONGDATA;
        (GameConfig.HEALTHBAR_CLOUD_URL, GameConfig.CHARACTER_CLOUD_URL, GameConfig.NUM_HOUR_EXPIRE_SONGDATA) = (Server.Address + "/bars", Server.Address + "/singers", -1);
        try
        {
            // The player's key has no prefix and the health bar's has one; both choose the id
            // "comet".
            foreach (string kind in (string[])["", "healthbar-"])
                Preferences.SetString(kind + "InUseCharacter", "comet");
            // The id stays "comet" in both rounds, so just the child named after the look tells
            // old from new.
            foreach (string look in (string[])["old", "new"])
            {
                ServeLook(look);
                Outcomes(SelectedHealthBarResource.Instance.DownloadCollectionCor());
                Outcomes(SelectedCharacterResource.Instance.DownloadResourceManagerCor());
                Assert.All([Cosmetic.Player, Cosmetic.HealthBar], kind =>
                    Assert.NotNull(In<Component>(Outcomes(CustomObjectCacheManager.Instance.Load(kind)).First())!.Object.Child(look)));
                // At the end of the first round this loads the old look ahead. The second round
                // then has to give the new one, although an object for the same id was already
                // prepared.
                CustomObjectCacheManager.Instance.PreloadAll();
                Scene.Step();
            }
        }
        finally
        {
            (GameConfig.HEALTHBAR_CLOUD_URL, GameConfig.CHARACTER_CLOUD_URL, GameConfig.NUM_HOUR_EXPIRE_SONGDATA) = ("", "", hours);
        }
    }

    private static List<string> Shown() => SelectedHealthBarResource.Instance.HealthBarCollection.Collection.ConvertAll(static r => r.Id);

    /// <summary>
    /// Loaded things arrive as an object or as one of its components; both lead to the component
    /// asked for. Failed or other outcomes give null, which the callers' assertions report.
    /// </summary>
    private static T? In<T>(object outcome) where T : Component =>
        (outcome as ResourceLoadResult)?.LoadedObject switch
        {
            SceneObject o => o.Get<T>(),
            Component c => c.Object.Get<T>(),
            _ => null,
        };

    private void ServeBars(params string[] ids)
    {
        // The entries keep the order of the ids, which the test compares.
        string items = string.Join(", ", ids.Select(id => $$"""{ "id": "{{id}}", "cloudAssetUrl": "{{Server.Address}}/{{id}}" }"""));
        Serve("bars", Bundle(("HealthBarResourceCollection.json", $$"""{ "collection": [{{items}}] }""")));
        foreach (string id in ids)
            Serve(id, Bundle((id + ".xml", Bar)));
    }

    /// <summary>Serves a singer and a health bar that contain an object with the name of their look.</summary>
    private void ServeLook(string look)
    {
        string Item(string kind) => $$"""{ "id": "comet", "cloudAssetUrl": "{{Server.Address}}/{{look}}-{{kind}}" }""";
        // The look is part of the bundle's address as well, so old and new are different downloads
        // for one id.
        Serve("singers", Bundle(("resourceManager.json", $$"""{ "players": { "name": "players", "characterResources": [{{Item("singer")}}] } }""")));
        Serve("bars", Bundle(("HealthBarResourceCollection.json", $$"""{ "collection": [{{Item("bar")}}] }""")));
        Serve(look + "-singer", Bundle(("comet.xml", $"<template file='Characters/character' who='frog'><object name='{look}'/></template>")));
        Serve(look + "-bar", Bundle(("comet.xml", $"<template file='HealthBars/rope'><object name='{look}'/></template>")));
    }

    private void Check<T>(IEnumerable<CharacterResource> resources) where T : Component
    {
        // The outer keys of the translation files are the texts that can be translated. A
        // description that isn't among them fails below.
        var translated = Resources.LoadAll<Dictionary<string, Dictionary<string, string>>>("TextTranslator").SelectMany(static file => file.Keys).ToHashSet();
        Assert.All(resources, r =>
        {
            Assert.NotEmpty(r.name);
            Assert.Contains(r.description, translated);
            Assert.NotNull(r.Icon);
            Assert.True(r.IsDownloaded);
            // Loading into a new Host shows that the resource not only exists but contains the
            // component that its collection promises.
            Assert.NotNull(In<T>(Outcomes(r.Load(Scene.Add<Host>())).First()));
        });
    }
}
