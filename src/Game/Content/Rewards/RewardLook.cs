/*
 * Chooses a stock icon and a translated text from the type and amount of a reward. RewardData
 * falls back on IconOf when it has no icon, and on Describe when its own description comes out
 * empty.
 */
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Content;

/// <summary>Icons and descriptions for rewards that have none of their own.</summary>
internal static class RewardLook
{
    /// <summary>
    /// Lowest numbers of coins for the two larger pictures: 39 coins show a few, 40 to 99 a stack,
    /// and 100 or more a chest.
    /// </summary>
    private const int Stack = 40, Chest = 100;

    /// <summary>
    /// The chest is tested before the stack, because an amount of 100 or more would pass both
    /// tests. Types without a picture of their own, such as UNLOCK_WEEK, get the mystery box.
    /// </summary>
    public static Picture? IconOf(RewardType type, int num) => Resources.Load<Picture>(type switch
    {
        RewardType.GET_COIN => "Progression/rewards/coins-" + (num >= Chest ? "chest" : num >= Stack ? "stack" : "few"),
        RewardType.GET_ITEM => "Progression/rewards/wheel-token",
        RewardType.UNLOCK_NOTE => "Progression/rewards/note-set",
        RewardType.UNLOCK_TOUCH_EFFECT => "Progression/rewards/touch-effect",
        RewardType.UNLOCK_COMBO_TEXT => "ComboTexts/icon",
        RewardType.UNLOCK_HEALTH_BAR => "HealthBars/icon",
        RewardType.UNLOCK_BACKGROUND => "Progression/rewards/stage",
        RewardType.UNLOCK_CHARACTER_PLAYER or RewardType.UNLOCK_CHARACTER_COMPANION or RewardType.UNLOCK_CHARACTER_OP => "Progression/rewards/costume",
        RewardType.UNLOCK_MUSIC_SONG => "Progression/rewards/song",
        _ => "Progression/rewards/mystery-box",
    });

    /// <summary>Returns the amount to show on an icon. A reward that unlocks a single thing shows none.</summary>
    public static string Count(RewardType type, int num) => num > 1 || num == 1 && type is (RewardType.GET_COIN or RewardType.GET_ITEM) ? $"x{num}" : "";

    /// <summary>
    /// Only coins and tokens mention the amount. The text is looked up anew on each call, so
    /// RewardData doesn't keep it as it does the icon. The types that unlock a song for a mode have
    /// no text here and give an empty one.
    /// </summary>
    public static string Describe(RewardType type, int num) => type switch
    {
        RewardType.GET_COIN => TextTranslator.Translate("{0} coins", num),
        RewardType.GET_ITEM => TextTranslator.Translate("{0} tokens", num),
        RewardType.UNLOCK_NOTE => TextTranslator.Translate("Note theme"),
        RewardType.UNLOCK_TOUCH_EFFECT => TextTranslator.Translate("Touch effect"),
        RewardType.UNLOCK_COMBO_TEXT => TextTranslator.Translate("Combo text"),
        RewardType.UNLOCK_HEALTH_BAR => TextTranslator.Translate("Health bar"),
        RewardType.UNLOCK_BACKGROUND => TextTranslator.Translate("Background"),
        RewardType.UNLOCK_CHARACTER_PLAYER => TextTranslator.Translate("Singer"),
        RewardType.UNLOCK_CHARACTER_COMPANION => TextTranslator.Translate("Companion"),
        RewardType.UNLOCK_CHARACTER_OP => TextTranslator.Translate("Opponent"),
        RewardType.UNLOCK_MUSIC_SONG => TextTranslator.Translate("Song music"),
        RewardType.UNLOCK_WEEK => TextTranslator.Translate("Week"),
        _ => "",
    };
}
