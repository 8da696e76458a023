using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>
/// The snack stall: every covered plate hides half a minute of a song. A player who
/// gets through it finds a snack there, and only snacks give health.
/// </summary>
public sealed partial class FoodGameController : GameController
{
    /// <summary>Score id for the number of snacks eaten.</summary>
    internal const string PlatesId = "disk";

    // Health after a revival, whatever the maximum of the bar is.
    private const int RevivedHealth = 30;
    private const int HalfRevivedHealth = 15;

    /// <summary>Songs that the player got through.</summary>
    public int platesWon { get; private set; }

    private FoodGameUI Table => (FoodGameUI)gameUI;

    /// <summary>Prepares the stall. No song starts before a plate is opened.</summary>
    public override void initGame(Song song, string text, int number)
    {
        songID = song.id;
        DataTransaction.Begin();
        StartRecord(song);
        LoadConfig();
        RandomDisks();
        healthBar.SetMaxHealth(GameConfig.MAX_HEALTH_FOOD_SONG * GameSessionFlags.GetHealthRate());
        healthBar.SetPlayerHealth(healthBar.MAX_HEALTH / 2);
        StartRoutine(OpenStall());
    }

    // Hits give no health and cost the opponent nothing; only snacks heal.
    public override bool HealsByHolds => false;

    public override void HandleTouchSuccessNote(BoxBase note, float ago) { }

    public override bool IsUnDying() => false;

    public override void ApplyDifficulty(GameDifficultMode difficulty)
    {
        base.ApplyDifficulty(difficulty);
        (playerDamageReceivedRatio, maxHealth) = (0, GameConfig.MAX_HEALTH_FOOD_SONG);
        damageReceivedWhenMissNote = damageReceivedWhenPressWrongNote = 1;   // the same for every difficulty
    }

    /// <summary>Counts a grade without showing it.</summary>
    public override TouchGrade PlayBoxTouchedEffectText(BoxBase note, float ago)
    {
        var grade = JudgeNote(note, ago);
        Count(grade);
        return grade;
    }

    // The whole counter is always in view, so the camera doesn't move to singers.
    public override void FocusCharacter(Character? character) { }

    public override void CheckFocusCharacterChange(BoxBase note) { }

    public override void FocusObject(SceneObject target) { }

    public override IEnumerator PlayIntroZoom() { yield break; }

    public override void CreateComboTextEffect() { }

    /// <summary>Whether keys play notes. Between songs they choose plates instead.</summary>
    protected internal override bool KeysPlay => currentDisk is { hasFood: false } && base.KeysPlay;

    public override void ResumeGame()
    {
        if (currentDisk is not (null or { hasFood: true }))
        {
            base.ResumeGame();
            return;
        }

        canTouchedNote = true;
        gameState = GameState.PREPARING;
    }

    public override void ShowGameOver()
    {
        gameState = GameState.GAME_OVER;
        CheckAndShowRevivalPopup();
    }

    public override void Revival(bool half)
    {
        base.Revival(half);
        if (!isPreparing())
            return;
        healthBar.SetPlayerHealth(half ? HalfRevivedHealth : RevivedHealth);
        Forget(videoPlayerEndGame);
    }

    // Plates bring snacks instead of coins.
    public override void GrantCoins(PlayOutcome outcome) { }

    public override void FillDataTransaction(PlayOutcome outcome)
    {
        FillResultRecord();
        var result = DataTransaction.Instance;
        (result.matchRecorder, result.gameResult, result.ratingFC) = (resultRecord, outcome, GetRatingFC());
    }

    /// <summary>Always counts as a win: nobody loses at a stall, what was eaten counts.</summary>
    public override void GoToResultScreen(PlayOutcome outcome) => base.GoToResultScreen(PlayOutcome.WIN);

    /// <summary>Shows the result first if the player has eaten something.</summary>
    public override void GoToHome()
    {
        if (DataTransaction.Instance.totalDisk > 0)
            GoToResultScreen(PlayOutcome.WIN);
        else
            base.GoToHome();
    }

    public override IEnumerator GoToHomeRoutine()
    {
        yield return Wait.RealSeconds(GameConfig.ANIM_TIME);
        AfterAd(() => ChangeScene(SCENE_MODE_SELECT));
    }

    /// <summary>Opens the first covered plate with the given song on it.</summary>
    public override void DebugNextGame(int songIndex)
    {
        gameState = GameState.PRE_GAME_OVER;
        if (disks.Find(static disk => !disk.isOpen) is not { } disk)
            return;
        disk.song = new(LevelController.ins.GetSongByIndex(songIndex));
        disk.OnClick();
    }

    private static void Forget(SceneObject animation) => animation.GetOrAddComponent<InGameAnimationControl>()!.isPlayed = false;
}
