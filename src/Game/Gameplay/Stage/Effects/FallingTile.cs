using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Fills an area with copies of the sprite on the same object, and lets them fall like rain.</summary>
[ForStages]
public sealed class FallingTile : Component
{
    private const int MaxTiles = 1000;

    /// <summary>Size of the area around the object, in units.</summary>
    public Vector2 area;

    /// <summary>Units per second.</summary>
    public Vector2 speed;

    private Vector2 tile;
    private Vector2 way;
    private SceneObject tiles;

    protected override void OnStart()
    {
        var sprite = Object.Need<Sprite>();
        tile = sprite.Size;
        sprite.visible = false;
        var count = area / tile + new Vector2(2);
        if (!(count.X * count.Y <= MaxTiles))   // also true for a picture without size
        {
            Log.Error($"{this}: an area of {area} needs more than {MaxTiles} tiles of {tile}");
            Enabled = false;
            return;
        }

        Object.Add<ClipArea>(c => c.size = area);
        tiles = new("Tiles", Object);
        for (int column = 0; column <= (int)MathF.Ceiling(area.X / tile.X); column++)
            for (int row = 0; row <= (int)MathF.Ceiling(area.Y / tile.Y); row++)
                Repeat(sprite, new Vector2(column, row) * tile - area / 2);
    }

    protected override void OnUpdate()
    {
        way += speed * Time.Delta;
        way = new(Wrap(way.X, tile.X), Wrap(way.Y, tile.Y));
        tiles.LocalPosition = new(way, 0);
    }

    /// <summary>Wraps an offset into the tile before the area. Since all tiles look the same, the jump isn't visible.</summary>
    private static float Wrap(float place, float length) => place - MathF.Floor(place / length) * length - length;

    private void Repeat(Sprite look, Vector2 place) =>
        new SceneObject("Tile", tiles) { LocalPosition = new(place, 0) }.Add<Sprite>(s => (s.picture, s.pivot, s.order) = (look.picture, Vector2.Zero, look.order));
}
