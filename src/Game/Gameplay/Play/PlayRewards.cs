using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Progression;

namespace LanternBeat.Gameplay;

/// <summary>Gives players what a won song brings besides coins: items for draws, performance points and a medal.</summary>
internal static class PlayRewards
{
    /// <summary>Gives some of every item that draws cost.</summary>
    public static void GiveItems(List<GachaItemData> given)
    {
        if (GameConfig.GACHA_SYSTEM_ENABLE < 1 || GameConfig.MAX_NUM_ITEM_BONUS_EACH_SONG < 1)
            return;
        foreach (var draw in GachaMasterCollection.Current.OpenGachas)
        {
            if (draw.itemRequire is not { } item)
                continue;
            int count = Dice.Range(1, GameConfig.MAX_NUM_ITEM_BONUS_EACH_SONG);
            PlayerProgressStore.AddGachaItem(item.id, count);
            given.Add(new(item, count));
        }
    }

    /// <summary>Records the performance points of a play and returns them. Those of players without a name go to the boards once they have one.</summary>
    public static int RecordPoints(GameController play)
    {
        var (music, difficulty) = (play.musicController, play.resultRecord.Difficulty);
        var (song, chart) = (music.currentSong, music.levelData);
        int most = song.maxPP != 0 ? song.maxPP : PPRankingService.ComputeMaxPP(
            music.GetTotalTimePlay(), HellSpeedRate(song, chart), chart.CalculateAvarageTimeBetweenTwoNote(), song.specialMaxPPBonus);
        int mostNow = (int)(PPRankingService.DifficultyRatio(difficulty) * most);
        int pp = play.playerPPSystem.ComputePlayPP(play.GetAccuracy(), mostNow);
        PPRankingService.RecordSongPP(play.songID, pp, mostNow, difficulty, play.GetSpeedRate());
        return pp;
    }

    public static void RecordMedal(GameController play) =>
        PlayerProgressStore.TrySetHighScoreStar(play.songID, Medal.GradeOf(play.GetAccuracy()));

    /// <summary>Returns a song's speed on the hardest difficulty, as a multiple of the base speed.</summary>
    private static float HellSpeedRate(Content.Song song, LevelData chart)
    {
        float speed = (GameConfig.DEFAULT_BOX_SPEED + chart.offsetSpeed) * song.GetSpeedMultiple(GameDifficultMode.hell) * GameConfig.BOOST_SPEED_UP_RATE;
        return MathF.Floor(Math.Max(speed / GameConfig.DEFAULT_BOX_SPEED, GameConfig.HELL_MODE_MIN_SPEED) * 10) / 10;
    }
}
