using Engine;

namespace LanternBeat.Core;

// Characters, cosmetics and other things that a player owns.
public static partial class PlayerProgressStore
{
    private const string Weapon = "Weapon";

    /// <summary>Id of the sparkler in use.</summary>
    public static string CurrentGunId => GetItemInUse("", GameConfig.DEFAULT_GUN_ID, Weapon);

    /// <param name="kind">Empty for player characters, otherwise a prefix: "GF-", "OP-", "MAP-", "NOTE-", "SONG-", "healthbar-" and so on.</param>
    /// <param name="value">Above 0 unlocks the item.</param>
    /// <param name="thing">"Weapon" for sparklers, "Character" for everything else.</param>
    public static void SetCharacterUnlock(string kind, string id, int value, string thing = "Character") => Preferences.SetInt(GetCharacterUnlockKey(kind, id, thing), value);

    public static bool IsCharacterUnlocked(string kind, string id, string thing = "Character") => IsOn(GetCharacterUnlockKey(kind, id, thing));

    public static string GetCharacterUnlockKey(string kind, string id, string thing = "Character") => $"{kind}Unlock{thing}{id}";

    /// <summary>Returns the id of the item in use, or <paramref name="usual"/> if the player has chosen none. Kinds are those of <see cref="SetCharacterUnlock"/>.</summary>
    public static string GetItemInUse(string kind, string usual = "", string thing = "Character") => Preferences.GetString(GetInUseKey(kind, thing), usual);

    public static void SetItemInUse(string kind, string id, string thing = "Character") => Preferences.SetString(GetInUseKey(kind, thing), id);

    public static void ClearItemInUse(string kind, string thing = "Character") => Preferences.Delete(GetInUseKey(kind, thing));

    /// <summary>An older way to store unlocked characters, which the character test still uses.</summary>
    public static void SetCharUnlock(string characterId, int value) => Preferences.SetInt($"unlock_char_{characterId}", value);

    public static bool IsCharUnlocked(string characterId) => IsOn($"unlock_char_{characterId}");

    /// <summary>Returns white if the player hasn't chosen a colour.</summary>
    public static Colour GetNoteColor(string themeId)
    {
        string[] keys = GetNoteColorKeys(themeId);
        return new(Preferences.GetFloat(keys[0], 1), Preferences.GetFloat(keys[1], 1), Preferences.GetFloat(keys[2], 1));
    }

    public static void SetNoteColor(string themeId, Colour colour)
    {
        string[] keys = GetNoteColorKeys(themeId);
        Preferences.SetFloat(keys[0], colour.R);
        Preferences.SetFloat(keys[1], colour.G);
        Preferences.SetFloat(keys[2], colour.B);
    }

    public static string[] GetNoteColorKeys(string themeId) => [$"NOTE-Color-R-{themeId}", $"NOTE-Color-G-{themeId}", $"NOTE-Color-B-{themeId}"];

    public static int GetGachaItemCount(string itemId) => Preferences.GetInt($"gachaItem_{itemId}");

    public static void SetGachaItemCount(string itemId, int count) => Preferences.SetInt($"gachaItem_{itemId}", count);

    public static void AddGachaItem(string itemId, int amount) => SetGachaItemCount(itemId, GetGachaItemCount(itemId) + amount);

    public static bool IsShowGacha(string gachaId) => IsOn($"show_gacha_{gachaId}");

    public static void SetShowGacha(string gachaId, bool shown) => Set($"show_gacha_{gachaId}", shown);

    private static string GetInUseKey(string kind, string thing) => thing == Weapon ? "current_gun_id" : $"{kind}InUseCharacter";
}
