using Engine;

namespace Plinkrow;

/// <summary>Gives river, sky and rafts the look of a theme. Each play gets another theme than the one before.</summary>
public sealed class GameTheme : Component
{
    private const float Width = 2.3f;
    private const float DriftingWidth = 2.875f;   // including its floats

    private static int currentThemeIndex = -1;

    public ThemeColours colours;
    public List<Sprite> skies = [];
    public Sprite above, ground, haze;
    public RoadPicture river;

    /// <summary>Picture of a raft that was reached, the same in all themes.</summary>
    public Picture lit;

    public GameColor currentGameColor { get; private set; }

    /// <summary>Chooses any theme but the last one.</summary>
    public void RandomTheme()
    {
        int count = colours.themes.Length;
        SetTheme(currentThemeIndex < 0 ? Dice.Next(count) : (currentThemeIndex + 1 + Dice.Next(count - 1)) % count);
    }

    public void SetTheme(int index)
    {
        currentThemeIndex = index;
        currentGameColor = colours.themes[index];
        river.picture = currentGameColor.river;
        foreach (var sky in skies)
            sky.picture = currentGameColor.sky;
        (above.tint, haze.tint, ground.tint) = (currentGameColor.top, currentGameColor.far, currentGameColor.near);
    }

    internal void Dress(Platform raft, Picture head, Colour colour)
    {
        (raft.tile.picture, raft.tile.size.X) = raft.IsMoving ? (currentGameColor.driftingRaft, DriftingWidth) : (currentGameColor.raft, Width);
        (raft.head.picture, raft.head.tint) = (head, colour);
    }

    protected override void OnCreate() => RandomTheme();
}
