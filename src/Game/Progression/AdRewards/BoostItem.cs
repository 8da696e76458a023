using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>Offers a boost for the next play, in exchange for a rewarded ad.</summary>
public sealed class BoostItem : Component
{
    public Boosts boostType;

    /// <summary>Shown while the player has the boost, and while it is offered.</summary>
    public SceneObject gInUse;
    public SceneObject gOffer;

    /// <summary>The rate of the boost. Boosts without a rate leave it as it is.</summary>
    public Text txtInfo;

    /// <summary>The same in the colours of a boost that the player has.</summary>
    public Text? txtInfoInUse;

    /// <summary>Invoked when the player has got the boost.</summary>
    public SceneEvent onTaken = new();

    private float Rate => boostType switch
    {
        Boosts.Health => GameConfig.BOOST_HEALTH_RATE,
        Boosts.SpeedDown => GameConfig.BOOST_SPEED_DOWN_RATE,
        Boosts.SpeedUp => GameConfig.BOOST_SPEED_UP_RATE,
        _ => 0,
    };

    /// <summary>Whether the mode of the next play has a use for it.</summary>
    public bool IsAvailable => boostType switch
    {
        Boosts.LuckyStar => LevelController.ins.HasLuckyStarBoostItem(),
        Boosts.GhostTap => PlaySetup.Current.PlayedRules.HasGhostTap,
        _ => true,
    };

    public void OnBtnClick()
    {
        if (!GameSessionFlags.Has(boostType))
            RewardFilm.Watch(Activate, ShowState);
    }

    protected override void OnStart()
    {
        if (Rate <= 0)
            return;
        txtInfo.Set($"x{Rate:0.##}");
        txtInfoInUse?.Set($"x{Rate:0.##}");
    }

    protected override void OnEnable() => ShowState();

    private void Activate()
    {
        GameSessionFlags.Set(boostType, true);
        ShowState();
        AnalyticsLog.ReportEvent($"BoostItem:{boostType}:{LevelController.ins.GetSong(PlaySetup.Current).id}");
        onTaken.Invoke();
    }

    private void ShowState()
    {
        gInUse.SetActive(GameSessionFlags.Has(boostType));
        gOffer.SetActive(!GameSessionFlags.Has(boostType));
    }
}
