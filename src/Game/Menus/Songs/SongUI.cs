using System.Numerics;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Menus;

/// <summary>A row of the song list, for an unlocked or a locked song.</summary>
public class SongUI : ListCell
{
    private const float FlatSeconds = 0.2f;
    private static readonly Vector3 Flat = new(1.5f, 0.2f, 1);

    public Image plate;

    /// <summary>Pictures of <see cref="plate"/>.</summary>
    public Picture usual, chosen;

    public Image avatar;
    public Text songNameTxt, singerTxt, tempo;
    public Pips stars;
    public SceneObject? gNewIcon;

    /// <summary>Only in the template for unlocked songs.</summary>
    public Image? favoriteStar, medal;

    public Picture? liked, unliked;
    public Text? best;

    /// <summary>Stars that the player has won in the song. <see cref="stars"/> say how hard it is.</summary>
    public Pips? wonStars;

    /// <summary>One for each grade, the lowest first.</summary>
    public List<Picture> medals = [];

    public SwapCharacterSelect? swapCharacterSelect;
    public SceneObject? btnPreviewMusic, buttonLeaderboard, options;
    public DownloadButtonUI? downloadButton;

    /// <summary>Only in the template for locked songs.</summary>
    public SceneObject? unlockButton, unlockByCoinObject;

    public Text? numAdsRemainText, numCoinNeedText;

    public SongLine Line { get; private set; }

    protected ListSongController List { get; private set; }

    public virtual void SetInfo(SongLine line, ListSongController list)
    {
        (Line, List) = (line, list);
        var song = line.Song;
        avatar.picture = line.Cover;
        bool isAd = song.songType == SongType.ADS;
        songNameTxt.content = isAd ? $"<color=#7BE05E>[ADS]</color> {song.songName}" : song.songName;
        if (PlayerProgressStore.IsDebugMode)
            songNameTxt.content = $"{list.NumberOf(line)}.{song.songName}";
        singerTxt.content = song.singer;
        stars.Value = song.Stars;
        tempo.Set($"{song.bpm} BPM");
        tempo.SetActive(song.bpm > 0);
        gNewIcon?.SetActive(line.IsNew);
        swapCharacterSelect?.Init(song, line.IsSwapped);
        bool hasChoices = ModeInfo.Of(list.gameMode).CanFail && !isAd;   // the character test has its singer already
        swapCharacterSelect?.SetActive(hasChoices);
        options?.SetActive(hasChoices);
        downloadButton?.Show(!isAd && SongDownload.IsOffered(song) ? [song] : []);
        btnPreviewMusic?.SetActive(line.HasPreview);
        buttonLeaderboard?.SetActive(!isAd && SongLeaderboardController.HasBoard(song, list.gameMode));
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        plate.picture = List.Chosen == Line ? chosen : usual;
        if (favoriteStar is not null)
            favoriteStar.picture = Line.IsLiked ? liked : unliked;
        best?.Set($"{Line.Best:#,0}");
        best?.SetActive(Line.Best > 0);
        medal?.SetActive(Line.Grade > 0);
        wonStars?.SetActive(Line.WonStars > 0);
        wonStars?.Value = Line.WonStars;
        if (Line.Grade > 0 && medal is not null)
            medal.picture = medals[Math.Min(Line.Grade, medals.Count) - 1];
        unlockButton?.SetActive(Line.Lock.Films > 0);
        numAdsRemainText?.Set($"×{Line.Lock.Films}");
        unlockByCoinObject?.SetActive(Line.Lock.Coins > 0);
        numCoinNeedText?.Set($"{Line.Lock.Coins}");
    }

    /// <summary>Called when the row is touched outside its buttons. The name is pressed flat for a moment.</summary>
    public void Choose()
    {
        List.Choose(Line);
        var name = songNameTxt.Object;
        var aside = new Vector2((Flat.X - 1) / 2 * name.Size.X, 0);   // it gets longer to the right only, where it has room
        name.Sequence(s => s
            .Append(name.ScaleTo(Flat, FlatSeconds, Ease.InOutBounce)).Join(name.ShiftTo(aside, FlatSeconds, Ease.InOutBounce))
            .Append(name.ScaleTo(1, FlatSeconds, Ease.InOutBounce)).Join(name.ShiftTo(default, FlatSeconds, Ease.InOutBounce)));
    }

    public void Play() => List.starter.Play(Line);

    public void viewAdsToUnlock() => List.starter.Watch(Line);

    public void OnClickUnlockByCoin() => List.starter.Buy(Line);

    public void toggleLikeSong()
    {
        Line.Like(!Line.IsLiked);
        RefreshCellView();
    }

    /// <summary>Called when the player chooses the other singer.</summary>
    public void Swap(bool isSwapped) => Line.IsSwapped = isSwapped;

    public void OnClickPreviewSong()
    {
        Choose();
        MusicPlayerScreen.ins?.Open(Line.Song);
    }

    public void DownloadSong() => SongDownload.Offer([Line.Song]);

    public void OnClickLeaderboard() => SongLeaderboardController.Open(Line.Song);

    public void OnClickCustomSongOptionPopup()
    {
        Choose();
        SongOptionPopup.ins?.Show(Line, List);
    }
}
