/*
 * Builds the unlock goals in code instead of reading them from data files. Each property passes
 * its own name, texts and one story condition to Opened, which fills in what they share. Checking
 * and collecting are inherited, so a goal is reached as soon as its single condition is met.
 */
using Engine;

namespace LanternBeat.Progression;

// Goals that announce that a week of the story has unlocked a mode. They have no rewards and aren't listed.
public sealed partial class GeneralAchievement
{
    /// <summary>
    /// The property name is also the stored id, so renaming the property would make a collected
    /// goal count as unreached.
    /// </summary>
    public static GeneralAchievement TwoDornelModeAchievement => Opened(
        nameof(TwoDornelModeAchievement), "Two Dornel mode is unlocked", "You unlock Two Dornel mode! Let's enjoy!", StoryModeWeekFilter.UnlockTwoDornelFilter);

    public static GeneralAchievement ShottingModeAchievement => Opened(
        nameof(ShottingModeAchievement), "Shooting mode is unlocked", "You unlock Shooting mode! Let's enjoy!", StoryModeWeekFilter.UnlockShottingModeFilter);

    public static GeneralAchievement PlinkrowModeAchievement => Opened(
        nameof(PlinkrowModeAchievement), "Plinkrow mode is unlocked", "You unlock Plinkrow mode! Let's enjoy!", StoryModeWeekFilter.UnlockPlinkrowModeFilter);

    public static GeneralAchievement ChallengeAchievement => Opened(
        nameof(ChallengeAchievement), "Challenge mode is unlocked", "You unlock Challenge mode! Let's enjoy!", StoryModeWeekFilter.UnlockChallengeModeFilter);

    // The misspelt name stays, because progress is stored under it.
    public static GeneralAchievement NodeUpModeAchievement => Opened(
        nameof(NodeUpModeAchievement), "Note Up mode is unlocked", "You unlock Note Up mode! Let's enjoy!", StoryModeWeekFilter.UnlockNoteUpModeFilter);

    /// <summary>
    /// Every read of a property creates a new object. They still agree on Collected, because that
    /// is looked up in the store by id.
    /// </summary>
    private static GeneralAchievement Opened(string id, string title, string content, StoryModeWeekFilter condition) => new()
    {
        id = id,
        title = title,
        content = content,
        icon = Resources.Load<Picture>("Progression/badges/unlock-mode"),
        filters = [condition],
        show = false,
    };
}
