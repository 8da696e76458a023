/*
 * Carries a play's record to handlers and, unlike the base class, is dropped when a pass finds no
 * taker.
 */
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Reports that a play was lost.</summary>
public sealed class GameResultActivity(PlayResultRecord record) : GameActivity
{
    public PlayResultRecord Record => record;

    public override bool DropWhenUnhandled => true;

    public override IAchievementContext CreateContext() => new AchievementContext(record);
}
