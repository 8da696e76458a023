using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Animated pictures for a note, with one entry for each lane.</summary>
[ForStages]
public sealed class NoteSpriteList : Component
{
    public List<SpriteListData> iconSpriteList = [], iconSpriteListOpponent = [];
    public List<SpriteListData> lineSpriteList = [], lineSpriteListOpponent = [];
    public List<SpriteListData> lineEndSpriteList = [], lineEndSpriteListOpponent = [];
}

/// <summary>The frames of one lane.</summary>
public sealed class SpriteListData
{
    public List<Picture> sprites = [];
}
