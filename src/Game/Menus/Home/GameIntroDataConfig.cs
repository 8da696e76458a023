namespace LanternBeat.Menus;

/// <summary>The intros of the game, in the order in which players see them.</summary>
public sealed class GameIntroDataConfig
{
    public List<GameIntroData> listGameIntroData = [];
}
