namespace LanternBeat.Core;

// Timing of music, notes and voices.
public static partial class GameConfig
{
    [Remote("DTPMUSIC")] public static float DELAY_TIME_PLAY_MUSIC = 0.05f;
    [Remote("DTCDEF")] public static float DELAY_TIME_CUSTOM_DEFAULT = 0.175f;

    [Remote("MINTSOAMN")] public static float MIN_TIME_SHOW_OP_AFTER_MY_NOTE = 0.5f;
    [Remote("TIMEB2NCI")] public static float TIME_BETWEEN_2_NOTE_CAN_IGNORE = 0.01f; // of two notes in a lane that are closer, one is dropped
    [Remote("NUMBCN")] public static float NUM_BEAT_COMBINE_NOTE = 0.36f; // notes that are closer become one
    [Remote("MTBTT")] public static float MIN_TIME_BETWEEN_TWO_TURN = 2;
    [Remote("MTSMNHFE")] public static float MIN_TIME_SHOW_MULTI_NOTE_HIT_FADE_EFFECT = 0.076f;
    [Remote("ANIMTIME")] public static float ANIM_TIME = 0.1f;
    [Remote("TIMEYTLOAD")] public static float TIME_WAIT_VIDEO_SITE_LOAD = 5; // seconds that a video with its own sound may take to begin

    // How long a voice is heard before and after its note, in beats.
    [Remote("VOICEBEFORE")] public static float VOICE_BPM_BEFORE = 0.2f;
    [Remote("VOICEAFTER")] public static float VOICE_BPM_AFTER = 0.5f;

    // Length of the part that a mode plays.
    [Remote("TIMEFOODS")] public static float TIME_FOOD_SONG = 30;
    [Remote("TIMECTS")] public static float TIME_CHARACTER_TEST_SONG = 45;

    // The character test.
    [Remote("OMNIW")] public static int OFFSET_MIDI_NOTE_ID_WRONG = 6; // semitones for each lane by which a touch misses the right one
    [Remote("OTMUMT")] public static float OFFSET_TIME_MUST_UPDATE_MUSIC_TIME = 0.4f;
    [Remote("OPTPY")] public static float OFFSET_PAUSE_TUTORIAL_POS_Y = 0.1f; // distance past the line at which a missed note stops the play
    [Remote("OTTOBFV")] public static float OFFSET_TIME_TURN_OFF_PLAYER_VOICE = 0;
}
