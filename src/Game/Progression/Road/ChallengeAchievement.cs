using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A song with conditions. Whether it was passed is stored for each lantern that has it.</summary>
public sealed class ChallengeAchievement : BaseAchievement
{
    /// <summary>The song to play. It isn't checked as a condition.</summary>
    public SongFilter songFilter = new();

    public GameDifficultMode difficultMode = GameDifficultMode.normal;

    /// <summary>Modes in which it can be played; the first is preselected. Empty for free play.</summary>
    public GameMode[] gameModes = [];

    [JsonIgnore]
    public override bool Show => true;

    [JsonIgnore]
    public GameDifficultMode DifficultMode => difficultMode;

    /// <summary>The modes that this version has.</summary>
    [JsonIgnore]
    public IReadOnlyList<GameMode> GameModes => field ??= gameModes.Length == 0 ? [GameMode.FreePlay] : [.. gameModes.Where(mode => Scenes.Exists(ModeInfo.Of(mode).ChallengeScene))];

    [JsonIgnore]
    public string SongId => songFilter.GetSong()?.id ?? songFilter.songId;

    /// <summary>One line for each condition.</summary>
    [JsonIgnore]
    public string Description => string.Join('\n', filters.Select(f => f.Description));

    /// <summary>Conditions that can be followed while the song plays.</summary>
    [JsonIgnore]
    public IReadOnlyList<ILiveRecordFilter> LiveRecordFilters => field ??= [.. filters.OfType<ILiveRecordFilter>()];

    protected override IEnumerable<IKeywordFilter> KeyworkFilters => base.KeyworkFilters.Append(songFilter);

    private static IChallengeStorage Store => DataStores.Instance.ChallengeStore;

    /// <summary>Only checks the conditions. The caller marks the challenge as passed.</summary>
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

    /// <summary>Returns whether the play can't pass any more, whatever happens next.</summary>
    public bool IsBroken(PlayResultRecord record)
    {
        for (int i = 0; i < LiveRecordFilters.Count; i++)
            if (LiveRecordFilters[i].IsBroken(record))
                return true;
        return false;
    }

    public string GetLiveProgressText(PlayResultRecord record) => string.Join('\n', LiveRecordFilters.Select(f => f.GetLiveProgressText(record)));

    public string GetResultText(AchievementContext context) => string.Join('\n', LiveRecordFilters.Select(f => f.GetResultText(context)));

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
