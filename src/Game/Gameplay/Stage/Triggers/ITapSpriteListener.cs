namespace LanternBeat.Gameplay;

/// <summary>Notified of taps on every <see cref="OnTapSprite"/> that names its object.</summary>
public interface ITapSpriteListener
{
    void OnTapSpriteDown(OnTapSprite sprite);

    void OnTapSpriteUp(OnTapSprite sprite);
}
