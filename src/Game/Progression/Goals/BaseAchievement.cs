using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Base class of the goals in data files.</summary>
[JsonConverter(typeof(ByTypeName<BaseAchievement>))]
public abstract class BaseAchievement : IAchievement
{
    /// <summary>Part of the keys under which progress is stored. Never change it.</summary>
    public string id = "";
    public Picture? icon;

    /// <summary>Given once, when the goal is reached.</summary>
    public List<RewardData> rewards = [];

    /// <summary>Whether the icon of the singer is shown whose song or week a condition names.</summary>
    public bool usedSongOrWeekSprite;

    // Texts in English. Conditions replace ~songName~, ~singer~, ~week~ and ~mode~ in them.
    public string title = "";
    public string content = "";

    /// <summary>Translations in the order of the language settings. Where there is none, the common translation table is used.</summary>
    public List<string> contents = [];

    /// <summary>One play has to meet all of them.</summary>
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

    /// <summary>Whether the goal is listed.</summary>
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

    /// <summary>Collects the goal if the activity meets all conditions.</summary>
    protected bool Judge(IGameActivity activity)
    {
        // All conditions are checked, even after one has failed, because some of them count plays.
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
