using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Lets coins that were earned fly into the player's counter, which counts them as they land.</summary>
public sealed class CoinFlight : Component
{
    private const int Most = 15;   // sprites: more would take longer than 2 s

    public CoinAnimationController coins;

    /// <summary>Where they come from.</summary>
    public SceneObject source;

    private int sprites, left;

    private static PlayerInfoController Counters => PlayerInfoController.Instance;

    /// <summary>They are stored, but not seen yet.</summary>
    public void Hold(int count)
    {
        left += count;
        Counters.OnTheWay += count;
        Counters.UpdatePlayerCoin();
    }

    public void Fly()
    {
        if (left <= 0)
            return;
        sprites = Math.Min(left, Most);
        if (Counters.Seen is { } counter)
            coins.PlayAnimation(source.Position, counter.coinText.Object.Position, sprites);
        else
            Skip();
    }

    /// <summary>Called with each that arrives. A sprite may stand for several coins.</summary>
    public void Land()
    {
        if (sprites <= 0)
            return;
        Tell(left / sprites--);
    }

    public void Skip()
    {
        coins.Skip();
        sprites = 0;
        Tell(left);
    }

    protected override void OnDisable()
    {
        if (!Application.IsQuitting)
            Counters.OnTheWay -= left;
        left = 0;
    }

    private void Tell(int landed)
    {
        left -= landed;
        Counters.OnTheWay -= landed;
        Counters.UpdatePlayerCoin();
    }
}
