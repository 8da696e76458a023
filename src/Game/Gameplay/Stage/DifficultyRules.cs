namespace LanternBeat.Gameplay;

/// <summary>Rules of a stage for one difficulty. Its author can leave out each of them as <see cref="MapDataConfig.Unset"/>.</summary>
/// <param name="DamageRatio">Factor on what the opponent's notes cost.</param>
/// <param name="NoteGap">Minimum seconds between two notes.</param>
/// <param name="SpecialNoteGap">Minimum seconds between two special notes.</param>
/// <param name="MissDamage">Health that a missed note costs.</param>
/// <param name="MistakeDamage">Health that a tap beside the notes costs.</param>
public readonly record struct DifficultyRules(float DamageRatio, float NoteGap, float SpecialNoteGap, float MaxHealth, float MissDamage, float MistakeDamage);
