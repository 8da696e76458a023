/*
 * Offers test commands that change progress, the running play or the debug clock, or write
 * information to the log. DebugConsole.TurnOn calls Register, which hands each key, label and
 * handler name to DebugCommands; lines typed into the console then go through DebugCommands.Run.
 * The two week commands share OpenWeeks, and DebugUnlockAllCharacter handles its kinds with one
 * lookup and one loop.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Tools;

/// <summary>The commands that testers can type into the <see cref="DebugConsole"/>.</summary>
public static class DebugList
{
    /// <summary>
    /// Read with the invariant culture, so the day comes before the month on every device. Two
    /// digits are needed for each part except the year, which needs four: 01/02/2026 09:00:00 is
    /// the first of February, while 1/2/2026 9:00:00 is refused.
    /// </summary>
    private const string TimeFormat = "dd/MM/yyyy HH:mm:ss";

    /// <summary>
    /// Each handler is given as a name together with this type. Using nameof keeps the names in
    /// step when a method is renamed, and makes the compiler report one that was removed.
    /// </summary>
    public static void Register()
    {
        (string Key, string Label, string Handler)[] commands =
        [
            ("kc", "Not die", nameof(NotDie)),
            ("uw", "Unlock Story Mode", nameof(UnlockStoryModeWeek)),
            ("un", "Unlock Note Up Mode", nameof(UnlockNoteUpModeWeek)),
            ("us", "Unlock all songs", nameof(UnlockAllSongs)),
            ("sc", "Swap Character", nameof(SwapCharacter)),
            ("uac", "Unlock all Challenge", nameof(UnlockAllChallenge)),
            ("dst", "Debug Skip Time", nameof(DebugSkipTime)),
            ("dct", "Debug Change Time", nameof(DebugChangeTime)),
            ("drt", "Debug Reset Time", nameof(DebugResetTime)),
            ("dsc", "Debug Set Player Coin", nameof(DebugSetPlayerCoin)),
            ("dgpp", "Debug Get PrefStore", nameof(DebugGetPrefStoreInfo)),
            ("duac", "Debug Unlock All Character", nameof(DebugUnlockAllCharacter)),
            ("dgvi", "Debug Log Volume Info", nameof(DebugLogVolumeInfo)),
            ("help", "Prints all commands", nameof(PrintCommands)),
            ("sysinfo", "Prints system information", nameof(PrintSystem)),
        ];
        foreach (var (key, label, handler) in commands)
            DebugCommands.Register(key, label, handler, typeof(DebugList));
    }

    /// <param name="on">Below 0 the player can die again.</param>
    public static void NotDie(int on) => GameController.notDie = on >= 0;

    /// <summary>
    /// Sets the current week in the profile and also marks the single weeks through OpenWeeks,
    /// because the two are stored separately.
    /// </summary>
    public static void UnlockStoryModeWeek(int last)
    {
        DataStores.Instance.ProfileStore.SetCurrentWeekUnlock(last);
        OpenWeeks(GameMode.StoryMode, last);
    }

    public static void UnlockNoteUpModeWeek(int last)
    {
        DataStores.Instance.ProfileStore.SetCurrentWeekUnlockNoteUp(last);
        OpenWeeks(GameMode.StoryModeNoteUp, last);
    }

    /// <summary>Unlocks the songs of Free Play.</summary>
    public static void UnlockAllSongs()
    {
        // Marks songs for GameMode.FreePlay only; the marks of other modes are not touched here.
        foreach (var song in SongCatalogue.Current.Songs)
            PlayerProgressStore.SetSongUnlock(GameMode.FreePlay, song.id, 1);
    }

    public static void SwapCharacter()
    {
        // Replaces the setup with a copy in which only IsSwapped is reversed, so a second call
        // restores the first state. This happens even when no play is running.
        PlaySetup.Current = PlaySetup.Current with { IsSwapped = !PlaySetup.Current.IsSwapped };
        // The running map has to be told separately, and is skipped if there is no play or no map.
        GameController.THIS?.mapData?.SwapCharacter();
    }

    public static void UnlockAllChallenge() => DataStores.Instance.ChallengeStore.UnlockAllChallenges();

    /// <summary>Jumps forward in the running song.</summary>
    public static void DebugSkipTime(int seconds) => GameController.THIS?.DebugSkipTime(seconds);

    /// <param name="time">Such as 24/12/2026 18:00:00.</param>
    public static void DebugChangeTime(string time)
    {
        // Text that doesn't fit the format leaves the debug time as it was and logs an error.
        if (DateTime.TryParseExact(time, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var wanted))
            TimeUtil.SetDebugTime(wanted);
        else
            Log.Error($"'{time}' is no time such as 24/12/2026 18:00:00.");
    }

    public static void DebugResetTime() => TimeUtil.ClearDebugTimeOffset();

    /// <summary>
    /// Reaches the wanted balance by adding the difference: with 300 coins and 100 wanted, it adds
    /// -200.
    /// </summary>
    public static void DebugSetPlayerCoin(int coins) => PlayerProgressStore.AddCoin(coins - PlayerProgressStore.GetCoin());

    /// <summary>
    /// Reads the same key as each of the three types, so the tester needn't know which one it was
    /// saved with.
    /// </summary>
    public static void DebugGetPrefStoreInfo(string key)
    {
        Log.Info($"(int){key}={Preferences.GetInt(key)}");
        // The invariant culture keeps a point as the decimal sign, whatever the language of the
        // device.
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"(float){key}={Preferences.GetFloat(key)}"));
        Log.Info($"(string){key}={Preferences.GetString(key)}");
    }

    /// <param name="kind">From 0 to 9: players, companions, opponents, notes, stages, songs, health bars, touch effects, combo texts, countdowns.</param>
    public static void DebugUnlockAllCharacter(int kind)
    {
        var singers = SelectedCharacterResource.Instance;
        // The query runs only when the loop below reads it, so kinds other than 4 and 5 don't go
        // through the songs. Those two share the same ids and differ only in their prefix.
        var songs = SongCatalogue.Current.Songs.Select(static song => song.id);
        (string Prefix, IEnumerable<string> Ids, string Done)? found = kind switch
        {
            0 => ("", IdsOf(singers.players), "player characters"),
            1 => ("GF-", IdsOf(singers.companions), "companion characters"),
            2 => ("OP-", IdsOf(singers.opponents), "OP character"),
            3 => ("NOTE-", SelectedNoteResource.Instance.Ids, "note theme"),
            4 => ("MAP-", songs, "custom map"),
            5 => ("SONG-", songs, "custom song"),
            6 => ("healthbar-", SelectedHealthBarResource.Instance.Ids, "health bar"),
            7 => ("toucheffect-", SelectedTouchEffectResource.Instance.Ids, "touch effect"),
            8 => ("combotext-", SelectedComboTextResource.Instance.Ids, "combotext"),
            9 => ("countdown-", SelectedCountDownStartGameResource.Instance.Ids, "count down start game"),
            _ => null,
        };
        // A kind outside 0 to 9 unlocks nothing and logs nothing.
        if (found is not { } wares)
            return;
        // The prefix tells the kinds apart in the store: for kind 4 each song id is unlocked with
        // MAP-, for kind 5 with SONG-. Player characters have an empty prefix.
        foreach (string id in wares.Ids)
            PlayerProgressStore.SetCharacterUnlock(wares.Prefix, id, 1);
        Log.Info("Unlock all " + wares.Done);
    }

    public static void DebugLogVolumeInfo() => Log.Info(string.Create(CultureInfo.InvariantCulture, $"gameVolume = {Settings.CurrentVolume}"));

    public static void PrintCommands()
    {
        foreach (var command in DebugCommands.All)
            Log.Info($"{command.Key}: {command.Label}");
    }

    public static void PrintSystem() => Log.Info(
        $"{Application.ProductName} {Application.Version} on {RuntimeInformation.OSDescription} ({Application.DeviceModel}), {Environment.ProcessorCount} processors, {Screen.RefreshRate} Hz");

    /// <summary>
    /// A missing collection or a missing list counts as empty, so the caller's loop needs no null
    /// check.
    /// </summary>
    private static IEnumerable<string> IdsOf(CharacterResourceCollection? singers) => (singers?.characterResources ?? []).Select(static singer => singer.Id);

    /// <summary>
    /// Marks the weeks from 0 to last as complete and unlocked in one mode. With last = 2 these are
    /// weeks 0, 1 and 2; a negative last marks none. It only sets marks, so a smaller number later
    /// doesn't remove those of higher weeks.
    /// </summary>
    private static void OpenWeeks(GameMode mode, int last)
    {
        // Several songs can share a week. DistinctBy keeps the first of each, and its weekId
        // stands for the whole week. Songs with a negative week are left out.
        foreach (var week in SongCatalogue.Current.Songs.Where(song => song.week >= 0 && song.week <= last).DistinctBy(static song => song.week))
        {
            PlayerProgressStore.SetWeekComplete(mode, week.weekId, 1);
            PlayerProgressStore.SetWeekUnlock(mode, week.weekId, 1);
        }
    }
}
