using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Boosts of the running play or, between plays, of the next one. They end when the play is left. Those that a mode doesn't have wait for the next play.</summary>
public static class GameSessionFlags
{
    public static bool Health { get => Has(Boosts.Health); set => Set(Boosts.Health, value); }

    public static bool SpeedDown { get => Has(Boosts.SpeedDown); set => Set(Boosts.SpeedDown, value); }

    public static bool SpeedUp { get => Has(Boosts.SpeedUp); set => Set(Boosts.SpeedUp, value); }

    public static bool GhostTap { get => Has(Boosts.GhostTap); set => Set(Boosts.GhostTap, value); }

    public static bool LuckyStar { get => Has(Boosts.LuckyStar); set => Set(Boosts.LuckyStar, value); }

    public static float GetSpeedRate() =>
        (SpeedDown ? GameConfig.BOOST_SPEED_DOWN_RATE : 1) * (SpeedUp ? GameConfig.BOOST_SPEED_UP_RATE : 1);

    public static float GetHealthRate() => Health ? GameConfig.BOOST_HEALTH_RATE : 1;

    /// <summary>Boosts that work in the current mode.</summary>
    private static Boosts Offered
    {
        get
        {
            var rules = PlaySetup.Current.PlayedRules;
            var all = rules.HasBoosts ? Boosts.Health | Boosts.SpeedDown | Boosts.SpeedUp | Boosts.GhostTap | Boosts.LuckyStar : Boosts.None;
            return all & ~(rules.HasGhostTap ? 0 : Boosts.GhostTap) & ~(rules.HasLuckyStar ? 0 : Boosts.LuckyStar);
        }
    }

    public static bool Has(Boosts boost) => (PlaySetup.Current.Boosts & Offered & boost) != 0;

    public static void Set(Boosts boost, bool on)
    {
        var setup = PlaySetup.Current;
        PlaySetup.Current = setup with { Boosts = on ? setup.Boosts | boost : setup.Boosts & ~boost };
    }

    public static void Reset() => Set(Offered, false);
}
