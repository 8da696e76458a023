namespace LanternBeat.Characters;

/// <summary>Who somebody on the stage is.</summary>
public enum CharacterRole
{
    Player = 0,
    Opponent = 1,
    Companion = 2,
}
