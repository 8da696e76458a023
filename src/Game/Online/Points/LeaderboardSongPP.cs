using System.Globalization;
using System.Text.Json.Serialization;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>A song on the board of one player's best. It travels as if it were a player: id, difficulty, most points and speed, joined by "_".</summary>
public sealed class LeaderboardSongPP : GamePlayer
{
    public float score;
    public int index;

    /// <summary>The song.</summary>
    [JsonIgnore]
    public override string PlayerId => FromKey(Part(0));

    /// <summary>The screen gives it the song's title.</summary>
    [JsonIgnore]
    public override string Name
    {
        get => name;
        set => name = value;
    }

    public GameDifficultMode GameDifficult => (GameDifficultMode)Number(1);

    public int MaxScore => Number(2);

    /// <summary>Older versions wrote a comma in some countries.</summary>
    public string Speed => Part(3) is { Length: > 0 } speed ? speed.Replace(',', '.') : "1";

    /// <param name="songId">Any.</param>
    /// <param name="mostPP">What this difficulty could have brought.</param>
    /// <param name="difficulty">Of the play.</param>
    /// <param name="speed">In base speeds.</param>
    public static string MakeKey(string songId, int mostPP, GameDifficultMode difficulty, float speed) =>
        string.Create(CultureInfo.InvariantCulture, $"{ToKey(songId)}_{(int)difficulty}_{mostPP}_{speed}");

    /// <summary>Within a key "_" parts one thing from the next.</summary>
    public static string ToKey(string songId) => songId.Replace('_', '+');

    private static string FromKey(string key) => key.Replace('+', '_');

    private int Number(int index) => int.TryParse(Part(index), CultureInfo.InvariantCulture, out int number) ? number : 0;

    private string Part(int index) => playerId.Split('_').ElementAtOrDefault(index) ?? "";
}
