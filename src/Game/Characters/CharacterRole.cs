namespace LanternBeat.Characters;

/// <summary>Role of a character on the stage.</summary>
public enum CharacterRole
{
    Player = 0,
    Opponent = 1,
    Companion = 2,
}
