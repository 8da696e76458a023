using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>One player on the result screen of a duel: the singer on a podium, the score and the number of hits of each grade.</summary>
public sealed class DuelPlayerPanel : Component
{
    private const float LoserSize = 0.72f;

    public Text score, perfect, good, cool, bad, miss;

    /// <summary>Parent of singer and podium. It is smaller for the loser.</summary>
    public SceneObject stand;

    public DuelSinger singer;

    /// <summary>The winner wears the crown, the loser the paper hat.</summary>
    public SceneObject crown, paperHat;

    /// <param name="winner">Null for a draw; then both players are shown as winners.</param>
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
