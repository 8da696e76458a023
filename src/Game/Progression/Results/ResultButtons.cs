using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>The buttons that lead on from a result. One of them is large.</summary>
public sealed class ResultButtons : Component
{
    public SceneObject btnHome, btnNext, btnReplay;

    /// <summary>Used beside the button for the next song.</summary>
    public SceneObject btnReplaySmall;
    public SceneObject btnUnlockAndReplay, btnUnlockAndNext, btnUnlockByCoinAndNext, btnReplayPractice, buttonLeaderboard, buttonLeaderboardPP;
    public Text txtNext, txtNumAdsRemainCurrentSong, txtNumAdsRemainNextSong, txtNumCoinNeedNextSong;

    private static LevelController Levels => LevelController.ins;

    /// <summary>Shows the buttons for the result of an ordinary play.</summary>
    public void Layout(bool isWon)
    {
        var song = Levels.GetCurrentSong();
        bool isFree = PlaySetup.Current.Rules.IsFreePlay, isPractice = !PlaySetup.Current.Rules.KeepsScores;
        bool isBorrowed = PlaySetup.Current.Own is not null;   // only the stage belongs to the song
        var own = isBorrowed ? SongLock.Open : SongLock.Of(song, PlaySetup.Current.Mode);
        var next = Levels.GetNextSong();
        var coming = next is null ? SongLock.Open : SongLock.Of(next, PlaySetup.Current.Mode);

        // Only locked songs are offered for unlocking, and never in place of a next song that is open.
        bool hasNext = isFree ? isPractice && !isBorrowed || isWon && !PlaySetup.Current.IsCustom : isWon && PlaySetup.Current.Rules.CanFail;
        bool mayReplay = isFree ? isPractice || own.Films == 0 : !hasNext;
        bool isNextOpen = hasNext && (!isFree || coming.IsOpen);

        btnHome.SetActive(true);
        btnNext.SetActive(isNextOpen);
        if (next is null || DataTransaction.Instance.weekEnd is not null || PlaySetup.Current.Mode == GameMode.EventMode && next.week != song.week)
            txtNext.content = TextTranslator.Translate("Next");   // the result of the week, the event or the menu comes before the next song
        btnReplay.SetActive(mayReplay && !hasNext);
        btnReplaySmall.SetActive(mayReplay && hasNext);
        btnUnlockAndReplay.SetActive(isFree && !mayReplay);
        txtNumAdsRemainCurrentSong.Set($"x{own.Films}");
        btnUnlockAndNext.SetActive(hasNext && !isNextOpen && coming.Films > 0);
        txtNumAdsRemainNextSong.Set($"x{coming.Films}");
        btnUnlockByCoinAndNext.SetActive(hasNext && !isNextOpen && coming.Coins > 0);
        txtNumCoinNeedNextSong.Set($"{coming.Coins}");
        btnReplayPractice.SetActive(!isWon && PlaySetup.Current.Rules.IsRanked && ModeInfo.Of(GameMode.PracticeFreePlay).IsOffered);
        buttonLeaderboard.SetActive(!isBorrowed && SongLeaderboardController.HasBoard(song, PlaySetup.Current.Mode));
        buttonLeaderboardPP.SetActive(PPRankingService.IsEnabled);
    }

    /// <param name="isWon">Whether the challenge was won. If not, it can only be tried again.</param>
    /// <param name="mayPass">Whether a rewarded ad may open the next challenges.</param>
    public void LayoutChallenge(bool isWon, bool mayPass)
    {
        foreach (var button in Object.Children)
            button.SetActive(button == btnHome || button == (isWon ? btnNext : btnReplay) || mayPass && button == btnUnlockAndNext);
        txtNumAdsRemainNextSong.content = TextTranslator.Translate("Next");
    }
}
