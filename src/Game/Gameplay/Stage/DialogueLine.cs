namespace LanternBeat.Gameplay;

/// <summary>One line of a conversation.</summary>
/// <param name="Speaker">"bf" is the player's character.</param>
/// <param name="Expression">Expression of the speaker; empty for the usual one.</param>
/// <param name="BoxState">Look of the speech box.</param>
/// <param name="Sound">Voice; empty for the speaker's own.</param>
public sealed record DialogueLine(string Speaker, string Expression, string Text, string BoxState = "", string Sound = "")
{
    public bool IsPlayer => Speaker == "bf";
}
