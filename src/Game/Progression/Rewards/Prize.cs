/*
 * Turns a kind of reward into the things that it could unlock, each with its present ownership and
 * the actions that store and announce it. RewardSystem.Grant copies them to a list, drops what is
 * owned, picks by SpecialRewardId or at random, and runs Unlock on the chosen ones before
 * Received. Null means that the kind unlocks nothing, but an empty sequence makes
 * RewardSystem.CanGrant return false, so the two must stay distinct. The sequences are lazy: each
 * enumeration reads ownership again, while a prize already built keeps its old IsOwned.
 */
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Something that a reward can unlock.</summary>
/// <param name="Id">Unique among things of the same kind.</param>
/// <param name="IsOwned">Whether the player has it already.</param>
/// <param name="Unlock">Gives it to the player.</param>
/// <param name="Received">Creates the announcement for the player.</param>
/// <param name="IsDrawn">Whether it can be picked at random. Other things are only given by id.</param>
internal sealed record Prize(string Id, bool IsOwned, Action Unlock, Func<ReceivedReward> Received, bool IsDrawn = true)
{
    /// <summary>Returns all things of a kind, or null for rewards that unlock nothing.</summary>
    public static IEnumerable<Prize>? AllOf(RewardType kind) => kind switch
    {
        RewardType.UNLOCK_CHARACTER_PLAYER => Characters(kind, CharacterResourceCollection.PLAYER_PREFIX, SelectedCharacterResource.Instance.players),
        RewardType.UNLOCK_CHARACTER_COMPANION => Characters(kind, CharacterResourceCollection.COMPANION_PREFIX, SelectedCharacterResource.Instance.companions),
        RewardType.UNLOCK_CHARACTER_OP => Characters(kind, CharacterResourceCollection.OP_PREFIX, SelectedCharacterResource.Instance.opponents),
        RewardType.UNLOCK_NOTE => Cosmetics(kind, "NOTE-", "NOTE", SelectedNoteResource.Instance.NoteCollection.Collection),
        RewardType.UNLOCK_TOUCH_EFFECT => Cosmetics(kind, "toucheffect-", "TOUCH EFFECT", SelectedTouchEffectResource.Instance.TouchEffectCollection.Collection),
        RewardType.UNLOCK_COMBO_TEXT => Cosmetics(kind, "combotext-", "COMBO TEXT", SelectedComboTextResource.Instance.ComboTextCollection.Collection),
        RewardType.UNLOCK_HEALTH_BAR => Cosmetics(kind, "healthbar-", "HEALTH BAR", SelectedHealthBarResource.Instance.HealthBarCollection.Collection),
        RewardType.UNLOCK_BACKGROUND => Backgrounds(),
        RewardType.UNLOCK_MUSIC_SONG => SongMusic(),
        RewardType.UNLOCK_WEEK => Weeks(),
        _ => null,
    };

    /// <summary>
    /// A missing role gives an empty sequence, not null, so that CanGrant reports the list as not
    /// yet there.
    /// </summary>
    private static IEnumerable<Prize> Characters(RewardType kind, string prefix, CharacterResourceCollection? role) =>
        Resources(kind, prefix, $"character :: {prefix} -- ", role?.characterResources ?? []);

    /// <summary>
    /// The prefix is part of the stored key; the name only goes to the log.
    /// </summary>
    private static IEnumerable<Prize> Cosmetics(RewardType kind, string prefix, string name, IEnumerable<CharacterResource> all) => Resources(kind, prefix, name + " :: ", all);

    /// <summary>
    /// The message stays empty, so the popup shows the icon with the name in place of an amount. If
    /// CanUnlockByAds is false, only a reward with this id as its SpecialRewardId gives the thing.
    /// </summary>
    private static IEnumerable<Prize> Resources(RewardType kind, string prefix, string logText, IEnumerable<CharacterResource> all) => all.Select(r => new Prize(
        r.Id, Has(prefix, r.Id), () => Open(prefix, r.Id, logText), () => new(kind, r.Icon, amountText: r.name, description: RewardLook.Describe(kind, 1)), r.CanUnlockByAds));

    private static IEnumerable<Prize> Backgrounds() => OfSongs(
        SongCatalogue.Current.Songs.Where(static s => s.isSelectBackground), SongCatalogue.Current.StageChoices, "MAP-", "Background :: ",
        static s => Tell(RewardType.UNLOCK_BACKGROUND, TextTranslator.Translate("You are unlocked the background of song: {0}", s.songName)));

    /// <summary>
    /// Shares song ids with the backgrounds; only the prefix keeps the two unlocks of a song apart.
    /// </summary>
    private static IEnumerable<Prize> SongMusic() => OfSongs(
        SongCatalogue.Current.Songs, SongCatalogue.Current.MusicChoices, "SONG-", "Music Song :: ",
        static s => Tell(RewardType.UNLOCK_MUSIC_SONG, TextTranslator.Translate("You are unlocked the custom music of song: {0}", s.songName)));

    /// <param name="listed">Songs from which players can choose now. Others, such as those of a running event, aren't drawn.</param>
    private static IEnumerable<Prize> OfSongs(IEnumerable<Song> all, IEnumerable<Song> listed, string prefix, string logText, Func<Song, ReceivedReward> tell)
    {
        // Built once per call, before the lazy query below runs, so each song needs just one
        // lookup.
        var drawn = listed.ToHashSet();
        return all.Select(s => new Prize(s.id, Has(prefix, s.id), () => Open(prefix, s.id, logText), () => tell(s), drawn.Contains(s)));
    }

    /// <summary>
    /// Weeks bypass Has and Open: LevelController decides ownership by w.week, while the unlock is
    /// stored under weekId. IsDrawn keeps its default, so every locked week can be drawn.
    /// </summary>
    private static IEnumerable<Prize> Weeks() => SongCatalogue.Current.Weeks.Select(w => new Prize(
        w.weekId, LevelController.ins.IsWeekUnlocked(GameMode.StoryMode, w.week),
        () =>
        {
            PlayerProgressStore.SetWeekUnlock(GameMode.StoryMode, w.weekId, 1);
            DebugLogger.Log("REWARD UNLOCK WEEK :: " + w.weekId);
        },
        () => Tell(RewardType.UNLOCK_WEEK, TextTranslator.Translate("You are unlocked the week {0}", w.weekName))));

    /// <summary>
    /// Usual things count as owned without a stored unlock, so they are never granted. The match is
    /// case-sensitive and may be anywhere in the id: "x-default-1" is usual, "Default-1" isn't.
    /// </summary>
    private static bool Has(string prefix, string id) => IsUsual(id) || PlayerProgressStore.IsCharacterUnlocked(prefix, id);

    /// <summary>Whether everybody has it from the start.</summary>
    private static bool IsUsual(string id) => id.Contains("default-", StringComparison.Ordinal);

    /// <summary>
    /// Needs the same prefix that Has was given, or the thing would still count as locked and could
    /// be drawn again.
    /// </summary>
    private static void Open(string prefix, string id, string logText)
    {
        PlayerProgressStore.SetCharacterUnlock(prefix, id, 1);
        DebugLogger.Log($"REWARD UNLOCK {logText}{id}");
    }

    /// <summary>
    /// With a message, the popup shows only this text: no icon, and not the Reason either.
    /// </summary>
    private static ReceivedReward Tell(RewardType kind, string message) => new(kind, message: message);
}
