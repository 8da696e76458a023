using System.Globalization;
using System.Text.Json.Serialization;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>One of a player's best songs. The server stores it like a player, as one text: id, difficulty, most points and speed, joined by "_".</summary>
public sealed class LeaderboardSongPP : GamePlayer
{
    public float score;
    public int index;

    /// <summary>Id of the song.</summary>
    [JsonIgnore]
    public override string PlayerId => FromKey(Part(0));

    /// <summary>Title of the song, set by the screen.</summary>
    [JsonIgnore]
    public override string Name
    {
        get => name;
        set => name = value;
    }

    public GameDifficultMode GameDifficult => (GameDifficultMode)Number(1);

    public int MaxScore => Number(2);

    /// <summary>A number, whatever a stranger has sent. In some countries older versions wrote it with a comma.</summary>
    public string Speed => (CommonUtil.ParseNumber(Part(3).Replace(',', '.')) ?? 1).ToString(CultureInfo.InvariantCulture);

    /// <param name="mostPP">Most points that the play could have earned.</param>
    /// <param name="speed">Relative to the base speed of notes.</param>
    public static string MakeKey(string songId, int mostPP, GameDifficultMode difficulty, float speed) =>
        string.Create(CultureInfo.InvariantCulture, $"{ToKey(songId)}_{(int)difficulty}_{mostPP}_{speed}");

    /// <summary>Replaces "_", because that separates the parts of a key.</summary>
    public static string ToKey(string songId) => songId.Replace('_', '+');

    private static string FromKey(string key) => key.Replace('+', '_');

    private int Number(int index) => int.TryParse(Part(index), CultureInfo.InvariantCulture, out int number) ? number : 0;

    private string Part(int index) => playerId.Split('_').ElementAtOrDefault(index) ?? "";
}
