using System.Collections;
using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Makes coins or other rewards fly one after another to where they are counted.</summary>
public sealed class CoinAnimationController : Component
{
    private const float FlightSeconds = 0.5f;
    private const float Small = 0.4f;   // scale at which a coin starts

    public SceneObject coinPrefab;

    /// <summary>Used unless a call passes other positions. The target pulses with every arrival.</summary>
    public SceneObject? fromPosition, toPosition;

    /// <summary>Played with every arrival.</summary>
    public Sound? sound;

    public SceneEvent onLand = new();

    private readonly SceneObjectPool coins = new();
    private readonly float delay = 0.1f;
    private bool isSkipped;

    public void PlayAnimation(int count) => PlayAnimation(fromPosition!.Position, toPosition!.Position, count);

    /// <summary>Makes several coins fly from one world position to another.</summary>
    public void PlayAnimation(Vector3 from, Vector3 to, int count)
    {
        isSkipped = false;
        StartRoutine(Fly(from, to, count));
    }

    /// <summary>Makes a single coin fly in a curve.</summary>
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

    /// <summary>Makes all coins arrive at once.</summary>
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
