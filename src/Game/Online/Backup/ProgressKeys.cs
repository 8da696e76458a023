using System.IO.Enumeration;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>
/// Lists all preferences that are the player's progress. Backups contain these, and a restore writes no others, because a backup
/// may come from a stranger. If you store progress under a new key, add the key here.
/// </summary>
public static class ProgressKeys
{
    // Anything can stand for *. A pattern without it is a single key.
    private static readonly ProgressFamily[] Families =
    [
        // Songs, weeks and scores
        new("unlock_song_*"), new("ads_song_*"), new("high_score_*"), new("*Stars"), new("favorite_song_*"), new("SongOption-*"),
        new("*current-week-unlock"), new("current-week-unlock_*"), new("WeekUnlock-*"), new("WeekComplete-*"),
        new("*-hard-mode-unlock"), new("ModPinStatus_*"), new("ModPinnedIndex_*"), new("total_number_song_unlock"), new("number_time_play_song"),
        new("*unlock-note_up-*"), new("IsUnlockChar2*"),

        // Coins, draws and what they bring
        new("PlayerCoin"), new("gachaItem_*"), new("show_gacha_*"), new("*UnlockCharacter*"), new("*UnlockWeapon*"), new("unlock_char_*"),
        new("*InUseCharacter", TypeCode.String), new("current_gun_id", TypeCode.String), new("NOTE-Color-*", TypeCode.Single),

        // Goals, the challenge road, events and the calendar
        new("AchievementCounterKey_*"), new("AchievementStorage_Collected_*"), new("NoMissedSongsInWeekKey_*", TypeCode.String, ProgressFamily.Union, stays: true),
        new("ChallengeStorage_*"), new("UnlockAllChallengeKey"), new("EventRewardReceived-*"),
        new("login-day-*"), new("login-bonus-claimed-reward-*"), new("last-time-login", TypeCode.String, ProgressFamily.Later),

        // The player, who is the same on leaderboards after a change of computer
        new("PlayerNameKey", TypeCode.String), new("PlayerAvatarKey"), new("PlayerAvatarIdKey", TypeCode.String),
        new(PlayerStorage.PublicIdKey, TypeCode.String, stays: true), new(PlayerStorage.PlayerTokenKey, TypeCode.String, stays: true),
        new("listPlayerPP_*", TypeCode.String, PPRankingService.Join, stays: true),
    ];

    /// <summary>Returns all progress on this computer.</summary>
    public static List<BackupData> Collect() =>
        [.. Preferences.Keys.Select(static key => Find(key) is { } family ? BackupData.FromPreference(key, family.Type) : null).OfType<BackupData>()];

    /// <summary>Deletes progress that was moved to the server, except values that have changed since.</summary>
    public static void Leave(IEnumerable<BackupData> sent)
    {
        foreach (var record in sent)
            if (Find(record.key) is { Stays: false } family && BackupData.FromPreference(record.key, family.Type) == record)
                record.DeleteLocal();
    }

    /// <summary>Adds the progress of a backup. Whole numbers never get smaller. Returns false if the backup contains no progress.</summary>
    public static bool Restore(IEnumerable<BackupData> records)
    {
        bool isProgress = false;
        foreach (var record in records)
        {
            if (record.data.Length == 0 || Find(record.key) is not { } family)
                continue;
            string data = Preferences.Has(record.key) ? family.Join(BackupData.FromPreference(record.key, family.Type).data, record.data) : record.data;
            (record with { data = data, typeCode = (int)family.Type }).Apply();
            isProgress = true;
        }

        return isProgress;
    }

    private static ProgressFamily? Find(string key) => Array.Find(Families, family => FileSystemName.MatchesSimpleExpression(family.Pattern, key, ignoreCase: false));
}
