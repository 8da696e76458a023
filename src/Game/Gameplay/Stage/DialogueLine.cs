namespace LanternBeat.Gameplay;

/// <summary>What somebody says.</summary>
/// <param name="Speaker">"bf" is the player's character.</param>
/// <param name="Expression">How the speaker looks; empty for as usual.</param>
/// <param name="Text">The words.</param>
/// <param name="BoxState">The look of the speech box.</param>
/// <param name="Sound">The voice; empty for the speaker's own.</param>
public sealed record DialogueLine(string Speaker, string Expression, string Text, string BoxState = "", string Sound = "")
{
    public bool IsPlayer => Speaker == "bf";
}
