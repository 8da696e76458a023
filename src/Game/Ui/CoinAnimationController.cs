using System.Collections;
using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Lets coins, or whatever else was won, fly one after another to where they belong.</summary>
public sealed class CoinAnimationController : Component
{
    private const float FlightSeconds = 0.5f;
    private const float Small = 0.4f;   // coins grow out of where they come from

    public SceneObject coinPrefab;

    /// <summary>Unless a call names others. What they fly to gives a start at each.</summary>
    public SceneObject? fromPosition, toPosition;

    /// <summary>Heard with every one that arrives.</summary>
    public Sound? sound;

    public SceneEvent onLand = new();

    private readonly SceneObjectPool coins = new();
    private readonly float delay = 0.1f;
    private bool isSkipped;

    public void PlayAnimation(int count) => PlayAnimation(fromPosition!.Position, toPosition!.Position, count);

    /// <param name="from">In the world, as <see cref="SceneObject.Position"/>.</param>
    /// <param name="to">Likewise.</param>
    /// <param name="count">Of the coins.</param>
    public void PlayAnimation(Vector3 from, Vector3 to, int count)
    {
        isSkipped = false;
        StartRoutine(Fly(from, to, count));
    }

    /// <summary>Lets one fly, in a bow.</summary>
    public void PlayAnimation(Vector3 from, Vector3 to)
    {
        var coin = coins.Spawn();
        if (coin is null)
            coins.AddInUse(coin = coinPrefab.Clone(Object));
        var target = Object.ToLocal(to);
        coin.Position = from;
        coin.LocalScale = new(Small, Small, 1);
        coin.ScaleTo(1, FlightSeconds / 3);
        coin.MoveXTo(target.X, FlightSeconds, Ease.InQuad);
        coin.MoveYTo(target.Y, FlightSeconds, Ease.OutQuad, () => Land(coin));
    }

    /// <summary>All arrive at once.</summary>
    public void Skip()
    {
        isSkipped = true;
        foreach (var coin in coins.inUseItems.ToArray())
            Tweens.Stop(coin, complete: true);
    }

    private IEnumerator Fly(Vector3 from, Vector3 to, int count)
    {
        for (int i = 0; i < count; i++)
        {
            if (isSkipped)
            {
                onLand.Invoke();
                continue;
            }

            PlayAnimation(from, to);
            yield return Wait.RealSeconds(delay);
        }
    }

    private void Land(SceneObject coin)
    {
        coins.Release(coin, active: false);
        toPosition?.PunchScale(0.2f, 0.2f, vibrato: 2);
        if (sound is not null)
            AudioManager2.Instance.PlaySFX(sound);
        onLand.Invoke();
    }
}
