using System.IO.Enumeration;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>
/// The one list of preferences that are the player's progress. A backup takes them, and a restore writes no others:
/// a save may come from a stranger. Whoever keeps progress under a new key adds it here.
/// </summary>
public static class ProgressKeys
{
    // * stands for whatever belongs there. Without it a key is the whole family.
    private static readonly ProgressFamily[] Families =
    [
        // Songs, weeks and scores
        new("unlock_song_*"), new("ads_song_*"), new("high_score_*"), new("favorite_song_*"), new("SongOption-*"),
        new("*current-week-unlock"), new("current-week-unlock_*"), new("WeekUnlock-*"), new("WeekComplete-*"),
        new("*-hard-mode-unlock"), new("ModPinStatus_*"), new("ModPinnedIndex_*"), new("total_number_song_unlock"), new("number_time_play_song"),
        new("*unlock-note_up-*"), new("IsUnlockChar2*"),

        // Coins, draws and what they bring
        new("PlayerCoin"), new("gachaItem_*"), new("show_gacha_*"), new("*UnlockCharacter*"), new("*UnlockWeapon*"), new("unlock_char_*"),
        new("*InUseCharacter", TypeCode.String), new(PlayerProgressStore.CurrentGunKey, TypeCode.String), new("NOTE-Color-*", TypeCode.Single),

        // Goals, the challenge road, events and the calendar
        new("AchievementCounterKey_*"), new("AchievementStorage_Collected_*"), new("NoMissedSongsInWeekKey_*", TypeCode.String, ProgressFamily.Union, stays: true),
        new("ChallengeStorage_*"), new("UnlockAllChallengeKey"), new("EventRewardReceived-*"),
        new("login-day-*"), new("login-bonus-claimed-reward-*"), new("last-time-login", TypeCode.String, ProgressFamily.Later),

        // The player. On boards he stays the same here and on the next computer.
        new("PlayerNameKey", TypeCode.String), new("PlayerAvatarKey"), new("PlayerAvatarIdKey", TypeCode.String),
        new(PlayerStorage.PublicIdKey, TypeCode.String, stays: true),
        new("listPlayerPP_*", TypeCode.String, PPRankingService.Join, stays: true),
    ];

    /// <summary>All progress that there is.</summary>
    public static List<BackupData> Collect() =>
        [.. Preferences.Keys.Select(static key => Find(key) is { } family ? BackupData.FromPreference(key, family.Type) : null).OfType<BackupData>()];

    /// <summary>Forgets what a server has now, unless the player has already gone further.</summary>
    public static void Leave(IEnumerable<BackupData> sent)
    {
        foreach (var record in sent)
            if (Find(record.key) is { Stays: false } family && BackupData.FromPreference(record.key, family.Type) == record)
                record.DeleteLocal();
    }

    /// <summary>Takes up what was reached elsewhere. Nothing falls behind what was reached here. False if there is no progress in it.</summary>
    public static bool Restore(IEnumerable<BackupData> records)
    {
        bool isProgress = false;
        foreach (var record in records)
        {
            if (Find(record.key) is not { } family)
                continue;
            string data = Preferences.Has(record.key) ? family.Join(BackupData.FromPreference(record.key, family.Type).data, record.data) : record.data;
            (record with { data = data, typeCode = (int)family.Type }).Apply();
            isProgress = true;
        }

        return isProgress;
    }

    private static ProgressFamily? Find(string key) => Array.Find(Families, family => FileSystemName.MatchesSimpleExpression(family.Pattern, key, ignoreCase: false));
}
