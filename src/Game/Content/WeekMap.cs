/*
 * Builds the story weeks from the songs and tells which weeks follow a given one. The constructor
 * depends on its order: it collects the weeks, fills the lookups by number and id, and only then
 * settles the relationships, because Neighbours reads Weeks and NumberOf reads byId. Later queries
 * go from a week's number to its id, and from there to its relationship.
 */
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>All story weeks, and which weeks follow each of them.</summary>
internal sealed class WeekMap
{
    private readonly Dictionary<int, WeekInfo> byNumber = [];
    private readonly Dictionary<string, WeekInfo> byId = [];
    private readonly Dictionary<string, WeekRelationship> relationships = [];

    /// <param name="hidden">Ids of weeks that aren't part of the story now.</param>
    /// <param name="known">Relationships from the catalogue. Weeks without one follow each other by number.</param>
    public WeekMap(List<Song> songs, HashSet<string> hidden, List<WeekRelationship> known)
    {
        var weeks = Weeks =
        [
            .. songs.GroupBy(s => s.week).OrderBy(week => week.Key)
                .Where(week => week.Key >= 0 && week.Key <= GameConfig.MAX_WEEK_SHOW_IN_GAME && !hidden.Contains(week.First().weekId))
                .Select(week => Describe([.. week.Take(2)])),
        ];
        foreach (var week in weeks)
        {
            byNumber.TryAdd(week.week, week);
            byId.TryAdd(week.weekId, week);
        }

        for (int i = 0; i < weeks.Count; i++)
        {
            string id = weeks[i].weekId;
            // Neighbours goes by the place in the list, not by the number: if week 1 of the weeks
            // 0, 1 and 2 is hidden, week 0 is followed by week 2.
            var relationship = known.Find(r => r.weekId == id) ?? Neighbours(i);
            // Sorts in place, so the array of a relationship from the catalogue is itself
            // reordered. Ids that aren't in byId compare as number 0.
            Array.Sort(relationship.nextWeeksId, (first, second) => NumberOf(first) - NumberOf(second));
            relationships.TryAdd(id, relationship);
        }
    }

    /// <summary>Sorted by number.</summary>
    public List<WeekInfo> Weeks { get; }

    public WeekInfo? Find(int week) => byNumber.GetValueOrDefault(week);

    public WeekRelationship? RelationshipOf(int week) => Find(week) is { } info ? relationships.GetValueOrDefault(info.weekId) : null;

    public string IdOf(int week)
    {
        if (Find(week) is { } info)
            return info.weekId;
        DebugLogger.LogError("Not found week: " + week);
        return "";
    }

    /// <summary>
    /// Ids of hidden or left out weeks aren't in byId and are dropped, so the result can be empty.
    /// Without a relationship the next number is returned unchecked: an unknown week 7 gives 8.
    /// </summary>
    public List<int> Follow(int week, Func<WeekRelationship, string[]> way) =>
        RelationshipOf(week) is { } relationship ? [.. way(relationship).Where(byId.ContainsKey).Select(id => byId[id].week)] : [week + 1];

    private static WeekInfo Describe(List<Song> firstSongs)
    {
        // The tutorial comes first in its week, but the week is named after the song behind it.
        var song = firstSongs is [{ id: Song.TutorialId }, var second] ? second : firstSongs[0];
        return new()
        {
            week = song.week,
            weekId = song.weekId,
            weekName = song.singer,
            modId = song.TabId,
            modName = song.modName.Length > 0 ? song.modName : song.singer,
            iconOP = song.opCharacterIcon,
        };
    }

    private int NumberOf(string weekId)
    {
        if (byId.TryGetValue(weekId, out var info))
            return info.week;
        DebugLogger.LogError("Not found week id: " + weekId);
        return 0;
    }

    private WeekRelationship Neighbours(int place) => new()
    {
        weekId = Weeks[place].weekId,
        previousWeeksId = place > 0 ? [Weeks[place - 1].weekId] : [],
        nextWeeksId = place + 1 < Weeks.Count ? [Weeks[place + 1].weekId] : [],
        nextWeeksIdCanUnlock = place + 1 < Weeks.Count ? [Weeks[place + 1].weekId] : [],
    };
}
