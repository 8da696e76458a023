using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Writes a text letter by letter.</summary>
public class TextAnimation : Component
{
    public Text textUI;

    public void Play(string text) => textUI.Set(text);
}
