/*
 * Tests how the characters in use follow the saved preferences and the record files on disk. xUnit
 * makes a new instance, and with it a new scene, for each test. A test writes a preference or a
 * record and then asks SelectedCharacterResource.Instance again, which must show the change
 * without being told of it. Load runs a character's loading steps, so that tests can check the
 * loaded object as well as the name.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Modes;
using Xunit;

namespace LanternBeat.Characters;

public sealed class InUseTests : FreshStores
{
    public InUseTests() => _ = new TestScene(Assets.Folder);

    [Fact]
    public void ThreeUsualCharactersStandOnTheStage()
    {
        var all = SelectedCharacterResource.Instance;
        string[] names = [.. new[] { all.Player, all.Opponent, all.Companion }.Select(c => c.Resource.name)];

        Assert.Equal(["Kit", "Old Stone", "Ember"], names);
        Assert.All([all.Player, all.Opponent, all.Companion], c => Assert.IsType<Character>(Load(c)));
    }

    /// <summary>
    /// An id without a match does not throw: it gives a resource with an empty name, whose loading
    /// ends without a result. The id with "../" must end the same way.
    /// </summary>
    [Theory]
    [InlineData("MOCHI", "Mochi")]
    [InlineData("somebody", "")]
    [InlineData("../players", "")]
    public void AChoiceIsFoundWhateverItsCase(string id, string expected)
    {
        Preferences.SetString("InUseCharacter", id);

        Assert.Equal(expected, SelectedCharacterResource.Instance.Player.Resource.name);
        Assert.Equal(expected.Length > 0, Load(SelectedCharacterResource.Instance.Player) is not null);
    }

    [Fact]
    public void ARecordThatIsWrittenAgainCountsAtOnce()
    {
        new CharacterGifData { id = "own", speed = 1 }.Save();
        Preferences.SetString("GF-InUseCharacter", "own");
        var before = SelectedCharacterResource.Instance.Companion;
        // While the file is unchanged the same object comes back, so the new speed below can only
        // come from noticing the change.
        Assert.Same(before, SelectedCharacterResource.Instance.Companion);

        new CharacterGifData { id = "own", speed = 2 }.Save();
        File.SetLastWriteTimeUtc(DataFiles.PathOf("characters/gif/own.json")!, DateTime.UtcNow.AddMinutes(1));

        Assert.Equal(2, SelectedCharacterResource.Instance.Companion.Resource.gifCharacterData.speed);

        // This write sets the file's date back to now, earlier than the one given above, and must
        // still be noticed. Looking only for newer dates would miss it.
        File.WriteAllText(DataFiles.PathOf("characters/gif/own.json")!, "{ a mistake");
        Assert.False(SelectedCharacterResource.Instance.Companion.Resource.IsGifCharacter);
        new CharacterGifData { id = "own", speed = 3 }.Save();
        File.SetLastWriteTimeUtc(DataFiles.PathOf("characters/gif/own.json")!, DateTime.UtcNow.AddMinutes(2));
        Assert.Equal(3, SelectedCharacterResource.Instance.Companion.Resource.gifCharacterData.speed);
    }

    [Fact]
    public void IndexesGoRoundAndChanceNeverTakesTheFirst()
    {
        var all = SelectedCharacterResource.Instance;
        Assert.True(all.RandomCompanionSelect(5));
        Assert.Equal("wisp", Preferences.GetString("GF-InUseCharacter"));
        // The choice is random, so a single draw could miss the first opponent by luck; ten make
        // that unlikely.
        for (int i = 0; i < 10; i++)
        {
            all.RandomOPSelect(-1);
            Assert.NotEqual("default-op", Preferences.GetString("OP-InUseCharacter"));
        }

        Assert.Throws<ArgumentException>(() => all.GetCollection("nobody"));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    public void CoinSkillsCountWhileSkillsAreOn(int enabled, int expected)
    {
        GameConfig.ENABLE_CHARACTER_SKILL = enabled;

        Assert.Equal(expected, SelectedCharacterResource.Instance.Player.HasCoinSkill);
    }

    [Fact]
    public void ThreeCharactersCanBeTriedOutFromTheStart()
    {
        var config = Resources.Load<CharacterConfig>("CharacterConfig")!;
        var rows = new SceneObject("Rows", Scenes.Root);
        var list = rows.Add<ListCharacterController>(l => (l.characterConfig, l.itemPrefab, l.container) = (config, Resources.Load<SceneObject>("Modes/SoundCheck/Singer")!.Need<CharacterItemUI>(), rows));
        list.LoadListCharacter();
        // The second call must not add the rows again, or the comparison below would find each
        // character twice.
        list.LoadListCharacter();

        Assert.Equal(config.characterData, rows.Children.Select(row => row.Need<CharacterItemUI>().data));
        // A pair counts only if the character is unlocked and its song has a value above 0 under
        // its own test key.
        Assert.Equal("fox first-lantern, mochi bell-cat, bram badger-drum", string.Join(", ",
            from c in config.characterData
            from song in c.songIds
            where PlayerProgressStore.IsCharUnlocked(c.characterID) && Preferences.GetInt($"unlock_song_CharacterTest_{c.characterID}_{song}") > 0
            select $"{c.characterID} {song}"));
    }

    private static object? Load(InUseCharacterResource character)
    {
        foreach (object? value in character.Load(SelectedCharacterResource.Instance))
        {
            if (value is ResourceLoadResult result)
                return result.LoadedObject;
            // The wait is bounded, and its outcome is not checked: after 20 seconds the loop takes
            // the next step anyway.
            if (value is IOperation operation)
                SpinWait.SpinUntil(() => operation.IsDone, TimeSpan.FromSeconds(20));
        }

        return null;
    }
}
