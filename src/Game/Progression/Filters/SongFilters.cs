using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Met by one song of the catalogue, whatever list the current mode shows.</summary>
public sealed class SongFilter : BaseAchievementFilter, IIconFilter, IKeywordFilter
{
    /// <summary>Whether <see cref="songId"/> names the song. Otherwise <see cref="songIndex"/> does, its place in the catalogue.</summary>
    public bool targetSpecificSong = true;
    public int songIndex;
    public string songId = "";

    [JsonIgnore]
    public Picture? Icon => GetSong()?.opCharacterIcon;

    [JsonIgnore]
    public override string Description => TextTranslator.Translate("Play {0} song", GetSong()?.songName ?? songId);

    public Song? GetSong()
    {
        var songs = SongCatalogue.Current.Songs;
        if (targetSpecificSong)
            return songs.Find(s => s.id == songId);
        if (songIndex >= 0 && songIndex < songs.Count)
            return songs[songIndex];
        Log.Error($"Song filter {achievementId} has index is out of range{songIndex}");
        return songs.LastOrDefault();
    }

    public override bool Check(IAchievementContext? context) => context is AchievementContext played && GetSong()?.id == played.Record.SongId;

    public string ReplaceKeywords(string text) => GetSong() is not { } song ? text
        : Keywords.OfSinger(text.Replace("~songName~", song.songName, StringComparison.Ordinal), song);
}

/// <summary>Met by the songs of one week of the story. The tutorial comes before the first week and isn't part of it.</summary>
public sealed class WeekFilter : BaseAchievementFilter, IIconFilter, IKeywordFilter
{
    public int week;
    public string weekId = "";

    /// <summary>Whether the id names the week instead of the number. Numbers change with the catalogue, ids don't.</summary>
    public bool useWeekId;

    /// <summary>Number of the week, or -1 if the week is unknown.</summary>
    [JsonIgnore]
    public int Week => useWeekId ? Find(w => w.weekId == weekId)?.week ?? -1 : week;

    /// <summary>Id of the week, or empty if no week has the number.</summary>
    [JsonIgnore]
    public string Id => useWeekId ? weekId : Find(w => w.week == week)?.weekId ?? "";

    [JsonIgnore]
    public Picture? Icon => GetFirstSong()?.opCharacterIcon;

    [JsonIgnore]
    public override string Description => TextTranslator.Translate(
        "Play at {0} week", Find(w => w.weekId == Id)?.weekName ?? (useWeekId ? weekId : $"{week + 1}"));

    // The weeks that unlock the modes.
    public static WeekFilter TwoDornelWeekFilter => Until(GameConfig.TWO_DORNEL_MODE_UNLOCK_WEEK);

    public static WeekFilter ShootingWeekFilter => Until(GameConfig.SHOTTING_GAME_MODE_UNLOCK_WEEK);

    public static WeekFilter PlinkrowWeekFilter => Until(GameConfig.PLINKROW_MODE_UNLOCK_WEEK);

    public static WeekFilter ChallengeWeekFilter => Until(GameConfig.CHALLENGE_UNLOCK_WEEK);

    public static WeekFilter NoteUpWeekFilter => Until(GameConfig.NODE_UP_MODE_UNLOCK_WEEk);

    public static WeekFilter CharacterTestWeekFilter => Until(GameConfig.CHARACTER_TEST_MODE_UNLOCK_WEEK);

    public List<Song> GetSongs()
    {
        string id = Id;
        return SongCatalogue.Current.Songs.FindAll(s => s.weekId == id && !s.isFreePlayOnly);
    }

    public Song? GetFirstSong()
    {
        string id = Id;
        return SongCatalogue.Current.Songs.Find(s => s.weekId == id && !s.isFreePlayOnly);
    }

    public override bool Check(IAchievementContext? context) =>
        context is AchievementContext { Record.WeekId: var played } && played == Id && GetFirstSong() is not null;

    public string ReplaceKeywords(string text) => GetFirstSong() is { } song ? Keywords.OfSinger(text, song) : text;

    private static WeekInfo? Find(Predicate<WeekInfo> which) => SongCatalogue.Current.Weeks.Find(which);

    private static WeekFilter Until(int week) => new() { week = Math.Min(week, SongCatalogue.Current.Weeks.LastOrDefault()?.week ?? 0) };
}

internal static class Keywords
{
    public static string OfSinger(string text, Song song) =>
        text.Replace("~singer~", song.singer, StringComparison.Ordinal).Replace("~week~", $"{song.week + 1}", StringComparison.Ordinal);
}
