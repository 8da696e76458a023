using Engine;

namespace LanternBeat.Ui;

/// <summary>Shows what is printed on a key of the player's keyboard.</summary>
public sealed class KeySign : Component
{
    public Key key;

    protected override void OnStart() => Object.Need<Text>().Set(Input.SignOf(key));
}
