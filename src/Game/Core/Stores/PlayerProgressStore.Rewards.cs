/*
 * Keeps the state of event rewards, login bonuses and ad rewards in preferences, as flags,
 * counters and dates. The values are independent of each other: storing a new date resets no
 * counter, and setting a login day marks no reward as claimed. Callers therefore have to update
 * each value that belongs to a change.
 */
using Engine;

namespace LanternBeat.Core;

// Daily bonuses, events and rewards for ads.
public static partial class PlayerProgressStore
{
    /// <summary>
    /// The key holds both ids, so the same reward id can be received once more in another event.
    /// </summary>
    public static bool IsEventRewardReceived(string eventId, string rewardId) => IsOn($"EventRewardReceived-{eventId}-{rewardId}");

    public static void SetEventRewardReceived(string eventId, string rewardId, bool received) => Set($"EventRewardReceived-{eventId}-{rewardId}", received);

    public static int GetLoginDay(string bonusId) => Preferences.GetInt($"login-day-{bonusId}");

    public static void SetLoginDay(string bonusId, int day) => Preferences.SetInt($"login-day-{bonusId}", day);

    /// <summary>
    /// Each day has its own flag: claiming day 3 of a bonus leaves day 2 as it was.
    /// </summary>
    public static bool IsLoginBonusRewardClaimed(string bonusId, int day) => IsOn($"login-bonus-claimed-reward-{bonusId}-{day}");

    public static void SetLoginBonusRewardClaimed(string bonusId, int day, bool claimed) => Set($"login-bonus-claimed-reward-{bonusId}-{day}", claimed);

    public static DateTime GetLastTimeLogin() => GetDate("last-time-login");

    public static void SetLastTimeLogin(DateTime time) => SetDate("last-time-login", time);

    public static int GetNumberAdAccumulateReward() => Preferences.GetInt("NumberAdAccumulateReward");

    /// <summary>
    /// Replaces the stored count, so to add one, read it first and pass the sum.
    /// </summary>
    public static void SetNumberAdAccumulateReward(int count) => Preferences.SetInt("NumberAdAccumulateReward", count);

    public static int GetNumberTimeReceiveAdAccumulateReward() => Preferences.GetInt("NumberTimeReceiveAdAccumulateReward");

    public static void SetNumberTimeReceiveAdAccumulateReward(int count) => Preferences.SetInt("NumberTimeReceiveAdAccumulateReward", count);

    public static DateTime GetLastTimeLoginAdAccumulate() => GetDate("LastTimeLoginAdAccumulate");

    public static void SetLastTimeLoginAdAccumulate(DateTime time) => SetDate("LastTimeLoginAdAccumulate", time);

    /// <summary>
    /// The count doesn't start again by itself on a new day; that takes a call of the setter, with
    /// the date below to compare against.
    /// </summary>
    public static int GetNumTimeGetMoreCoinByAdsInDay() => Preferences.GetInt("NumTimeGetMoreCoinByAdsInDay");

    public static void SetNumTimeGetMoreCoinByAdsInDay(int count) => Preferences.SetInt("NumTimeGetMoreCoinByAdsInDay", count);

    public static DateTime GetLastTimeGetMoreCoin() => GetDate("lastTimeGetMoreCoin");

    public static void SetLastTimeGetMoreCoin(DateTime time) => SetDate("lastTimeGetMoreCoin", time);
}
