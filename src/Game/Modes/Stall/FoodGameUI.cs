using System.Globalization;
using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>HUD of the snack stall. It also counts plates and snacks. Between songs it shows a way out in place of the pause button.</summary>
public sealed class FoodGameUI : GameUI
{
    public SceneObject buttonLeave;

    /// <summary>Parent of the buttons over the plates.</summary>
    public SceneObject plates;

    /// <summary>Fly from the singer to the health bar when a snack was eaten.</summary>
    public CoinAnimationController hearts;

    private FoodGameController Stall => (FoodGameController)Play;

    protected override bool CanPause => base.CanPause && Stall.currentDisk is not null;

    /// <param name="plate">Index of the plate, from the left.</param>
    public void Tap(int plate) => Stall.disks[plate].OnClick();

    public void Leave() => Stall.GoToHome();

    public override void UpdateScoreInfo()
    {
        int points = LevelController.ins.currentScore + Play.score;
        scoreText?.Set($"{points:#,0}");
        missText?.Set($"{Stall.platesWon}");
        accuracyText?.Set($"{DataTransaction.Instance.totalDisk}");
        if (textInfo is null || Stall.currentDisk is not { song: { } song })
            return;
        songTitle?.Set(song.songName);
        string format = TextTranslator.Translate("Speed:x{5:0.#} | Misses:{1} | Accuracy:{2}% | Rating:{7}");
        textInfo.Set(string.Format(
            CultureInfo.CurrentCulture, format, points, Play.missCount, Play.GetAccuracy(), song.singer, song.songName, Play.GetSpeedRate(), "", Play.GetRatingFC()));
    }

    public void ShowHealing(int health) =>
        hearts.PlayAnimation(hearts.fromPosition!.Position, (Play.healthBar.myIcon?.Object ?? Play.healthBar.Object).Position, health);

    /// <summary>Shows or hides what is needed to choose a plate.</summary>
    public void ShowTable(bool isFree)
    {
        plates.SetActive(isFree);
        buttonLeave.SetActive(isFree);
        ShowPauseButton();
        if (!isFree)
            return;
        ApplyHudVisibility();
        Play.timeBar?.Clear();
        Play.timeBar?.SetActive(false);
        songTitle?.Set(TextTranslator.Translate("Snack Stall"));
        textInfo?.Set("");
        UpdateScoreInfo();
    }
}
