/*
 * Checks that preloaded cosmetics are handed out at once only while the saved choice, and the
 * record file behind it, stay as they were.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Progression;
using Xunit;

namespace LanternBeat.Characters;

public sealed class CustomObjectCacheManagerTests : Player
{
    [Fact]
    public void OnlyTheChoiceThatStillHoldsIsThereAtOnce()
    {
        var kept = CustomObjectCacheManager.Instance;
        new CharacterGifData { id = "own" }.Save();
        Preferences.SetString("InUseCharacter", "own");
        Preferences.SetString("healthbar-InUseCharacter", "river");
        kept.PreloadAll();
        Scene.WaitFor(() => IsThere(Cosmetic.Player) && IsThere(Cosmetic.HealthBar));
        Assert.False(IsThere(Cosmetic.NoteTheme));   // the default one, so there is nothing to load

        Preferences.SetString("healthbar-InUseCharacter", "rope");
        Assert.False(IsThere(Cosmetic.HealthBar));
        // The date goes a minute ahead, so the edit shows even where file times are too coarse to
        // tell two quick writes apart.
        File.SetLastWriteTimeUtc(DataFiles.PathOf("characters/gif/own.json")!, DateTime.UtcNow.AddMinutes(1));
        _ = SelectedCharacterResource.Instance.Player;   // sees that the player has edited the file
        Assert.False(IsThere(Cosmetic.Player));

        bool IsThere(Cosmetic kind)
        {
            // Only the first step is taken: a result there means the object was already loaded,
            // and anything else means it was not.
            var loading = kept.Load(kind);
            return loading.MoveNext() && loading.Current is ResourceLoadResult;
        }
    }
}
