using Engine;

namespace LanternBeat.Gameplay;

/// <summary>The number of notes hit in a turn without a miss.</summary>
[ForStages]
public sealed class ComboTextEffect : Component
{
    private const float Seconds = 0.7f;
    private const float PopShare = 0.2f / Seconds;

    public SceneObject container;

    /// <summary>Places for digits, from the left.</summary>
    public List<Sprite> numSprites = [];

    /// <summary>By digit.</summary>
    public List<Picture> numSpritesSource = [];

    private float firstPlace, placeWidth;

    /// <summary>In the middle. Of numbers with more digits than there are places only the last are shown.</summary>
    public void ShowComboText(int notes)
    {
        int free = numSprites.Count - 1;
        for (int rest = notes / 10; rest > 0 && free > 0; rest /= 10)
            free--;
        for (int i = numSprites.Count - 1, rest = notes; i >= 0; i--, rest /= 10)
        {
            numSprites[i].Object.SetActive(i >= free);
            numSprites[i].Object.LocalPosition.X = firstPlace + (i - free / 2f) * placeWidth;
            numSprites[i].picture = numSpritesSource[rest % 10];
        }

        this.Tween(Seconds, Ease.Linear, static (c, t) => c.Scale(Ease.OutBack.At(Math.Min(1, t / PopShare))), static c => c.Scale(0), id: nameof(container));
    }

    protected override void OnCreate()
    {
        Scale(0);
        if (numSprites.Count < 2)
            return;
        firstPlace = numSprites[0].Object.LocalPosition.X;
        placeWidth = numSprites[1].Object.LocalPosition.X - firstPlace;
    }

    private void Scale(float size) => container.LocalScale = new(size, size, 1);
}
