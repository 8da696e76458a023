using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Gives access to the controller of the running play, and to some values of <see cref="PlayerProgressStore"/>, which need no play.</summary>
public sealed class GameStatic : Component
{
    private static GameStatic? current;

    public GameController gameController;

    /// <summary>Null outside a play.</summary>
    public static GameStatic? ins => Services.Current(current);

    public static int getTotalNumberSongUnlock() => PlayerProgressStore.GetTotalNumberSongUnlock();

    public static void countTotalNumberSongUnlock() => PlayerProgressStore.IncreaseTotalNumberSongUnlock();

    public static List<string> getListLastSongsUnlock() => PlayerProgressStore.GetLastSongsUnlock();

    public static void setLastSongsUnlock(string songId) => PlayerProgressStore.AddLastSongUnlock(songId);

    public static int getHighScoreStar(string songId) => PlayerProgressStore.GetHighScoreStar(songId);

    public static bool isRemoveAds() => PlayerProgressStore.IsRemoveAds();

    protected override void OnCreate() => current = this;
}
