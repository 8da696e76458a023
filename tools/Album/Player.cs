/*
 * Gives the album's pictures a known player by wiping the preferences and, unless the player is
 * new, filling the stores with made-up progress. The values are fixed, so the same kind of player
 * looks the same in another run. Nothing happens while the kind stays the same, so progress made
 * between two such calls remains.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Progression;

namespace Album;

/// <summary>Sets up the player: somebody with coins, finished songs and reached goals, or somebody new.</summary>
internal static class Player
{
    /// <summary>
    /// Null until the first call, so that one sets up the player in either case.
    /// </summary>
    private static bool? wasNew;

    public static void Become(bool isNew)
    {
        if (wasNew == isNew)
            return;
        wasNew = isNew;
        // The language is chosen before the pictures are taken, so it has to survive the deletion
        // of all keys.
        int language = Preferences.GetInt("CurrentLanguage", 1);
        // The copy is needed because deleting changes the keys that are being walked through.
        foreach (string key in Preferences.Keys.ToArray())
            Preferences.Delete(key);
        Preferences.SetInt("CurrentLanguage", language);
        PlayerProgressStore.IsFirstHomeVisit = PlayerProgressStore.IsLoginBonusShown = true;
        LevelController.ins?.BeginAnew();
        if (isNew)
            return;

        DataStores.Instance.ProfileStore.SetPlayerName("Lampion");
        PlayerProgressStore.SetCoin(12480);
        PlayerProgressStore.SetNumberTimePlayGame(20);
        // Grows by 13370 before it is stored, so the first song gets 197620 points and 197 pp.
        // After the loop it holds the score of the last song, the highest, which the story takes
        // over.
        int score = 184_250;
        foreach (var song in SongCatalogue.Current.Songs.Where(song => song.week is >= 0 and < 4))
        {
            PlayerProgressStore.SetSongUnlock(GameMode.FreePlay, song.id, 1);
            PlayerProgressStore.SetWeekUnlock(GameMode.StoryMode, song.weekId, 1);
            PlayerProgressStore.SetWeekComplete(GameMode.StoryMode, song.weekId, 1);
            PlayerProgressStore.TrySetHighScore(GameMode.FreePlay, song.id, score += 13_370);
            PPRankingService.RecordSongPP(song.id, pp: score / 1000, mostPP: 400, GameDifficultMode.normal, speed: 1);
        }

        PlayerProgressStore.TrySetHighScore(GameMode.StoryMode, PlayerProgressStore.RunScoreId, score);

        // Reaches the goals at 0, 3, 6 and so on, so that lists show both reached and open ones.
        foreach (var goal in Resources.Load<AchievementCollection>(AchievementCollection.Path)!.AllAchievements.Where((_, i) => i % 3 == 0))
            DataStores.Instance.AchievementStore.SetAchievementCollected(goal.id);
    }
}
