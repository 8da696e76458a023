using System.Text.Json.Serialization;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Online;

namespace LanternBeat.Progression;

/// <summary>A lantern on the challenge road. It is passed with any one of its challenges, and opens those that follow.</summary>
[JsonConverter(typeof(ByTypeName<BaseChallenge>))]
public abstract class BaseChallenge : IChallenge
{
    /// <summary>Part of the keys under which progress is kept: never change one.</summary>
    public string id = "";

    public ChallengeAchievement[] challengeAchievements = [];

    /// <summary>The ids of those that follow.</summary>
    public string[] nextChallenges = [];

    /// <summary>That of the current run, or of the last one.</summary>
    public static BaseChallenge? PlayingChallenge { get; private set; }

    /// <summary>What is, or was, played for it.</summary>
    public static ChallengeAchievement? PlayingChallengeAchievement { get; private set; }

    /// <summary>Passed for the first time, and the road hasn't shown yet what it has opened.</summary>
    public static BaseChallenge? JustLit { get; set; }

    [JsonIgnore]
    public string Id => id;

    /// <summary>Those that can be played in this version.</summary>
    [JsonIgnore]
    public IReadOnlyList<ChallengeAchievement> ChallengeAchievements => field ??= [.. challengeAchievements.Where(c => c.GameModes.Count > 0)];

    /// <summary>Found by the road.</summary>
    [JsonIgnore]
    public IReadOnlyList<BaseChallenge> NextChallenges { get; internal set; } = [];

    [JsonIgnore]
    public bool HasNextChallenge => NextChallenges.Count > 0;

    /// <summary>The way there is free.</summary>
    [JsonIgnore]
    public bool CanPlay { get; set; }

    [JsonIgnore]
    public bool IsGotOver => DataStores.Instance.ChallengeStore.IsAllChallengesUnlocked() || Array.Exists(challengeAchievements, c => c.IsGotOver(id));

    [JsonIgnore]
    public bool Locked => !CanPlay && !IsGotOver;

    public void SetPlaying(ChallengeAchievement achievement) => (PlayingChallenge, PlayingChallengeAchievement) = (this, achievement);

    public virtual bool Check(IGameActivity activity)
    {
        if (PlayingChallengeAchievement is not { } played || !played.Check(activity))
            return false;
        bool isFirst = !played.IsGotOver(id) || played.IsGotOverByAds(id);
        if (!IsGotOver)
            JustLit = this;
        played.MarkGotOver(id);
        if (isFirst)
            RewardSystem.ins.HandleReceivedRewards(played.Rewards);   // within the same frame, so that both are stored or neither is
        EventReporterHub.Instance.Challenge.ReportCollected(id, played.Id);
        return true;
    }

    /// <summary>A film opens the way, and brings nothing else.</summary>
    public void PassByFilm(ChallengeAchievement achievement)
    {
        if (!IsGotOver)
            JustLit = this;
        achievement.MarkGotOverByAds(id);
        EventReporterHub.Instance.Challenge.ReportWatchAdsToGetOver(id, achievement.Id);
    }

    public virtual bool IsBroken(PlayResultRecord record) => PlayingChallengeAchievement?.IsBroken(record) == true;
}

public sealed class GeneralChallenge : BaseChallenge;

/// <summary>Keeps a place on the road. Nobody can pass it.</summary>
public sealed class EmptyChallenge : BaseChallenge
{
    public override bool Check(IGameActivity activity) => false;
}
