using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>The lucky draw: a light runs around a ring of prizes until it stops at the drawn one.</summary>
public sealed class GachaPopup : Component
{
    private const float StepSeconds = 0.02f;
    private const int MinLaps = 5;
    private const float CrankSeconds = 0.6f;

    /// <summary>Seconds from the end of the run until the prize is announced.</summary>
    private const float RestSeconds = 0.2f;

    /// <summary>Seconds after which a second press skips the run. Before that, it may only be a double click.</summary>
    private const float SkipSeconds = 0.4f;

    /// <summary>Alpha of the light on its cell and on the cells behind it.</summary>
    private static readonly float[] Tail = [1, 0.8f, 0.6f, 0.4f, 0.2f];

    /// <summary>Sorted in the order in which the light runs.</summary>
    public List<GachaRewardItemUI> listRewardUI = [];
    public Text descriptionText;
    public Text numItemPerRoundText;
    public Text numPlayerItemText;
    public Image iconItemInButton;
    public Image iconItemInfo;

    /// <summary>Shown while the player can pay for a draw.</summary>
    public SceneObject buttonDrawEffect;
    public SceneObject buttonDrawImg;
    public SceneObject? crank;
    public Sound? drawSoundEff;

    private readonly GachaDraw dice = new();

    // The player owns these rewards already. They are announced when the light has stopped.
    private readonly List<ReceivedReward> won = [];
    private GachaMaster? gacha;
    private bool isDrawing;
    private float sinceDraw;
    private float stepTimer;
    private int currentIndex;
    private int targetIndex;
    private int laps;

    public void Open(GachaMaster opened)
    {
        if (gacha is null)
            Fill(opened);
        UpdateInfo();
        SetActive(true);
    }

    public void Close() => Object.Dissolve();

    /// <summary>Shows how many items the player has, and whether they are enough for a draw.</summary>
    public void UpdateInfo()
    {
        if (gacha is null || isDrawing)
            return;
        ShowItems(gacha.PlayerItems);
        buttonDrawEffect.SetActive(gacha.IsAffordable);
        buttonDrawImg.Alpha = gacha.IsAffordable ? 1 : 0.6f;
        descriptionText.Set(gacha.DescriptionByCurrentLanguage.Replace("T_T", "\n", StringComparison.Ordinal));
    }

    public void DrawGacha()
    {
        if (isDrawing)
        {
            if (sinceDraw > SkipSeconds)
                SkipAhead();
            return;
        }

        if (gacha is not { } drawn || !drawn.IsAffordable)
        {
            buttonDrawImg.ShakeHead();
            ToastManager.Instance.showToast(TextTranslator.Translate("Not enough item!!!"), mark: ToastMark.Warning);
            return;
        }

        // Paid and given in the same frame, so that both are stored or neither is. The light only shows the result.
        PlayerProgressStore.AddGachaItem(drawn.itemRequire!.id, -drawn.numItemPerRound);
        ShowItems(drawn.PlayerItems);
        var reward = dice.Draw(drawn);
        won.AddRange(RewardSystem.ins.Grant(reward));
        Run(reward);
        AnalyticsLog.ReportEvent($"Gacha:{drawn.id}:Draw", 1);
    }

    protected override void OnUpdate()
    {
        if (!isDrawing)
            return;
        sinceDraw += Time.Delta;
        for (stepTimer += Time.Delta; isDrawing && stepTimer >= StepSeconds; stepTimer -= StepSeconds)
            Step();
    }

    // If the popup is closed early, the prize is announced at once.
    protected override void OnDisable()
    {
        if (isDrawing && !Application.IsQuitting)
            SkipAhead();
    }

    private void Fill(GachaMaster opened)
    {
        gacha = opened;
        for (int i = 0; i < listRewardUI.Count; i++)
            listRewardUI[i].SetInfo(opened.listRewards[i % opened.listRewards.Count]);
        iconItemInButton.picture = iconItemInfo.picture = opened.itemRequire?.icon;
        numItemPerRoundText.Set($"x{opened.numItemPerRound}");
    }

    private void ShowItems(int count) => numPlayerItemText.Set($"{count}");

    private void Run(RewardData reward)
    {
        int[] places = [.. Enumerable.Range(0, listRewardUI.Count).Where(i => listRewardUI[i].rewardId == reward.id)];
        targetIndex = places.Length > 0 ? Dice.Pick(places) : currentIndex;
        (laps, stepTimer, sinceDraw, isDrawing) = (0, 0, 0, true);
        if (crank is not null)
        {
            crank.LocalRotation.Z = 0;
            crank.TurnTo(-360, CrankSeconds, Ease.InOutQuad);
        }

        if (drawSoundEff is not null)
            AudioManager2.Instance.PlaySFX(drawSoundEff);
    }

    private void Step()
    {
        currentIndex++;
        if (currentIndex == listRewardUI.Count)
            (currentIndex, laps) = (0, laps + 1);
        Shine(Tail);
        if (laps >= MinLaps && currentIndex == targetIndex)
            Rest();
    }

    private void SkipAhead()
    {
        currentIndex = targetIndex;
        Rest();
    }

    private void Rest()
    {
        Shine(Tail.AsSpan(0, 1));
        isDrawing = false;
        RewardSystem.ins.Announce([.. won], RestSeconds);
        won.Clear();
        UpdateInfo();
    }

    /// <summary>Lights the current cell and those behind it. All others are dark.</summary>
    private void Shine(ReadOnlySpan<float> alphas)
    {
        for (int i = 0; i < listRewardUI.Count; i++)
        {
            int behind = (currentIndex - i + listRewardUI.Count) % listRewardUI.Count;
            listRewardUI[i].selected.Alpha = behind < alphas.Length ? alphas[behind] : 0;
        }
    }
}
