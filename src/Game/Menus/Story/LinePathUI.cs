using System.Numerics;
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>A path of straight lines between points. When it is drawn again, it reuses its line objects.</summary>
public sealed class LinePathUI : Component
{
    private const float Thinnest = 5;

    private readonly SceneObjectPool pool = new();
    private readonly List<Vector2> points = [];

    public Image linePrefab;
    public SceneObject container;

    /// <summary>Adds a point, in pixels from the middle of the container.</summary>
    public void AddPoint(Vector2 point) => points.Add(point);

    public void DrawLines()
    {
        for (int i = 1; i < points.Count; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            var size = Vector2.Max(new(Thinnest), Vector2.Abs(to - from));
            (pool.Spawn() ?? Add()).Placement = new()
            {
                Offset = (from + to) / 2, Width = new(LengthKind.Pixels, size.X), Height = new(LengthKind.Pixels, size.Y), IsFree = true,
            };
        }
    }

    public void DeleteAllLines()
    {
        points.Clear();
        pool.ReleaseAll();
    }

    public void SetColor(Colour colour)
    {
        foreach (var line in pool.inUseItems)
            line.Need<Image>().tint = colour;
    }

    private SceneObject Add()
    {
        var line = linePrefab.Object.Clone(container);
        pool.AddInUse(line);
        return line;
    }
}
