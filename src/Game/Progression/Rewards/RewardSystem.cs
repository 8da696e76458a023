using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Gives rewards to the player. They are stored at once, but announced one after another, and never over a play.</summary>
public sealed class RewardSystem : Singleton<RewardSystem>
{
    /// <summary>Coins that replace an unlock if the player owns everything of its kind.</summary>
    public const int ConsolationCoins = 50;

    /// <summary>Seconds to wait for a download before a loading screen appears. Mostly there is nothing to download.</summary>
    private const float DownloadPatience = 0.3f;

    /// <summary>Longest time under the loading screen, in seconds. What arrives later is there for later rewards.</summary>
    private const float LongestCover = 4;

    private readonly List<ReceivedReward> receivedRewards = [];
    private RewardReceivedPopup? rewardReceivedPopup;
    private Routine? download;
    private bool resourcesChecked;
    private float untilShown;

    public static RewardSystem ins => Instance;

    /// <summary>Whether a reward is shown. It lies over everything else until the player closes it.</summary>
    public bool IsTelling => rewardReceivedPopup.Alive()?.IsShown == true;

    /// <summary>Whether a reward is shown or about to be.</summary>
    public bool IsAnnouncing => receivedRewards.Count > 0 || IsTelling;

    /// <summary>Coins that the player owns, but hasn't been told about yet.</summary>
    public int CoinsToTell => receivedRewards.Sum(static r => r.Coins) + (rewardReceivedPopup.Alive()?.CoinsToFly ?? 0);

    /// <summary>Gives rewards and announces them.</summary>
    /// <param name="rewards">In the order in which they are announced.</param>
    /// <param name="delay">Seconds until the first one is announced.</param>
    /// <param name="reason">What they are given for, if the screen no longer shows it when they are announced.</param>
    public void HandleReceivedRewards(IEnumerable<IReward> rewards, float delay = 0, string reason = "") =>
        Announce([.. rewards.SelectMany(Grant).Select(r => r with { Reason = reason })], delay);

    public void HandleReceivedReward(IReward reward) => Announce(Grant(reward));

    public void ClaimReward(RewardData reward) => HandleReceivedReward(reward);

    /// <summary>
    /// Gives a reward without announcing it. Callers that show an animation first pass the result to <see cref="Announce"/> afterwards.
    /// </summary>
    public List<ReceivedReward> Grant(IReward reward)
    {
        switch (KindOf(reward))
        {
            case RewardType.GET_COIN:
                PlayerProgressStore.AddCoin(reward.Num);
                return [TellCoins(reward.Num)];
            case RewardType.GET_ITEM:
                PlayerProgressStore.AddGachaItem(reward.SpecialRewardId.Length > 0 ? reward.SpecialRewardId : reward.Id, reward.Num);
                string count = RewardLook.Describe(RewardType.GET_ITEM, reward.Num);
                return [new(RewardType.GET_ITEM, reward.Icon, amountText: count, description: reward.Description == count ? "" : reward.Description)];
            case { } kind when Prize.AllOf(kind) is { } all:
                return Unlock(reward, [.. all]);
            default:
                return [];
        }
    }

    /// <summary>Queues rewards to be shown. Coins are added up, so that the player doesn't have to close a popup for each goal.</summary>
    public void Announce(IReadOnlyCollection<ReceivedReward> received, float delay = 0)
    {
        if (received.Count == 0)
            return;
        if (receivedRewards.Count == 0)
            untilShown = delay;
        foreach (var reward in received)
        {
            int same = reward.Coins == 0 ? -1 : receivedRewards.FindIndex(r => r.Coins > 0 && r.description == reward.description);
            if (same >= 0)
                receivedRewards[same] = Add(receivedRewards[same], reward);
            else
                receivedRewards.Add(reward);
        }
    }

    /// <summary>Shows the next reward, if there is one and nothing is in the way.</summary>
    public void ShowRewardReceivedPopup()
    {
        if (!OpeningQueue.IsFree || receivedRewards is not [var next, ..])
            return;
        receivedRewards.RemoveAt(0);
        var popup = GetRewardReceivedPopup();
        if (next.message.Length > 0)
            popup.ShowRewardPopup(next.message);
        else
            popup.ShowRewardPopup(next.icon, next.amountText, next.description.Length > 0 ? next.description : next.Reason);
        popup.SetCoins(next.Coins);
    }

    public RewardReceivedPopup GetRewardReceivedPopup() => Overlay.Need(ref rewardReceivedPopup, "Progression/RewardReceivedPopup");

    /// <summary>Returns whether the lists of what these rewards can unlock have arrived. If not, they must be downloaded first.</summary>
    public static bool CanGrant(IEnumerable<IReward> rewards) => rewards.All(r => Prize.AllOf(r.RewardType)?.Any() != false);

    /// <summary>
    /// Routine that downloads the newest lists of cosmetics, so that rewards can choose from all of them. It does so once per run of
    /// the program, and again if something was missing.
    /// </summary>
    public IEnumerator CheckAndDownloadResources(Action? callback)
    {
        if (!resourcesChecked && download?.IsDone != false)   // a download that still runs isn't waited for again
        {
            download = StartRoutine(DownloadResources());
            yield return WaitForDownload(DownloadPatience);
            if (!download.IsDone)
            {
                SceneLoading.Instance.StartLoading();
                SceneLoading.Instance.ShowCustomLoadingText(TextTranslator.Translate("Downloading data"));
                yield return WaitForDownload(LongestCover);
                SceneLoading.Instance.EndLoading();
            }
        }

        callback?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (receivedRewards.Count == 0 || !OpeningQueue.IsFree || (untilShown -= Time.Delta) > 0 || IsTelling)
            return;
        ShowRewardReceivedPopup();
    }

    /// <summary>
    /// Returns what a reward gives under the present settings. Players may be able to
    /// choose stages and music, only one of them, or neither; then it is null.
    /// </summary>
    private static RewardType? KindOf(IReward reward) =>
        reward.RewardType is not (RewardType.UNLOCK_BACKGROUND or RewardType.UNLOCK_MUSIC_SONG) ? reward.RewardType
        : GameConfig.CUSTOM_MAP_OR_SONG_ENABLE is var allowed && allowed == GameConfig.ENABLE_ALL ? reward.RewardType
        : allowed == GameConfig.CUSTOM_MAP_ENABLE ? RewardType.UNLOCK_BACKGROUND
        : allowed == GameConfig.CUSTOM_SONG_ENABLE ? RewardType.UNLOCK_MUSIC_SONG
        : null;

    private IEnumerator WaitForDownload(float seconds)
    {
        while (!download!.IsDone && (seconds -= Time.Real) > 0)
            yield return null;
    }

    private IEnumerator DownloadResources()
    {
        bool isWhole = true;
        foreach (var steps in (IEnumerator[])
            [
                SelectedCharacterResource.Instance.DownloadResourceManagerCor(), SelectedHealthBarResource.Instance.DownloadCollectionCor(),
                SelectedNoteResource.Instance.DownloadCollectionCor(), SelectedTouchEffectResource.Instance.DownloadCollectionCor(),
                SelectedComboTextResource.Instance.DownloadCollectionCor(), SelectedCountDownStartGameResource.Instance.DownloadCollectionCor(),
            ])
        {
            while (steps.MoveNext())
            {
                isWhole &= steps.Current is not ResourceLoadEmpty;
                yield return steps.Current;
            }
        }

        resourcesChecked = isWhole;
    }

    private static List<ReceivedReward> Unlock(IReward reward, List<Prize> all)
    {
        var open = all.FindAll(p => !p.IsOwned);
        var chosen = all.Exists(p => p.Id == reward.SpecialRewardId) ? open.FindAll(p => p.Id == reward.SpecialRewardId)
            : [.. Dice.Draw(open.Where(p => p.IsDrawn), reward.Num)];
        if (chosen.Count == 0)
            return Console(reward);
        chosen.ForEach(p => p.Unlock());
        return chosen.ConvertAll(p => p.Received());
    }

    private static List<ReceivedReward> Console(IReward reward)
    {
        DebugLogger.Log($"REWARD {reward.RewardType}: nothing is left to unlock");
        PlayerProgressStore.AddCoin(ConsolationCoins);
        return [TellCoins(ConsolationCoins, TextTranslator.Translate("You have all of these already. Take coins instead!"))];
    }

    private static ReceivedReward Add(ReceivedReward coins, ReceivedReward more) => TellCoins(coins.Coins + more.Coins, coins.description) with
    {
        Reason = string.Join(", ", ((string[])[coins.Reason, more.Reason]).Where(static r => r.Length > 0).Distinct()),
    };

    private static ReceivedReward TellCoins(int count, string words = "") =>
        new(RewardType.GET_COIN, RewardLook.IconOf(RewardType.GET_COIN, count), amountText: $"x{count}", description: words) { Coins = count };
}
