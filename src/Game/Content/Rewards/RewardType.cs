/*
 * Tells RewardLook which icon and text suit a reward. A new member needs an unused number, because
 * changing an existing one would turn stored rewards into another kind.
 */
namespace LanternBeat.Content;

/// <summary>What kind of thing a reward grants. The numbers are stored.</summary>
public enum RewardType
{
    /// <summary>
    /// Also the type of a RewardData that sets none, because its number is 0.
    /// </summary>
    UNLOCK_SONG_FREE_PLAY = 0,
    UNLOCK_SONG_PLINKROW = 1,
    UNLOCK_SONG_SHOOTING_GAME = 2,
    UNLOCK_SONG_TWO_DORNEL = 3,
    UNLOCK_SONG_CHARACTER_TEST = 4,
    UNLOCK_SONG_RANDOM_MODE = 5,
    UNLOCK_CHARACTER_PLAYER = 6,
    UNLOCK_CHARACTER_COMPANION = 7,
    UNLOCK_CHARACTER_OP = 8,
    UNLOCK_NOTE = 9,
    UNLOCK_BACKGROUND = 10,
    UNLOCK_MUSIC_SONG = 11,
    GET_COIN = 12,
    GET_ITEM = 13,
    UNLOCK_TOUCH_EFFECT = 14,
    UNLOCK_COMBO_TEXT = 15,
    UNLOCK_HEALTH_BAR = 16,
    UNLOCK_WEEK = 17,
}
