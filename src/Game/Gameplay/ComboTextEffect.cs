using Engine;

namespace LanternBeat.Gameplay;

/// <summary>The number of notes hit in a turn without a miss.</summary>
public sealed class ComboTextEffect : Component
{
    private const float Seconds = 0.7f;
    private const float PopShare = 0.2f / Seconds;

    public SceneObject container;

    /// <summary>Places for digits, from the left.</summary>
    public List<Sprite> numSprites = [];

    /// <summary>By digit.</summary>
    public List<Picture> numSpritesSource = [];

    /// <summary>Of numbers with more digits than there are places only the last are shown.</summary>
    public void ShowComboText(int notes)
    {
        for (int i = numSprites.Count - 1, rest = notes; i >= 0; i--, rest /= 10)
        {
            numSprites[i].Object.SetActive(rest > 0 || i == numSprites.Count - 1);
            numSprites[i].picture = numSpritesSource[rest % 10];
        }

        this.Tween(Seconds, Ease.Linear, static (c, t) => c.Scale(Ease.OutBack.At(Math.Min(1, t / PopShare))), static c => c.Scale(0), id: nameof(container));
    }

    protected override void OnCreate() => Scale(0);

    private void Scale(float size) => container.LocalScale = new(size, size, 1);
}
