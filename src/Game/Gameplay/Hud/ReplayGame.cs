using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>The offer to continue after a game over. It is accepted automatically when its countdown has run out.</summary>
public sealed class ReplayGame : Component
{
    private const int Seconds = 3;

    public TimeCountDown? txtCountDown;

    /// <summary>Empties while the countdown runs.</summary>
    public Image? dial;

    /// <summary>Continues after an ad.</summary>
    public SceneObject? btnRevival;

    public SceneObject? btnFreeRevival;

    /// <summary>Says what happens when the countdown has run out.</summary>
    public Text? hint;

    /// <summary>Shows the singer.</summary>
    public WorldView? singer;

    private bool isOfferFree;
    private bool isOpen;

    private static GameController Play => GameStatic.ins!.gameController;

    /// <summary>Whether the player can continue without an ad: new players once, and everybody at the beginning of a song.</summary>
    private static bool IsFree => PlaySetup.Current.Mode != GameMode.Food
        && (IsEarly || !PlayerProgressStore.IsFreeRevivalOffered && PlayerProgressStore.GetNumberTimePlayGame() <= GameConfig.TIME_PLAY_GAME_FREE_REVIVAL);

    private static bool IsEarly => Play.musicController.GetCurrentTimePlay() <= GameConfig.TIME_PLAY_SONG_FREE_REVIVAL;

    /// <summary>Shows an ad, after which the play continues. Without an ad the offer stays open.</summary>
    public void ShowAdsRewardToRevival()
    {
        txtCountDown?.Stop();
        if (!PlaySetup.Current.Rules.KeepsScores)
            GameController.AfterAd(Play.gameUI.OnRevivalAdRewarded);
        else
            Play.gameUI.ShowAdsRewardToRevival();
    }

    public void FreeRevival()
    {
        if (!Close())
            return;
        Play.Revival(half: IsEarly);
        AudioManager2.Instance.StopBGM();
    }

    public void Skip()
    {
        if (Close())
            Play.gameOver();
    }

    protected override void OnEnable()
    {
        isOpen = true;
        isOfferFree = IsFree;
        PlayerProgressStore.IsFreeRevivalOffered |= isOfferFree;
        btnFreeRevival?.SetActive(isOfferFree);
        btnRevival?.SetActive(!isOfferFree);
        hint?.Set(isOfferFree ? TextTranslator.Translate("Goes on by itself") : TextTranslator.Translate("Goes on by itself after a short break"));
        txtCountDown?.StartRun(Seconds, _ => TakeOffer());
        if (dial is not null)
            dial.fill = 1;
        dial?.FillTo(0, Seconds, Ease.Linear);
        if (singer is not null)
            StageFigures.Show(singer.Object, Play.mapData?.CurrentMyPlayer, "lose");
    }

    private void TakeOffer()
    {
        if (isOfferFree)
            FreeRevival();
        else
            ShowAdsRewardToRevival();
    }

    /// <summary>Closes the offer. Returns false if it was closed already.</summary>
    private bool Close()
    {
        if (!isOpen)
            return false;
        isOpen = false;
        txtCountDown?.Stop();
        GameUI.Close(Object);
        return true;
    }
}
