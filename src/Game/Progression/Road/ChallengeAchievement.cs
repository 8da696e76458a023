using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A song with conditions. Whether it is passed is remembered for each lantern that holds it.</summary>
public sealed class ChallengeAchievement : BaseAchievement
{
    /// <summary>What is played. It is no condition.</summary>
    public SongFilter songFilter = new();

    public GameDifficultMode difficultMode = GameDifficultMode.normal;

    /// <summary>Ways to play it; the first is chosen. None is free play.</summary>
    public GameMode[] gameModes = [];

    [JsonIgnore]
    public override bool Show => true;

    [JsonIgnore]
    public GameDifficultMode DifficultMode => difficultMode;

    /// <summary>Those that this version has.</summary>
    [JsonIgnore]
    public IReadOnlyList<GameMode> GameModes => field ??= gameModes.Length == 0 ? [GameMode.FreePlay] : [.. gameModes.Where(mode => Scenes.Exists(ModeInfo.Of(mode).ChallengeScene))];

    [JsonIgnore]
    public string SongId => songFilter.GetSong()?.id ?? songFilter.songId;

    /// <summary>A line for each condition.</summary>
    [JsonIgnore]
    public string Description => string.Join('\n', filters.Select(f => f.Description));

    /// <summary>Conditions that can be followed while the song plays.</summary>
    [JsonIgnore]
    public IReadOnlyList<ILiveRecordFilter> LiveRecordFilters => field ??= [.. filters.OfType<ILiveRecordFilter>()];

    protected override IEnumerable<IKeywordFilter> KeyworkFilters => base.KeyworkFilters.Append(songFilter);

    private static IChallengeStorage Store => DataStores.Instance.ChallengeStore;

    /// <summary>Only judges; whoever asks marks the pass.</summary>
    public override bool Check(IGameActivity? activity)
    {
        if (activity is not FinishedSongActivity)
            return false;
        bool isMet = true;
        foreach (var filter in filters)
        {
            filter.achievementId = id;
            isMet &= filter.Check(activity.CreateContext());
        }

        return isMet;
    }

    /// <summary>Whatever comes now, the play can't pass any more.</summary>
    public bool IsBroken(PlayResultRecord record)
    {
        for (int i = 0; i < LiveRecordFilters.Count; i++)
            if (LiveRecordFilters[i].IsBroken(record))
                return true;
        return false;
    }

    public string GetLiveProgressText(PlayResultRecord record) => string.Join('\n', LiveRecordFilters.Select(f => f.GetLiveProgressText(record)));

    public string GetResultText(AchievementContext context) => string.Join('\n', LiveRecordFilters.Select(f => "- " + f.GetResultText(context)));

    public bool IsGotOver(string challengeId) => Store.IsGotOver(challengeId, id);

    public bool IsGotOverByAds(string challengeId) => Store.IsGotOverByAds(challengeId, id);

    public void MarkGotOver(string challengeId)
    {
        Store.SetGotOver(challengeId, id);
        Store.ResetGotOverByAds(challengeId, id);
    }

    public void MarkGotOverByAds(string challengeId)
    {
        Store.SetGotOver(challengeId, id);
        Store.SetGotOverByAds(challengeId, id);
    }
}
