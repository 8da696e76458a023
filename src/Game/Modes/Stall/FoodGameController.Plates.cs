using System.Collections;
using System.Numerics;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

// What happens between songs: plates are dealt, opened and eaten from.
public sealed partial class FoodGameController
{
    private const int Difficulties = 3;   // there is no lid for hell
    private const float FlightSeconds = 0.5f;
    private const float BiteSeconds = 0.35f;
    private const float HintHeight = 0.4f;

    private static readonly Colour Resting = new(0.45f, 0.45f, 0.55f);   // tint of the drums between two songs

    private static readonly ActionEvent Eaten = new() { eventId = "snack-eaten" };

    public List<Disk> disks = [];

    /// <summary>The character at the counter, who eats and sings every song.</summary>
    public Character defaultPlayer;

    /// <summary>Shown once at the start, while a snack is eaten, and when the health has run out.</summary>
    public SceneObject videoPlayerEnter, videoPlayerEat, videoPlayerEndGame;

    /// <summary>Points to a plate that can be tapped.</summary>
    public SceneObject hint;

    public Sound? tableMusic;

    private readonly List<Song> songPool = [];
    private int refillCount;
    private Routine? entrance;

    /// <summary>The open plate, while its song loads or is played. Else null.</summary>
    public Disk? currentDisk { get; private set; }

    public void RandomDisks()
    {
        FillPool();
        foreach (var disk in disks)
        {
            disk.onClick = OnDiskClick;
            RefillDisk(disk);
        }
    }

    /// <summary>Puts a new song on a plate. Each plate that is filled gets the next difficulty.</summary>
    public void RefillDisk(Disk disk) => disk.Deal(DrawSong(), (GameDifficultMode)(refillCount++ % Difficulties));

    public void OnDiskClick(Disk disk)
    {
        if (!isReadyToStart || currentDisk is not null)
            return;
        if (disk.hasFood && gameState is not (GameState.PLAYING or GameState.PAUSE))
            StartRoutine(EatFood(disk));
        else
            OpenDisk(disk);
    }

    public void OpenDisk(Disk disk)
    {
        if (currentDisk is not null || !disk.canOpen)
            return;
        if (disk.song is not { } song)
        {
            disk.diskUp.ShakeHead();
            ToastManager.Instance.showToast(TextTranslator.Translate("The kitchen has no songs right now."));
            return;
        }

        currentDisk = disk;
        isReadyToStart = false;
        LeaveTable();
        disk.OpenAnim();
        StartRoutine(EnsureSongRoutine(song, () => AfterAd(() => Serve(disk, song))));
    }

    /// <summary>Downloads the song if necessary, then continues. If that fails, the plate is covered again.</summary>
    public IEnumerator EnsureSongRoutine(Song song, Action then)
    {
        var delivery = AssetDeliveryDownload.Instance;
        if (!song.isIncludeInBuild)
        {
            SceneLoading.Instance.StartLoading();
            yield return delivery.CheckAndDownloadMap(song, autoUnloadAsset: false, unloadAllLoadedObjects: false);
            EndCover();
        }

        if (delivery.IsLoaded(song))
            then();
        else
            OnSongDownloadFailed(song);
    }

    public IEnumerator EatFood(Disk disk)
    {
        DebugLogger.Log("OnEatFood");
        var (result, food) = (DataTransaction.Instance, disk.food!);
        result.totalDisk++;
        PlayerProgressStore.TrySetHighScore(GameMode.Food, PlatesId, result.totalDisk);   // at once, as the game may be closed before the result
        result.eatenFoods.Add(food);
        GameActivityCenter.Instance.PushActivity(new ActionEventActivity(Eaten));
        isReadyToStart = false;
        LeaveTable();
        AudioManager2.Instance.PauseBGM();

        var mouth = defaultPlayer.GetCenterPosition();
        disk.steam.SetActive(false);
        disk.sprFood.Object.MoveInWorldTo(mouth, FlightSeconds);
        yield return Wait.Seconds(FlightSeconds);
        disk.Close();
        yield return EatAnimation(food, mouth);
        Table.ShowHealing(food.health);
        healthBar.SetPlayerHealth(healthBar.currentHealth + food.health);
        isReadyToStart = true;
        ReturnToTable();
    }

    /// <summary>Ends the entrance if it still runs.</summary>
    public override void SkipAnimation()
    {
        if (entrance is not { IsDone: false })
        {
            base.SkipAnimation();
            return;
        }

        entrance.Stop();
        videoPlayerEnter.SetActive(false);
        EndEntrance();
    }

    private IEnumerator PlayEntrance()
    {
        gameUI.StartAnimation();
        Forget(videoPlayerEnter);
        yield return stageAnimations.PlayAnimationObject(videoPlayerEnter);
        EndEntrance();
    }

    private void EndEntrance()
    {
        gameUI.HideSkipButton();
        OnLoadingDone();
        ReturnToTable();
    }

    private IEnumerator OpenStall()
    {
        yield return SeatPlayer();
        SetTapAreaTransparent();
        UpdateTapAreaPosition(0);
        healthBar.myIcon?.picture = defaultPlayer.icon;
        healthBar.opIcon?.picture = disks[0].lids[0];   // the opponents are still hidden
        EndCover();
        entrance = StartRoutine(PlayEntrance());
    }

    /// <summary>Puts the character that the player has chosen at the counter.</summary>
    private IEnumerator SeatPlayer()
    {
        if (!DataStores.Instance.ProfileStore.IsCharacterChanged)
            yield break;
        var resource = SelectedCharacterResource.Instance.Player;
        Character? guest = null;
        yield return TakeFirst<Character>(resource.Load(this), template => guest = template.Object.Clone(active: false).Need<Character>());
        if (guest is null)
            yield break;
        guest.characterResource = resource;
        yield return guest.LoadCharacterResource();
        MapData.ReplaceCharacterObject(defaultPlayer, guest);
        if (defaultPlayer.GetFocusTransform() is { } usual && guest.GetFocusTransform() is { } face)
            guest.Object.Position += new Vector3(0, Math.Max(0, usual.Position.Y - face.Position.Y), 0);   // raises small singers, whose faces the counter would hide
        defaultPlayer.Object.DestroyNow();
        defaultPlayer = guest;
        guest.SetActive(true);
    }

    /// <summary>Shows the snack bite after bite, while the character enjoys it.</summary>
    private IEnumerator EatAnimation(Food food, Vector3 mouth)
    {
        videoPlayerEat.Position = mouth;
        videoPlayerEat.SetActive(true);
        var snack = videoPlayerEat.Need<Sprite>();
        snack.picture = food.foodImage;
        for (int bite = 0; bite < food.bites.Count; bite++)
        {
            defaultPlayer.Sing(bite % 4);
            yield return Wait.Seconds(BiteSeconds);
            AudioManager2.Instance.PlaySFX($"eat{bite % 3 + 1}");
            snack.picture = food.bites[bite];
            videoPlayerEat.PunchScale(0.2f, 0.2f, vibrato: 2);
        }

        defaultPlayer.PlayAnimationByName("Hey");
        yield return Wait.Seconds(BiteSeconds);
        videoPlayerEat.SetActive(false);
    }

    /// <summary>Lets the player choose a plate, by finger or by key.</summary>
    private void ReturnToTable()
    {
        Table.ShowTable(isFree: true);
        AudioManager2.Instance.PlayBGMusicTemp(tableMusic);
        var next = disks.Find(static disk => disk.hasFood) ?? disks[0];
        hint.Position = next.Object.Position + new Vector3(0, HintHeight, 0);
        hint.Child("Key")?.Get<Text>()?.Set(LaneKeys.SignOf(disks.IndexOf(next)));
        hint.SetActive(DataTransaction.Instance.totalDisk == 0);
        tTapArea.Tint = Resting;
        tTapArea.SetActive(true);
    }

    private void LeaveTable()
    {
        hint.SetActive(false);
        Table.ShowTable(isFree: false);
    }

    private Song? DrawSong()
    {
        if (songPool.Count == 0)
            FillPool();
        if (songPool.Count == 0)
            return null;
        int place = Dice.Next(songPool.Count);
        var song = songPool[place];
        songPool.RemoveAt(place);
        return new(song);
    }

    private void FillPool() => songPool.AddRange(LevelController.ins.songData?.listSongOffline.Where(static song => song.id != Song.TutorialId && LevelController.ins.GetSong(song.id) is not null) ?? []);
}
