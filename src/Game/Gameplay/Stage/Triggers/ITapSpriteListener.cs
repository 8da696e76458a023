namespace LanternBeat.Gameplay;

/// <summary>Is told when a sprite is tapped that names its object.</summary>
public interface ITapSpriteListener
{
    void OnTapSpriteDown(OnTapSprite sprite);

    void OnTapSpriteUp(OnTapSprite sprite);
}
