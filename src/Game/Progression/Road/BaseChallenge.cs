using System.Text.Json.Serialization;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A lantern on the challenge road. Passing any one of its challenges opens the lanterns that follow it.</summary>
[JsonConverter(typeof(ByTypeName<BaseChallenge>))]
public abstract class BaseChallenge : IChallenge
{
    private static readonly RunValue<(BaseChallenge? Lantern, ChallengeAchievement? Challenge)> playing = new(default);
    private static readonly RunValue<BaseChallenge?> justLit = new(null);

    /// <summary>Part of the keys under which progress is stored. Never change it.</summary>
    public string id = "";

    public ChallengeAchievement[] challengeAchievements = [];

    /// <summary>Ids of the lanterns that follow.</summary>
    public string[] nextChallenges = [];

    /// <summary>The lantern of the current play, or of the last one.</summary>
    public static BaseChallenge? PlayingChallenge => playing.Value.Lantern;

    /// <summary>The challenge of the current play, or of the last one.</summary>
    public static ChallengeAchievement? PlayingChallengeAchievement => playing.Value.Challenge;

    /// <summary>The lantern that was passed for the first time, until the road has shown what that has opened.</summary>
    public static BaseChallenge? JustLit { get => justLit.Value; set => justLit.Value = value; }

    [JsonIgnore]
    public string Id => id;

    /// <summary>The challenges that can be played in this version.</summary>
    [JsonIgnore]
    public IReadOnlyList<ChallengeAchievement> ChallengeAchievements => field ??= [.. challengeAchievements.Where(c => c.GameModes.Count > 0)];

    /// <summary>Set by the road map.</summary>
    [JsonIgnore]
    public IReadOnlyList<BaseChallenge> NextChallenges { get; internal set; } = [];

    [JsonIgnore]
    public bool HasNextChallenge => NextChallenges.Count > 0;

    /// <summary>Whether the way to this lantern is open.</summary>
    [JsonIgnore]
    public bool CanPlay { get; set; }

    [JsonIgnore]
    public bool IsGotOver => DataStores.Instance.ChallengeStore.IsAllChallengesUnlocked() || Array.Exists(challengeAchievements, c => c.IsGotOver(id));

    [JsonIgnore]
    public bool Locked => !CanPlay && !IsGotOver;

    public void SetPlaying(ChallengeAchievement achievement) => playing.Value = (this, achievement);

    public virtual bool Check(IGameActivity activity)
    {
        if (PlayingChallengeAchievement is not { } played || !played.Check(activity))
            return false;
        bool isFirst = !played.IsGotOver(id) || played.IsGotOverByAds(id);
        if (!IsGotOver)
            JustLit = this;
        played.MarkGotOver(id);
        if (isFirst)
            RewardSystem.ins.HandleReceivedRewards(played.Rewards);   // in the same frame as the pass, so that both are stored or neither is
        EventReporterHub.Instance.Challenge.ReportCollected(id, played.Id);
        return true;
    }

    /// <summary>Passes a challenge after a rewarded ad. This opens the way, but gives no rewards.</summary>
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

/// <summary>A placeholder that can't be passed.</summary>
public sealed class EmptyChallenge : BaseChallenge
{
    public override bool Check(IGameActivity activity) => false;
}
