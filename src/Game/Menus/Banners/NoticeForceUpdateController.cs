using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Sends players who have finished enough of the story to the next version of the game.</summary>
public sealed class NoticeForceUpdateController : Component
{
    /// <summary>Covers the screen and can't be closed.</summary>
    public SceneObject container;

    private static bool ShouldShow =>
        GameConfig.IS_SHOW_FORCE_UPDATE_WHEN_CLEAR_WEEK != 0 && Application.IsLink(GameConfig.NEW_VERSION_GAME_URL_FORCE_UPDATE) && AreRequiredWeeksCleared;

    private static bool AreRequiredWeeksCleared
    {
        get
        {
            var weeks = SongCatalogue.Current.Weeks;
            int needed = GameConfig.NUM_WEEK_CLEARED_WILL_SHOW_FORCE_UPDATE is >= 0 and var last ? last + 1 : weeks.Count;
            return needed > 0 && needed <= weeks.Count && weeks.Take(needed).All(static week => PlayerProgressStore.IsWeekComplete(GameMode.StoryMode, week.weekId));
        }
    }

    public void OnUpdateNow() => Application.OpenLink(GameConfig.NEW_VERSION_GAME_URL_FORCE_UPDATE);

    protected override void OnStart() => container.SetActive(ShouldShow);
}
