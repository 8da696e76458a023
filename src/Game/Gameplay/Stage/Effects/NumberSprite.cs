using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shows a number with a picture for each digit.</summary>
[ForStages]
public sealed class NumberSprite : Component
{
    /// <summary>Picture of each digit.</summary>
    public List<Picture> numberSprites = [];

    /// <summary>Places for digits, from the left.</summary>
    public List<Image> numberImages = [];

    /// <summary>Shows a number. 0 shows nothing. If there are too few places, all of them show 9.</summary>
    public void SetNumber(int n)
    {
        if (numberImages.Count == 0 || numberSprites.Count == 0)
        {
            Log.Error($"NumberSprite: {(numberImages.Count == 0 ? "numberImages" : "numberSprites")} is empty");
            return;
        }

        int places = 0;
        long divisor = 1;
        for (int rest = n; rest > 0 && places < numberImages.Count; rest /= 10)
        {
            places++;
            divisor *= 10;
        }

        n = (int)Math.Min(n, divisor - 1);
        for (int i = 0; i < numberImages.Count; i++)
        {
            numberImages[i].Object.SetActive(i < places);
            divisor /= 10;
            if (i < places)
                numberImages[i].picture = numberSprites[(int)(n / divisor % 10)];
        }
    }
}
