using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>Says who has won a duel, how both have played, and offers another one.</summary>
public sealed class TwoDornelGameResult : Component
{
    /// <summary>Who has won.</summary>
    public Text gameResult;

    public SceneObject title;

    // By the numbers of the players.
    public DuelPlayerPanel firstPlayerContainer, secondPlayerContainer;

    public SceneObject buttonContainer, btnReplay, btnUnlockAndReplay;

    /// <summary>Seconds from one thing that appears to the next.</summary>
    public float animTime = 0.35f;

    private static LevelController Catalogue => LevelController.ins;

    private static GameResultSceneController Flow => GameResultSceneController.ins;

    public void Show(IDuelGamePlay balance)
    {
        DebugLogger.Log($"FIRST PLAYER RESULT: {balance.FirstPlayer}");
        DebugLogger.Log($"SECOND PLAYER RESULT: {balance.SecondPlayer}");
        bool isOpen = SongLock.Of(Catalogue.GetCurrentSong(), GameMode.TwoDornel).IsOpen;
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
        if (!Catalogue.isSelectPlayer1)
            (first, second) = (second, first);
        firstPlayerContainer.Show(first, winner);
        secondPlayerContainer.Show(second, winner);
        StartRoutine(Reveal());
    }

    public void OnClickBtnReplay() => Flow.OnBtnReplayClick();

    /// <summary>Each film is good for a duel, whether or not it was the last that the song needed.</summary>
    public void OnClickBtnUnlockAndReplay()
    {
        if (!Flow.isLeaving)
            PlayGate.Watch(Catalogue.GetCurrentSong(), GameMode.TwoDornel, OnClickBtnReplay);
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
