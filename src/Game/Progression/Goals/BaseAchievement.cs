using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>A goal as it stands in a data file.</summary>
[JsonConverter(typeof(ByTypeName<BaseAchievement>))]
public abstract class BaseAchievement : IAchievement
{
    /// <summary>Begins the keys under which progress is kept: never change one.</summary>
    public string id = "";
    public Picture? icon;

    /// <summary>Given once.</summary>
    public List<RewardData> rewards = [];

    /// <summary>Shows who sings the song or week of a condition.</summary>
    public bool usedSongOrWeekSprite;

    // English, with ~songName~, ~singer~, ~week~ and ~mode~ where conditions put names in.
    public string title = "";
    public string content = "";

    /// <summary>One per language, where the words aren't those of the table.</summary>
    public List<string> contents = [];

    /// <summary>All have to be met by one play.</summary>
    public BaseAchievementFilter[] filters = [];

    [JsonIgnore]
    public virtual string Id => id;

    [JsonIgnore]
    public virtual Picture? Icon => icon;

    [JsonIgnore]
    public virtual Picture? SecondaryIcon => UseAvatarAchievementFilter
        ? (filters.First(f => f.IsAvatarAchievementFilter) as IIconFilter)?.Icon
        : throw new InvalidOperationException($"Achievement {id} doesn't have any avatar achievement filter");

    [JsonIgnore]
    public virtual string Title => PutNames(TextTranslator.Translate(title));

    [JsonIgnore]
    public virtual string Content => PutNames(OwnWords.Read(contents, content));

    [JsonIgnore]
    public virtual bool Collected => DataStores.Instance.AchievementStore.IsAchievementCollected(id);

    [JsonIgnore]
    public virtual bool UseAvatarAchievementFilter => usedSongOrWeekSprite && filters.Any(f => f.IsAvatarAchievementFilter);

    [JsonIgnore]
    public virtual IReadOnlyList<IReward> Rewards => rewards;

    /// <summary>It stands in the list of goals.</summary>
    [JsonIgnore]
    public abstract bool Show { get; }

    [JsonIgnore]
    public virtual AchievementProgress Progress
    {
        get
        {
            var sum = AchievementProgress.Empty;
            foreach (var filter in filters)
            {
                filter.achievementId = id;
                sum += filter.Progress;
            }

            return sum;
        }
    }

    [JsonIgnore]
    public IReadOnlyList<BaseAchievementFilter> Filters => filters;

    [JsonIgnore]
    public string ContentOriginal
    {
        get => content;
        set => content = value;
    }

    protected virtual IEnumerable<IKeywordFilter> KeyworkFilters => filters.OfType<IKeywordFilter>();

    public abstract bool Check(IGameActivity? activity);

    /// <summary>Collects it if the activity meets all conditions.</summary>
    protected bool Judge(IGameActivity activity)
    {
        // Every one is asked, also after one has failed: those that count see every play.
        bool isMet = true;
        foreach (var filter in filters)
        {
            filter.achievementId = id;
            isMet &= filter.Check(activity.CreateContext());
        }

        if (!isMet)
            return false;
        DataStores.Instance.AchievementStore.SetAchievementCollected(id);
        EventReporterHub.Instance.Game.ReportAchievementCollected(id);
        return true;
    }

    private string PutNames(string text) => KeyworkFilters.Aggregate(text, static (t, filter) => filter.ReplaceKeywords(t));
}
