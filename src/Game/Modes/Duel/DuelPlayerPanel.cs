using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>One player on the result of a duel: the singer on a podium, and what was counted.</summary>
public sealed class DuelPlayerPanel : Component
{
    private const float LoserSize = 0.72f;

    public Text score, perfect, good, cool, bad, miss;

    /// <summary>Holds singer and podium.</summary>
    public SceneObject stand;

    public DuelSinger singer;

    /// <summary>Nobody leaves without something on the head.</summary>
    public SceneObject crown, paperHat;

    /// <param name="player">To show.</param>
    /// <param name="winner">Null for a draw, which both have won.</param>
    public void Show(IDuelPlayerStats player, IDuelPlayerStats? winner)
    {
        bool hasWon = winner is null || winner == player;
        singer.Show(player.Icon, hasWon ? "win" : "lose");
        crown.SetActive(hasWon);
        paperHat.SetActive(!hasWon);
        float size = hasWon ? 1 : LoserSize;
        stand.LocalScale = new(size, size, 1);
        score.CountTo(player.Score);
        perfect.Set($"{player.Perfect}");
        good.Set($"{player.Good}");
        cool.Set($"{player.Cool}");
        bad.Set($"{player.Bad}");
        miss.Set($"{player.Miss}");
    }
}
