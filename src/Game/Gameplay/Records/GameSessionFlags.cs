using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Boosts of the running play or, between plays, of the next one. They end when the play is left. In modes without boosts they don't work, and wait for the next play.</summary>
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

    public static bool Has(Boosts boost) => PlaySetup.Current.Rules.HasBoosts && (PlaySetup.Current.Boosts & boost) != 0;

    public static void Set(Boosts boost, bool on)
    {
        var setup = PlaySetup.Current;
        PlaySetup.Current = setup with { Boosts = on ? setup.Boosts | boost : setup.Boosts & ~boost };
    }

    public static void Reset()
    {
        if (PlaySetup.Current.Rules.HasBoosts)
            Set((Boosts)~0, false);
    }
}
