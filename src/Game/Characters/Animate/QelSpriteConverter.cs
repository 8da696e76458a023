using System.Collections;
using System.Drawing;
using Engine;

namespace LanternBeat.Characters.Animate;

/// <summary>Shows the pictures on a sprite sheet one after another, so that its author sees them in a scene.</summary>
public sealed class QelSpriteConverter : Component
{
    public Sprite spriteRenderer;
    public Picture texture;

    /// <summary>The list that belongs to the sheet, with the positions of its pictures.</summary>
    public TextAsset textAsset;

    /// <summary>Seconds for each picture.</summary>
    public float animTime = 0.1f;

    /// <summary>The pictures on the sheet. Those at the same position are the same one.</summary>
    public List<Picture> sprites = [];

    public static List<Picture> Convert(Picture sheet, TextAsset list)
    {
        var size = new Size((int)sheet.Size.X, (int)sheet.Size.Y);
        return [.. from sprite in SheetSprite.Read(list.Text, list.Name, size).DistinctBy(static s => s.Area.Location)
                   let area = sprite.Area
                   select sheet.Cut(new(new(area.Left, size.Height - area.Bottom), new(area.Right, size.Height - area.Top)))];
    }

    protected override void OnStart() => StartRoutine(Play());

    private IEnumerator Play()
    {
        sprites = Convert(texture, textAsset);
        yield return Scenes.Complete(Object);
        spriteRenderer.pivot = new(0.5f, 0);
        foreach (var sprite in sprites)
        {
            spriteRenderer.picture = sprite;
            yield return Wait.Seconds(animTime);
        }
    }
}
