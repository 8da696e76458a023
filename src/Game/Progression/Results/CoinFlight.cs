using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Lets earned coins fly to the player's coin counter, which counts up as they land.</summary>
public sealed class CoinFlight : Component
{
    private const int MaxSprites = 15;   // more would take longer than 2 seconds

    public CoinAnimationController coins;

    /// <summary>Where the coins start.</summary>
    public SceneObject source;

    private int sprites, left;

    private static PlayerInfoController Counters => PlayerInfoController.Instance;

    /// <summary>Keeps coins out of the counter until they have flown there. The player owns them already.</summary>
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
        sprites = Math.Min(left, MaxSprites);
        if (Counters.Seen is { } counter)
            coins.PlayAnimation(source.Position, counter.coinText.Object.Position, sprites);
        else
            Skip();
    }

    /// <summary>Called for each sprite that arrives. A sprite may stand for several coins.</summary>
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
