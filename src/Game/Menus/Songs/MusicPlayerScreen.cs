using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>A small player that slides in from the side and plays the previews of all songs.</summary>
public sealed class MusicPlayerScreen : Component
{
    private const int PLAY_REPEAT_NONE = 0;
    private const int PLAY_REPEAT_ONE = 1;
    private const int PLAY_REPEAT_ALL = 2;
    private const float SlideSeconds = 0.3f;
    private const float Margin = 76;

    private static readonly Colour Inactive = new(0.5f, 0.5f, 0.5f);
    private static MusicPlayerScreen? current;

    public SceneObject container;
    public SceneObject btnPlay, btnPause;

    /// <summary>Grey while the option is off.</summary>
    public Image btnRandomImage, btnRepeatImage;

    public Picture repeatAll, repeatOne;
    public Text songNameTxt, songTimeTxt;

    /// <summary>Position in the song, in seconds.</summary>
    public Slider songPlayProgress;

    /// <summary>The player of the song list that is open, or was open last. Null if there is none.</summary>
    public static MusicPlayerScreen? ins => current.Alive();

    public bool IsShown { get; private set; }

    private static SongPreview Preview => SongPreview.Instance;

    private static List<Song> Candidates => LevelController.ins.listSong.FindAll(static s => s.MusicPreviewAssetUrl.Length > 0);

    /// <summary>Slides in and plays a song.</summary>
    public void Open(Song song)
    {
        OnClickButtonShow();
        Preview.Play(song);
        Preview.Resume();   // the same song may be paused or at its end
    }

    public void OnClickButtonShow() => Slide(isShown: true);

    public void OnClickButtonHide()
    {
        Slide(isShown: false);
        Preview.Stop();
    }

    public void OnClickButtonPlay()
    {
        if (Preview.Song is not null)
            Preview.Resume();
        else if (Candidates is { Count: > 0 } songs)
            Preview.Play(Dice.Pick(songs));
    }

    public void OnClickButtonPause() => Preview.Pause();

    public void OnClickButtonNext() => Go(1, hasAd: true);

    public void OnClickButtonPrevious() => Go(-1, hasAd: true);

    public void OnClickButtonRandomMusic()
    {
        PlayerProgressStore.SetPlayRandomMusic(!PlayerProgressStore.IsPlayRandomMusic());
        ShowSwitches();
    }

    /// <summary>Switches between no repeat, one song, and all songs.</summary>
    public void OnClickButtonRepeatMusic()
    {
        PlayerProgressStore.SetPlayRepeatMusicType((PlayerProgressStore.GetPlayRepeatMusicType() + 1) % 3);
        ShowSwitches();
    }

    /// <summary>Called whenever the slider moves. Jumps in the song only if the player has moved it.</summary>
    public void OnSongProgressChanged(float seconds)
    {
        if (MathF.Abs(seconds - Preview.Time) > 1)
            Preview.Seek(seconds);
    }

    // Each song list has its own player, but only that of the open one answers.
    protected override void OnEnable()
    {
        current = this;
        ShowSwitches();
        Preview.onEnded.Add(OnSongEnded);
        Preview.onFailed.Add(OnFailed);
    }

    /// <summary>The music stops when the player leaves the songs, so this panel is closed as well.</summary>
    protected override void OnDisable()
    {
        IsShown = false;
        container.Alive()?.SetActive(false);
        Preview?.onEnded.Remove(OnSongEnded);
        Preview?.onFailed.Remove(OnFailed);
    }

    protected override void OnUpdate()
    {
        if (!IsShown)
            return;
        bool isOn = Preview.IsPlaying || Preview.IsLoading;
        btnPlay.SetActive(!isOn);
        btnPause.SetActive(isOn);
        songNameTxt.Set(Preview.IsLoading ? TextTranslator.Translate("Loading...") : Preview.Song?.songName ?? "");
        songTimeTxt.Set($"{(int)Preview.Time / 60:00}:{(int)Preview.Time % 60:00}");
        songPlayProgress.max = MathF.Max(1, Preview.Length);
        songPlayProgress.Show(Preview.Time);
    }

    private static void Go(int way, bool hasAd)
    {
        var songs = Candidates;
        if (PlayerProgressStore.IsPlayRandomMusic())
            songs.RemoveAll(static s => s == Preview.Song);
        if (songs.Count == 0)
            return;
        int place = Preview.Song is { } playing ? songs.IndexOf(playing) : -1;
        if (PlayerProgressStore.IsPlayRandomMusic())
            Preview.Play(Dice.Pick(songs));
        else
            Preview.Play(songs[place < 0 ? way > 0 ? 0 : songs.Count - 1 : (place + way + songs.Count) % songs.Count]);
        if (hasAd)
            AdsManager.Instance.ShowAdsAndLoading(isMain: true);
    }

    private void OnSongEnded()
    {
        switch (IsShown ? PlayerProgressStore.GetPlayRepeatMusicType() : PLAY_REPEAT_ONE)
        {
            case PLAY_REPEAT_ONE:
                Preview.Resume();
                break;
            case PLAY_REPEAT_ALL:
                Go(1, hasAd: false);
                break;
        }
    }

    /// <summary>Tells the player only while the panel is open. If it is closed, the preview has started by itself because a song was chosen.</summary>
    private void OnFailed()
    {
        if (IsShown)
            ToastManager.Instance.showToast(TextTranslator.Translate("No ads or network is not available, please try again later"), mark: ToastMark.Warning);
    }

    private void ShowSwitches()
    {
        int repeats = PlayerProgressStore.GetPlayRepeatMusicType();
        btnRandomImage.tint = PlayerProgressStore.IsPlayRandomMusic() ? Colour.White : Inactive;
        btnRepeatImage.tint = repeats == PLAY_REPEAT_NONE ? Inactive : Colour.White;
        btnRepeatImage.picture = repeats == PLAY_REPEAT_ONE ? repeatOne : repeatAll;
    }

    /// <summary>Slides the panel in or out. Outside the window it is inactive, so that keys don't reach it.</summary>
    private void Slide(bool isShown)
    {
        IsShown = isShown;
        container.SetActive(true);
        float from = container.Shift.X, to = isShown ? container.Size.X + Margin : 0;
        this.Tween(SlideSeconds, Ease.OutQuad, (_, share) =>
        {
            container.Shift = new(float.Lerp(from, to, share), 0);
            if (share >= 1 && !isShown)
                container.SetActive(false);
        }, id: nameof(Slide));
    }
}
