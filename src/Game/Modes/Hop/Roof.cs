using System.Numerics;
using Engine;

namespace Plinkrow;

/// <summary>Place of a singer on a roof. In landscape it is below the panels, also if the window gets another shape during the song.</summary>
public sealed class Roof : Component
{
    public Vector2 at, wideAt;
    public float wideScale = 1;

    protected override void OnStart() => Place();

    protected override void OnUpdate() => Place();

    private void Place() =>
        (Object.LocalPosition, Object.LocalScale) = Screen.IsLandscape ? (new Vector3(wideAt, 0), new Vector3(wideScale)) : (new(at, 0), Vector3.One);
}
