using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shows how many notes were hit in a turn without a miss.</summary>
[ForStages]
public sealed class ComboTextEffect : Component
{
    private const float Seconds = 1.1f;
    private const float PopShare = 0.2f / Seconds;
    private const float LeaveShare = 0.35f / Seconds;
    private const float LeaveHeight = 0.25f;   // units by which it rises while it fades

    public SceneObject container;

    /// <summary>Places for digits, from the left.</summary>
    public List<Sprite> numSprites = [];

    /// <summary>Picture of each digit.</summary>
    public List<Picture> numSpritesSource = [];

    private float firstPlace, placeWidth;

    /// <summary>Units by which the number appears above its usual place; negative for below.</summary>
    public float Offset { get; set; }

    /// <summary>Shows a number in the middle. If it has more digits than there are places, only the last digits are shown.</summary>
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

        this.Tween(Seconds, Ease.Linear, static (c, t) => c.Show(t), static c => c.Scale(0), id: nameof(container));
    }

    protected override void OnCreate()
    {
        Scale(0);
        if (numSprites.Count < 2)
            return;
        firstPlace = numSprites[0].Object.LocalPosition.X;
        placeWidth = numSprites[1].Object.LocalPosition.X - firstPlace;
    }

    /// <summary>Lets the number pop up, stay and fade, while the parameter runs from 0 to 1.</summary>
    private void Show(float t)
    {
        Scale(Ease.OutBack.At(Math.Min(1, t / PopShare)));
        float leaving = Math.Max(0, 1 - (1 - t) / LeaveShare);
        container.Alpha = 1 - leaving;
        container.LocalPosition.Y = Offset + LeaveHeight * leaving * leaving;
    }

    private void Scale(float size) => container.LocalScale = new(size, size, 1);
}
