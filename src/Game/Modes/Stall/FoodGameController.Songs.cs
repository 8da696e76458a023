using System.Collections;
using System.Numerics;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

// A song, from the open plate to the snack. Its stage stays hidden; its singer stands on the plate.
public sealed partial class FoodGameController
{
    private const float BelowPlate = 0.2f;
    private const int SingerOrder = 21;

    /// <summary>Scale of singers on a plate.</summary>
    public float singerSize = 0.46f;

    // For songs that bring none of their own.
    public SceneObject boxSquarePrefabDefault, boxSquareLongPrefabDefault, tapAreaPrefabDefault;
    public FoodList listFoodDefault;

    private Routine? songLoading;
    private Character? guest;
    private float health;

    public override void OnMapLoaded(MapData stage)
    {
        stage.food ??= GetFood(listFoodDefault.list, stage);
        (stage.listStartAnimation, stage.listEndAnimation, stage.listLoseAnimation) = ([], [], [videoPlayerEndGame]);
        (stage.enemyDamage, stage.hpReduceWhenPressWrong, stage.hasCharacterShadow) = (0, 1, false);
        stage.tapArea ??= tapAreaPrefabDefault;
        stage.shortNote ??= boxSquarePrefabDefault;
        stage.longNote ??= boxSquareLongPrefabDefault;
    }

    /// <summary>Keeps the lose animation, as it belongs to the stall.</summary>
    public override void PrepareStartAnimations() { }

    public override IEnumerator LoadMyPlayer(MapData? characterSource)
    {
        var stage = mapData!;
        stage.myPlayer = stage.activeMyPlayer = defaultPlayer;
        stage.myPlayers = [defaultPlayer];
        yield return null;
    }

    public override IEnumerator LoadCompanionPlayer(MapData? characterSource) { yield break; }

    public override IEnumerator LoadOPPlayer(MapData? characterSource)
    {
        if (mapData!.opPlayer is not { } singer || currentDisk is not { Object: var plate })
            yield break;
        guest = singer;
        currentDisk.steam.SetActive(false);
        singer.SetActive(true);
        yield return singer.LoadCharacterResource();
        singer.Object.SetParent(defaultPlayer.Object.Parent);
        singer.Object.Order = SingerOrder;
        bool looksRight = plate.Position.X < defaultPlayer.Object.Position.X;
        singer.Object.LocalScale = new(looksRight == singer.isPlayerPrefab ? -singerSize : singerSize, singerSize, 1);
        singer.SetPosition(plate.Position - new Vector3(0, BelowPlate, 0));
        singer.Object.PunchScale(0.3f * singerSize, 0.4f, vibrato: 3);
        AudioManager2.Instance.PlaySFX("pop");
    }

    public override IEnumerator LoadNoteTheme()
    {
        yield return base.LoadNoteTheme();
        tTapArea.SetActive(true);
    }

    /// <summary>
    /// Last step of loading. Sets the health of the snack, which depends on the
    /// speed, and the health that the player has left from the last song.
    /// </summary>
    public override void NoOpHook()
    {
        if (mapData!.food is { } served)
            currentDisk!.food = served with { health = GetFoodHealth() };
        healthBar.SetPlayerHealth(health);
    }

    /// <summary>Returns the health that the snack will give. Harder and faster songs leave better snacks.</summary>
    public int GetFoodHealth() => (int)PlaySetup.Current.Difficulty + (int)GetSpeedRate() + GameConfig.DEFAULT_HEALTH_INCREASE_FOOD;

    /// <summary>Returns the snack whose colour is closest to that of the song's singer. If the singer has none, any snack is returned.</summary>
    public static Food? GetFood(IReadOnlyList<Food> foods, MapData stage) =>
        stage.opPlayer is not { } singer || foods.Count == 0 ? null
        : singer.isCustomHealthBarColor ? foods[ClosestColorIndex([.. foods.Select(static food => food.color)], singer.healthBarColor)]
        : Dice.Pick(foods);

    public static int ClosestColorIndex(IReadOnlyList<Colour> colours, Colour target)
    {
        int closest = 0;
        for (int i = 1; i < colours.Count; i++)
            if (ColorDistance(colours[i], target) < ColorDistance(colours[closest], target))
                closest = i;
        DebugLogger.Log($"ClosestColor {colours.Count} target {target} colordiff {ColorDistance(colours[closest], target)}");
        return closest;
    }

    public static float ColorDistance(Colour a, Colour b) =>
        MathF.Sqrt((a.R - b.R) * (a.R - b.R) + (a.G - b.G) * (a.G - b.G) + (a.B - b.B) * (a.B - b.B));

    public override void AfterEndAnimations()
    {
        isReadyToStart = true;
        WinResult();
    }

    /// <summary>Ends the song. The singer leaves, and a snack lies on the plate.</summary>
    public override void WinResult()
    {
        var disk = currentDisk!;
        platesWon++;
        EndSongHere();
        disk.ShowFood();
        defaultPlayer.PlayAnimationByName("Hey");
        RefillDisk(disk);
        ReturnToTable();
    }

    /// <summary>Covers the plate again, with another song on it.</summary>
    public override void OnSongDownloadFailed(Song song)
    {
        if (currentDisk is not { } disk)
            return;
        Log.Error($"{song.id} can't be played at the stall.");
        AssetDeliveryDownload.Instance.Discard(song);
        EndCover();
        EndSongHere();
        disk.Close();
        RefillDisk(disk);
        isReadyToStart = true;
        ReturnToTable();
        ToastManager.Instance.showToast(TextTranslator.Translate("That plate had gone cold. Here is a fresh one!"));
    }

    private void Serve(Disk disk, Song song)
    {
        int revivals = LevelController.ins.numRevival;   // they count for all plates together
        LevelController.ins.Begin(PlaySetup.Current.ForSong(song.id) with { Difficulty = disk.difficulty, IsContinued = true });
        LevelController.ins.numRevival = revivals;
        (songID, isDataSwap, health) = (song.id, song.isDataSwap, healthBar.currentHealth);
        StartRecord(song);
        LuckyItemManager.ins?.GetListLuckyItemsByType(LuckyItemType.LuckyStar)?.StartAnew();
        songLoading = StartRoutine(LoadSafely(song));
    }

    private void EndSongHere()
    {
        songLoading?.Stop();
        ClearStage();
        guest.Alive()?.Object.DestroyNow();
        guest = null;
        musicController.SetCanStartGame(false);
        StartRecord(LevelController.ins.GetCurrentSong());   // starts anew, since the points of the last song are in the total already
        currentDisk = null;
    }
}
