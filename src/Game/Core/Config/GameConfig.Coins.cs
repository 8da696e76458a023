namespace LanternBeat.Core;

// Coins and other rewards, and what they buy.
public static partial class GameConfig
{
    public static int DEFAULT_PLAYER_COIN = 100;

    // Coins for a play, if the song doesn't set them itself.
    [Remote("NCOINBES")] public static int NUM_COIN_BONUS_EACH_SONG = 5;
    [Remote("NCOINBESE")] public static int NUM_COIN_BONUS_EACH_SONG_EASY = 3;
    [Remote("NCOINBESHA")] public static int NUM_COIN_BONUS_EACH_SONG_HARD = 10;
    [Remote("NCOINBESHE")] public static int NUM_COIN_BONUS_EACH_SONG_HELL = 15;
    [Remote("NCOINBESWC")] public static int NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR = 5;
    [Remote("NCOINBESWCE")] public static int NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR_EASY = 3;
    [Remote("NCOINBESWCHA")] public static int NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR_HARD = 10;
    [Remote("NCOINBESWCHE")] public static int NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR_HELL = 15;
    [Remote("NCOINBESSG")] public static int NUM_COIN_BONUS_EACH_SONG_SHOOTING_GAME = 5;
    [Remote("NCOINBESSGE")] public static int NUM_COIN_BONUS_EACH_SONG_SHOOTING_GAME_EASY = 3;
    [Remote("NCOINBESSGHA")] public static int NUM_COIN_BONUS_EACH_SONG_SHOOTING_GAME_HARD = 10;
    [Remote("NCOINBESSGHE")] public static int NUM_COIN_BONUS_EACH_SONG_SHOOTING_GAME_HELL = 15;
    [Remote("NCOINBESC")] public static int NUM_COIN_BONUS_EACH_SONG_CHALLENGE = 10;
    [Remote("NCOINBESCE")] public static int NUM_COIN_BONUS_EACH_SONG_CHALLENGE_EASY = 5;
    [Remote("NCOINBESCHA")] public static int NUM_COIN_BONUS_EACH_SONG_CHALLENGE_HARD = 15;
    [Remote("NCOINBESCHE")] public static int NUM_COIN_BONUS_EACH_SONG_CHALLENGE_HELL = 20;
    [Remote("NCOINBESTH")] public static int NUM_COIN_BONUS_EACH_SONG_PLINKROW = 5;
    [Remote("NCOINBESCT")] public static int NUM_COIN_BONUS_EACH_SONG_CHARACTER_TEST = 5;
    [Remote("MAXNIBES")] public static int MAX_NUM_ITEM_BONUS_EACH_SONG = 20;

    // Every few songs one costs coins, each more than the one before. Ads unlock the others.
    [Remote("NSBSMUBC")] public static int NUM_SONG_BEFORE_SONG_MUST_UNLOCK_BY_COIN = 2;
    [Remote("NCOINUES")] public static int NUM_COIN_UNLOCK_EACH_SONG = 40;
    [Remote("NCIFESNU")] public static int NUM_COIN_INCREASE_FOR_EACH_SONG_NEED_UNLOCK = 10;
    [Remote("MAXCNTUS")] public static int MAX_COIN_NEED_TO_UNLOCK_SONG = 300; // below 1: no limit

    // Every few characters one costs coins, each more than the one before.
    [Remote("NCBCMUBC")] public static int NUM_CHARACTER_BEFORE_CHARACTER_MUST_UNLOCK_BY_COIN = 3;
    [Remote("NCUCHARD")] public static int NUM_COIN_UNLOCK_CHARACTER_DEFAULT = 180;
    [Remote("NCIFECNU")] public static int NUM_COIN_INCREASE_FOR_EACH_CHARACTER_NEED_UNLOCK = 100;
    [Remote("MAXCNTUC")] public static int MAX_COIN_NEED_TO_UNLOCK_CHARACTER = 250; // below 1: no limit

    // Songs and weeks in lists.
    [Remote("NATUSONG")] public static int NUMBER_ADS_TO_UNLOCK_SONG = 0;
    [Remote("NSTUSONG")] public static int NUMBER_STAR_TO_UNLOCK_SONG = 3;
    public static int NUMBER_SONG_LAST_UNLOCK = 2;
    [Remote("NSNIL")] public static int NUM_SONGS_NEW_IN_LIST = 5; // not as many as the catalogue has, or all songs would be new
    [Remote("MAXWSIGAME")] public static int MAX_WEEK_SHOW_IN_GAME = 100000;
    [Remote("MWIMTUFW")] public static int MIN_WEEK_IN_MOD_TO_UNLOCK_FIRST_WEEK = 3;
    [Remote("LMODIS")] public static string LIST_MOD_ID_SORTED = ""; // ids, separated by commas; empty: as in the catalogue

    // Coins for watching ads.
    [Remote("GMCOINBAE")] public static int GET_MORE_COIN_BY_ADS_ENABLE = 1;
    [Remote("NCOINGMBA")] public static int NUM_COIN_GET_MORE_BY_ADS = 10;
    [Remote("NTGMCBAPD")] public static int NUM_TIME_GET_MORE_COIN_BY_ADS_PER_DAY = 10;
    [Remote("LCOINBRBA")] public static float[] LIST_COIN_BOOST_RATE_BY_ADS = [2, 2, 2, 3, 3, 4, 5, 4, 3, 3, 2, 2, 2]; // from one end of the slider to the other
    [Remote("NAAPR")] public static int NUM_AD_ACCUMULATE_PER_REWARD = 5;
    [Remote("NROAAPD")] public static int NUM_REWARD_OF_AD_ACCUMULATE_PER_DAY = 7;
}
