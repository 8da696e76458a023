using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>The rope that a duel shows in place of a health bar. Its knot marks how the points are divided between the players.</summary>
public sealed class TwoDornelHealthBar : HealthBar
{
    // Texts of the player who has the part of the song's own singer, and of the other player.
    public Text txtPlayerHealth, txtOpponentHealth;
    public Text txtPlayerScoreRatio, txtOpponentScoreRatio;

    private (double Own, double Other) scoreRates;

    /// <summary>Whether player 2 has the part of the song's own singer. The template is laid out for player 1 having it.</summary>
    private static bool IsTurned => !LevelController.ins.isSelectPlayer1;

    public override void Decrease(float amount, int floor) { }

    public override void Decrease(float amount) { }

    public override void Increase(int amount) { }

    public override void UpdateBar(bool flag) { }

    public void UpdateScoreRatioText(double own, double other)
    {
        scoreRates = (own, other);
        ShowScoreRates();
    }

    /// <summary>Call this also when the language has changed.</summary>
    public void ShowScoreRates()
    {
        txtPlayerScoreRatio.Set(TextTranslator.Translate("Score x{0}", $"{scoreRates.Own:0.##}"));
        txtOpponentScoreRatio.Set(TextTranslator.Translate("Score x{0}", $"{scoreRates.Other:0.##}"));
    }

    public void UpdateBar(IDuelGamePlay balance)
    {
        int own = balance.FirstPlayer.Score, other = balance.SecondPlayer.Score;
        float share = own + other > 0 ? (float)own / (own + other) : 0.5f;
        SlideTo(IsTurned ? share : 1 - share);
        txtPlayerHealth.Set($"{own:#,0}");
        txtOpponentHealth.Set($"{other:#,0}");
        if (GameController.THIS?.mapData is { } stage)
            ShowFaces(stage.CurrentMyPlayer, stage.CurrentOpPlayer, share);
    }

    protected override void OnStart()
    {
        if (!IsTurned)
            return;
        (txtPlayerHealth, txtOpponentHealth) = (txtOpponentHealth, txtPlayerHealth);
        (txtPlayerScoreRatio, txtOpponentScoreRatio) = (txtOpponentScoreRatio, txtPlayerScoreRatio);
        (myIcon, opIcon) = (opIcon, myIcon);
    }
}
