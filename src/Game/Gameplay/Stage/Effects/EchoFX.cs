using System.Numerics;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Leaves a trail of fading copies behind a sprite.</summary>
[ForStages]
public sealed class EchoFX : Component
{
    private const float Unset = -1;
    private const int MaxEchoes = 100;

    /// <summary>Seconds between two copies.</summary>
    public float timeBtwSpawns;

    /// <summary>Seconds until a copy has faded.</summary>
    public float timeExist;

    public Colour colorChange = Colour.White;

    /// <summary>Tint of the copies; null for that of the sprite.</summary>
    public Material? material;

    /// <summary>Sprite that is copied.</summary>
    public Sprite? subject;

    /// <summary>Scale to which copies grow; -1 keeps their scale.</summary>
    public float scaleTarget = Unset;

    /// <summary>Seconds for growing; -1 takes <see cref="timeExist"/>.</summary>
    public float timeScale = Unset;

    /// <summary>Seconds for moving; -1 takes <see cref="timeExist"/>.</summary>
    public float timeMove = Unset;
    public Vector2 relativePositionTarget;

    private readonly SceneObjectPool echoPool = new();
    private float spawnTimer;

    protected override void OnUpdate()
    {
        spawnTimer += Time.Delta;
        if (spawnTimer <= Math.Max(timeBtwSpawns, timeExist / MaxEchoes) || subject.Alive() is not { } followed)
            return;
        spawnTimer = 0;
        SpawnEcho(followed);
    }

    private void SpawnEcho(Sprite followed)
    {
        var source = followed.Object;
        var echo = echoPool.Spawn() ?? MakeFirst(followed);
        echo.LocalScale = source.LocalScale;
        echo.LocalRotation = source.LocalRotation;
        echo.LocalPosition = source.LocalPosition;
        var look = echo.Need<Sprite>();
        (look.picture, look.tint, look.order) = (followed.picture, colorChange, followed.order - 1);
        echo.Tint = material?.Tint ?? source.Tint;

        echo.MoveTo(new Vector2(source.LocalPosition.X, source.LocalPosition.Y) + relativePositionTarget, timeMove == Unset ? timeExist : timeMove);
        if (scaleTarget != Unset)
            echo.ScaleTo(scaleTarget, timeScale == Unset ? timeExist : timeScale);
        look.FadeTo(0, timeExist, then: () => echoPool.Release(echo, active: false));
    }

    private SceneObject MakeFirst(Sprite followed)
    {
        var echo = followed.Object.Clone(followed.Object.Parent);
        var own = new List<EchoFX>();
        echo.GetAllBelow(own);
        own.ForEach(static e => e.Object.Remove(e));   // otherwise copies would leave copies too
        echoPool.AddInUse(echo);
        return echo;
    }
}
