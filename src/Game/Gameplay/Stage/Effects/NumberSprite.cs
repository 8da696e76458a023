using Engine;

namespace LanternBeat.Gameplay;

/// <summary>A number made of pictures.</summary>
[ForStages]
public sealed class NumberSprite : Component
{
    /// <summary>By digit.</summary>
    public List<Picture> numberSprites = [];

    /// <summary>From the left.</summary>
    public List<Image> numberImages = [];

    /// <summary>Numbers with more places than there are show as many nines. 0 shows nothing.</summary>
    public void SetNumber(int n)
    {
        if (numberImages.Count == 0 || numberSprites.Count == 0)
        {
            Log.Error($"NumberSprite: {(numberImages.Count == 0 ? "numberImages" : "numberSprites")} is empty");
            return;
        }

        int places = 0, divisor = 1;
        for (int rest = n; rest > 0 && places < numberImages.Count; rest /= 10)
        {
            places++;
            divisor *= 10;
        }

        n = Math.Min(n, divisor - 1);
        for (int i = 0; i < numberImages.Count; i++)
        {
            numberImages[i].Object.SetActive(i < places);
            divisor /= 10;
            if (i < places)
                numberImages[i].picture = numberSprites[n / divisor % 10];
        }
    }
}
