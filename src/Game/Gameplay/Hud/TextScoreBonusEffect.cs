using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>The word, the combo and the timing that pop up at a hit. It moves without tweens, so that hits allocate nothing.</summary>
[ForStages]
public sealed class TextScoreBonusEffect : PoolItemComponent
{
    private const int MinPlaces = 3;
    private const int PreviewOrder = 200;
    private const float Life = 1;
    private const float FadeSeconds = 0.5f;
    private const float OvertakenSeconds = 0.12f;
    private const float PopSeconds = 0.12f;
    private const float PopSize = 1.25f;
    private const float TimingSize = 0.5f;

    // Word and combo rise to the first height and sink to the second, in units. The seconds are for the way up.
    private const float Height = 0.3f;
    private const float LastHeight = 0.2f;
    private const float WordSeconds = 0.5f;
    private const float DigitSeconds = 0.2f;

    // Colours of the small text if there is no container.
    public Colour colorEffectBad = Colour.White, colorEffectCool = Colour.White, colorEffectGood = Colour.White, colorEffectPerfect = Colour.White;

    public SceneObject? gTextBad, gTextCool, gTextGood, gTextPerfect;

    /// <summary>Parent of the word and the combo. Without it the small text shows the combo instead of the timing.</summary>
    public SceneObject? container;

    public SceneObject? ratingContainer, comboContainer;

    /// <summary>Timing of the hit in milliseconds.</summary>
    public Text? mainText;

    /// <summary>Places for digits, from the left.</summary>
    public List<Sprite> numSprites = [];

    /// <summary>Picture of each digit.</summary>
    public List<Picture> numSpritesSource = [];

    /// <summary>Effects with the same id share a pool.</summary>
    public string id = "default-id";

    private float age = Life;
    private SceneObject? word;
    private float wordRest;
    private float comboRest;
    private float firstPlace;
    private float placeWidth;

    /// <param name="grade">Selects the word.</param>
    /// <param name="combo">0 shows no combo.</param>
    /// <param name="milliseconds">How late the hit was; null shows no timing.</param>
    /// <param name="order">Drawing order; newer effects must lie above older ones.</param>
    public void PlayEffectByState(TouchGrade grade, int combo, float? milliseconds, int order)
    {
        OvertakeOthers();
        age = 0;
        if (container is null)
            ShowPlain(grade, combo);
        else
            ShowWhole(grade, combo, milliseconds, order);
        Move();
    }

    /// <summary>Fades out quickly, for example because the combo was broken.</summary>
    public void Leave() => age = Math.Max(age, Life - OvertakenSeconds);

    /// <summary>Shows a still example, for screens where it can be chosen.</summary>
    public void Preview()
    {
        container?.SetActive(true);
        ShowWord(gTextPerfect, PreviewOrder);
        for (int i = 0; i < numSprites.Count; i++)
            ShowDigit(i, i, PreviewOrder);
    }

    protected override void OnCreate()
    {
        comboRest = comboContainer?.LocalPosition.Y ?? 0;
        if (numSprites.Count < 2)
            return;
        firstPlace = numSprites[0].Object.LocalPosition.X;
        placeWidth = numSprites[1].Object.LocalPosition.X - firstPlace;
    }

    protected override void OnUpdate()
    {
        if (age >= Life)
            return;
        age += Time.Delta;
        if (age < Life)
            Move();
        else
            pool?.Release(Object, active: false);
    }

    private static float Rise(float seconds, float upSeconds) => seconds < FadeSeconds
        ? Height * Ease.OutQuad.At(Math.Min(1, seconds / upSeconds))
        : float.Lerp(Height, LastHeight, Ease.OutQuad.At(Math.Min(1, (seconds - FadeSeconds) / Height)));

    /// <summary>Fades out older effects at the same place, so that the last hit can be read.</summary>
    private void OvertakeOthers()
    {
        for (int i = 0; i < pool?.inUseItems.Count; i++)
            if (pool.inUseItems[i].Get<TextScoreBonusEffect>() is { } other && other != this && other.Object.LocalPosition == Object.LocalPosition)
                other.Leave();
    }

    private void ShowWhole(TouchGrade grade, int combo, float? milliseconds, int order)
    {
        container!.SetActive(true);
        ratingContainer?.SetActive(Settings.IsShowRatingStatus);
        comboContainer?.SetActive(Settings.IsShowComboStatus);
        ShowWord(WordOf(grade).Word, order);
        ShowCombo(combo, order);
        if (mainText is null)
            return;
        mainText.Object.SetActive(Settings.IsShowHUD && milliseconds is not null);
        mainText.Set($"{MathF.Round(milliseconds ?? 0) + 0:0}ms");   // the sum turns -0 into 0
        mainText.Object.LocalScale = new(TimingSize, TimingSize, 1);
    }

    private void ShowPlain(TouchGrade grade, int combo)
    {
        var (found, colour) = WordOf(grade);
        ShowWord(found, 0);
        if (mainText is null)
            return;
        mainText.Set($"x{combo}");
        mainText.tint = colour;
    }

    private (SceneObject? Word, Colour Colour) WordOf(TouchGrade grade) => grade switch
    {
        TouchGrade.PERFECT => (gTextPerfect, colorEffectPerfect),
        TouchGrade.GOOD => (gTextGood, colorEffectGood),
        TouchGrade.COOL => (gTextCool, colorEffectCool),
        _ => (gTextBad, colorEffectBad),
    };

    private void ShowWord(SceneObject? shown, int order)
    {
        if (word is not null)
            word.LocalPosition.Y = wordRest;
        gTextBad?.SetActive(shown == gTextBad);
        gTextCool?.SetActive(shown == gTextCool);
        gTextGood?.SetActive(shown == gTextGood);
        gTextPerfect?.SetActive(shown == gTextPerfect);
        word = shown;
        if (shown is null)
            return;
        wordRest = shown.LocalPosition.Y;
        shown.Order = order;
    }

    /// <summary>Shows small numbers with leading zeros, and adds places for large ones.</summary>
    private void ShowCombo(int combo, int order)
    {
        int places = MinPlaces;
        for (int rest = combo / 1000; rest > 0; rest /= 10)
            places++;
        while (numSprites.Count > 0 && numSprites.Count < places)
            numSprites.Add(numSprites[^1].Object.Clone(numSprites[^1].Object.Parent).Need<Sprite>());

        for (int i = numSprites.Count - 1, rest = combo; i >= 0; i--)
        {
            bool isUsed = combo > 0 && i < places;
            numSprites[i].Object.SetActive(isUsed);
            if (!isUsed)
                continue;
            ShowDigit(i, rest % 10, order);
            numSprites[i].Object.LocalPosition.X = firstPlace + (i - (places - MinPlaces) / 2f) * placeWidth;
            rest /= 10;
        }
    }

    private void ShowDigit(int place, int digit, int order)
    {
        numSprites[place].Object.SetActive(true);
        if (digit < numSpritesSource.Count)
            numSprites[place].picture = numSpritesSource[digit];
        numSprites[place].Object.Order = order;
    }

    /// <summary>Updates place, size and alpha for the current age.</summary>
    private void Move()
    {
        float alpha = Math.Min(1, (Life - age) / FadeSeconds);
        float size = float.Lerp(PopSize, 1, Math.Min(1, age / PopSeconds));
        if (word is not null)
        {
            word.LocalPosition.Y = wordRest + Rise(age, WordSeconds);
            word.LocalScale = new(size, size, 1);
        }

        if (comboContainer is not null)
            comboContainer.LocalPosition.Y = comboRest + Rise(age, DigitSeconds);
        (container ?? Object).Alpha = alpha;
    }
}
