using System.Globalization;
using System.Text;
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>A player as boards know him.</summary>
public class GamePlayer
{
    private const int LongestName = 15;

    public string name = "";
    public string playerId = "";
    public string gamePackageId = "";
    public string avatarId = "";

    /// <summary>Whoever plays here, by the name and face of this moment.</summary>
    public static GamePlayer CurrentPlayer => new()
    {
        name = Profile.GetPlayerName(),
        playerId = Profile.GetPublicId(),
        gamePackageId = Application.PackageId,
        avatarId = Profile.GetPlayerAvatarId(),
    };

    /// <summary>How boards that keep one text for each player know the one who plays here.</summary>
    public static string PlayerKey => $"{Profile.GetPublicId()}_{Profile.GetPlayerName()}_{Profile.GetPlayerAvatarId()}";

    public bool IsMainPlayer => PlayerId == Profile.GetPublicId();

    [JsonIgnore]
    public virtual string PlayerId => playerId;

    /// <summary>Fit to be shown, whatever a stranger has sent.</summary>
    [JsonIgnore]
    public virtual string Name
    {
        get => IsMainPlayer ? Profile.GetPlayerName() : Tidy(SentName);
        set => name = value;
    }

    [JsonIgnore]
    public virtual string AvatarId => IsMainPlayer ? Profile.GetPlayerAvatarId() : SentAvatarId;

    protected virtual string SentName => name;

    protected virtual string SentAvatarId => avatarId;

    private static IPlayerStorage Profile => DataStores.Instance.ProfileStore;

    /// <summary>Without signs that break lines or turn the direction of writing.</summary>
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

/// <summary>On the board of a mode.</summary>
public class LeaderboardPlayer : GamePlayer
{
    public float score;
}

/// <summary>On a board whose players are one text each: id, name and face, joined by "_".</summary>
public class SongLeaderboardPlayer : LeaderboardPlayer
{
    [JsonIgnore]
    public override string PlayerId => Part(0);

    protected override string SentName => Part(1);

    protected override string SentAvatarId => Part(2);

    // Only ids and names are free of "_".
    private string Part(int index) => playerId.Split('_', 3).ElementAtOrDefault(index) ?? "";
}

/// <summary>On the board of all performance points.</summary>
public sealed class LeaderboardPlayerPP : SongLeaderboardPlayer
{
    /// <summary>The place, from 1.</summary>
    public int index;
}
