/*
 * Holds a stage's rules as one public field per rule and difficulty, and gathers those of a single
 * difficulty into a DifficultyRules. Nothing is checked or replaced on the way: a field left at -1
 * is handed on as -1, so whoever reads the result has to put in the game's usual value.
 */
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Rules of a stage for each difficulty; -1 takes the usual value of the game.</summary>
public sealed class MapDataConfig
{
    /// <summary>
    /// The field defaults below repeat this number as a literal, so changing it here alone would
    /// leave them at -1.
    /// </summary>
    public const float Unset = -1;

    /// <summary>Factor on what the opponent's notes cost.</summary>
    public float playerDamageReceivedRatioEasy, playerDamageReceivedRatioNormal = 1, playerDamageReceivedRatioHard = 1, playerDamageReceivedRatioHell = 1;

    /// <summary>Minimum seconds between two notes. Closer notes are left out.</summary>
    public float minTimeBetweenTwoNoteEasy = 0.2f, minTimeBetweenTwoNoteNormal = -1, minTimeBetweenTwoNoteHard = -1, minTimeBetweenTwoNoteHell = -1;

    /// <summary>
    /// Unlike the spacing of ordinary notes, easy has no value of its own here.
    /// </summary>
    public float minTimeBetweenTwoSpecialNoteEasy = -1, minTimeBetweenTwoSpecialNoteNormal = -1, minTimeBetweenTwoSpecialNoteHard = -1, minTimeBetweenTwoSpecialNoteHell = -1;
    public float maxHealthEasy = -1, maxHealthNormal = -1, maxHealthHard = -1, maxHealthHell = -1;
    public float damageReceivedWhenMissNoteEasy = -1, damageReceivedWhenMissNoteNormal = -1, damageReceivedWhenMissNoteHard = -1, damageReceivedWhenMissNoteHell = -1;
    public float damageReceivedWhenPressWrongNoteEasy = -1, damageReceivedWhenPressWrongNoteNormal = -1, damageReceivedWhenPressWrongNoteHard = -1, damageReceivedWhenPressWrongNoteHell = -1;

    /// <summary>
    /// Builds a new object on each call, so later changes to the fields don't reach rules already
    /// handed out. Arguments go by position and are all floats, so keep their order the same in
    /// each case. With untouched fields, easy gives 0, 0.2, -1, -1, -1, -1. Hell also serves any
    /// value not named above it.
    /// </summary>
    public DifficultyRules Of(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => new(playerDamageReceivedRatioEasy, minTimeBetweenTwoNoteEasy, minTimeBetweenTwoSpecialNoteEasy, maxHealthEasy, damageReceivedWhenMissNoteEasy, damageReceivedWhenPressWrongNoteEasy),
        GameDifficultMode.normal => new(playerDamageReceivedRatioNormal, minTimeBetweenTwoNoteNormal, minTimeBetweenTwoSpecialNoteNormal, maxHealthNormal, damageReceivedWhenMissNoteNormal, damageReceivedWhenPressWrongNoteNormal),
        GameDifficultMode.hard => new(playerDamageReceivedRatioHard, minTimeBetweenTwoNoteHard, minTimeBetweenTwoSpecialNoteHard, maxHealthHard, damageReceivedWhenMissNoteHard, damageReceivedWhenPressWrongNoteHard),
        _ => new(playerDamageReceivedRatioHell, minTimeBetweenTwoNoteHell, minTimeBetweenTwoSpecialNoteHell, maxHealthHell, damageReceivedWhenMissNoteHell, damageReceivedWhenPressWrongNoteHell),
    };
}
