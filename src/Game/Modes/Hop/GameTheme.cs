using Engine;

namespace Plinkrow;

/// <summary>Gives river, sky and rafts the colours of a theme: another one for each play.</summary>
public sealed class GameTheme : Component
{
    private const float Width = 2.3f;
    private const float DriftingWidth = 2.875f;   // with its floats

    private static int currentThemeIndex = -1;

    public ThemeColours colours;
    public List<Sprite> skies = [];
    public Sprite above, ground, haze;
    public RoadPicture river;

    /// <summary>A raft that was reached, in all themes.</summary>
    public Picture lit;

    public GameColor currentGameColor { get; private set; }

    /// <summary>Any but the last.</summary>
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
