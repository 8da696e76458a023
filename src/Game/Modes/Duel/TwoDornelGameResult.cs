using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>Result screen of a duel: shows the winner and how both have played, and offers another duel.</summary>
public sealed class TwoDornelGameResult : Component
{
    /// <summary>Names the winner.</summary>
    public Text gameResult;

    public SceneObject title;

    // Panels of player 1 and player 2.
    public DuelPlayerPanel firstPlayerContainer, secondPlayerContainer;

    public SceneObject buttonContainer, btnReplay, btnUnlockAndReplay;

    /// <summary>Seconds between the parts of the screen, which appear one after another.</summary>
    public float animTime = 0.35f;

    private static LevelController Levels => LevelController.ins;

    private static GameResultSceneController Flow => GameResultSceneController.ins;

    public void Show(IDuelGamePlay balance)
    {
        DebugLogger.Log($"FIRST PLAYER RESULT: {balance.FirstPlayer}");
        DebugLogger.Log($"SECOND PLAYER RESULT: {balance.SecondPlayer}");
        bool isOpen = SongLock.Of(Levels.GetCurrentSong(), GameMode.TwoDornel).IsOpen;
        btnReplay.SetActive(isOpen);
        btnUnlockAndReplay.SetActive(!isOpen);
        if (balance.Leader != DuelResult.Draw)
            AudioManager2.Instance.PlaySFX("cheeringppl");

        var (first, second) = (balance.FirstPlayer, balance.SecondPlayer);
        var winner = balance.Leader switch
        {
            DuelResult.FirstPlayerWin => first,
            DuelResult.SecondPlayerWin => second,
            _ => null,
        };
        gameResult.Set(winner is null ? TextTranslator.Translate("DRAW") : $"{TextTranslator.Translate("WIN")}: {winner.Tag}");
        if (!Levels.isSelectPlayer1)
            (first, second) = (second, first);
        firstPlayerContainer.Show(first, winner);
        secondPlayerContainer.Show(second, winner);
        StartRoutine(Reveal());
    }

    public void OnClickBtnReplay() => Flow.OnBtnReplayClick();

    /// <summary>Shows a rewarded ad and starts another duel. One ad is enough for that, even if the song needs more of them to stay open.</summary>
    public void OnClickBtnUnlockAndReplay()
    {
        if (!Flow.isLeaving)
            PlayGate.Watch(Levels.GetCurrentSong(), GameMode.TwoDornel, OnClickBtnReplay);
    }

    private IEnumerator Reveal()
    {
        SceneObject[] pieces = [title, firstPlayerContainer.Object, secondPlayerContainer.Object, buttonContainer];
        foreach (var piece in pieces)
            piece.SetActive(false);
        foreach (var piece in pieces)
        {
            piece.SetActive(true);
            piece.LocalScale = new(0.9f, 0.9f, 1);
            piece.ScaleTo(1, 0.2f, Ease.OutBack);
            AudioManager2.Instance.PlaySFX("clickText");
            yield return Wait.Seconds(animTime);
        }
    }
}
