using System.Globalization;
using System.Text;
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>A player on a leaderboard.</summary>
public class GamePlayer
{
    private const int LongestName = 15;

    public string name = "";
    public string playerId = "";
    public string gamePackageId = "";
    public string avatarId = "";

    /// <summary>The player of this computer, with the current name and picture.</summary>
    public static GamePlayer CurrentPlayer => new()
    {
        name = Profile.GetPlayerName(),
        playerId = Profile.GetPublicId(),
        gamePackageId = Application.PackageId,
        avatarId = Profile.GetPlayerAvatarId(),
    };

    /// <summary>Identifies the player of this computer on leaderboards that store one text for each player.</summary>
    public static string PlayerKey => $"{Profile.GetPublicId()}_{Profile.GetPlayerName()}_{Profile.GetPlayerAvatarId()}";

    /// <summary>Name of the player of this computer. Without one it is "Anonymous", in the player's language.</summary>
    public static string OwnName => Profile.HasPlayerName() ? Profile.GetPlayerName() : TextTranslator.Translate(PlayerStorage.NoName);

    public bool IsMainPlayer => PlayerId == Profile.GetPublicId();

    [JsonIgnore]
    public virtual string PlayerId => playerId;

    /// <summary>Safe to show, whatever a stranger has sent.</summary>
    [JsonIgnore]
    public virtual string Name
    {
        get => IsMainPlayer ? OwnName : Tidy(SentName);
        set => name = value;
    }

    [JsonIgnore]
    public virtual string AvatarId => IsMainPlayer ? Profile.GetPlayerAvatarId() : SentAvatarId;

    protected virtual string SentName => name;

    protected virtual string SentAvatarId => avatarId;

    private static IPlayerStorage Profile => DataStores.Instance.ProfileStore;

    /// <summary>Removes characters that break lines or turn the direction of writing, and shortens long names.</summary>
    private static string Tidy(string name)
    {
        var tidy = new StringBuilder();
        foreach (var letter in name.EnumerateRunes().Where(static r => !IsHidden(r)).Take(LongestName))
            tidy.Append(letter.ToString());
        return tidy.ToString().Trim();
    }

    private static bool IsHidden(Rune letter) => Rune.GetUnicodeCategory(letter)
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse;
}

/// <summary>A player on the leaderboard of a mode.</summary>
public class LeaderboardPlayer : GamePlayer
{
    public float score;
}

/// <summary>The best score of the player of this computer in one mode.</summary>
public sealed class ModeBest : LeaderboardPlayer
{
    /// <summary>Title of the mode.</summary>
    public override string Name
    {
        get => name;
        set => name = value;
    }
}

/// <summary>A player on a leaderboard that stores one text for each: id, name and picture, joined by "_".</summary>
public class SongLeaderboardPlayer : LeaderboardPlayer
{
    [JsonIgnore]
    public override string PlayerId => Part(0);

    protected override string SentName => Part(1);

    protected override string SentAvatarId => Part(2);

    // Only the last part, the picture, can contain "_" itself.
    private string Part(int index) => playerId.Split('_', 3).ElementAtOrDefault(index) ?? "";
}

/// <summary>A player in the ranking by performance points.</summary>
public sealed class LeaderboardPlayerPP : SongLeaderboardPlayer
{
    /// <summary>The rank, starting at 1.</summary>
    public int index;
}
