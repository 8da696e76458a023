using System.Globalization;
using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>Counts plates and snacks too. Between two songs there is nothing to pause, but a way out.</summary>
public sealed class FoodGameUI : GameUI
{
    public SceneObject buttonLeave;

    /// <summary>Over the plates.</summary>
    public SceneObject plates;

    /// <summary>What a snack gives flies from the singer to the health bar.</summary>
    public CoinAnimationController hearts;

    private FoodGameController Stall => (FoodGameController)Play;

    protected override bool CanPause => base.CanPause && Stall.currentDisk is not null;

    /// <param name="plate">From the left.</param>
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
        string format = TextTranslator.Translate("{4} | Speed:x{5:0.#}\n Score:{0} | Misses:{1} | Accuracy:{2}% | Rating:{7}");
        string words = string.Format(
            CultureInfo.CurrentCulture, format, points, Play.missCount, Play.GetAccuracy(), song.singer, song.songName, Play.GetSpeedRate(), "", Play.GetRatingFC());
        textInfo.Set(words.Replace("\n", " |", StringComparison.Ordinal));
    }

    public void ShowHealing(int health) =>
        hearts.PlayAnimation(hearts.fromPosition!.Position, (Play.healthBar.myIcon?.Object ?? Play.healthBar.Object).Position, health);

    /// <summary>The plates can be chosen now, or not.</summary>
    public void ShowTable(bool isFree)
    {
        plates.SetActive(isFree);
        buttonLeave.SetActive(isFree);
        ShowPauseButton();
        if (!isFree)
            return;
        ApplyHudVisibility();
        Play.timeBar?.SetActive(false);
        songTitle?.Set(TextTranslator.Translate("Snack Stall"));
        textInfo?.Set("");
        UpdateScoreInfo();
    }
}
