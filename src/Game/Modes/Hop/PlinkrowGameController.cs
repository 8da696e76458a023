using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;

namespace Plinkrow;

/// <summary>Lantern Hop: a ball hops up a canal, from raft to raft. A landing is a hit and a fall is a miss; the rest is an ordinary play.</summary>
public partial class PlinkrowGameController : GameController
{
    // Where grades appear: units above the middle of the screen, in front of the moon.
    private const float GradeHeight = 3.2f;
    private const float WideGradeHeight = 2.9f;
    private const float WideGradeSize = 0.72f;

    public PlinkrowGameManager gameManager;

    private string missedTag = "";
    private float othersSang = float.NegativeInfinity;   // chart time of the opponent's last note

    /// <summary>Value of mustHit for the notes that are shown as rafts.</summary>
    public bool isMustHit { get; private set; } = true;

    /// <summary>Chart time of what is heard now, in seconds. While the song counts in, this is before its start.</summary>
    public float ChartTime => musicController.GetCurrentTimePlay() - NoteDelay;

    private PlinkrowMusicController Music => (PlinkrowMusicController)musicController;

    /// <summary>Whether the ball steers itself.</summary>
    public bool IsAutomatic => AutoPlaySkill.TRIGGERED_AUTO_PLAY || PlaySetup.Current.IsBot;

    public void GoToChartTime(float seconds)
    {
        musicController.SetTimePlayMusic(seconds + NoteDelay);
        RewindNotes();
    }

    public override void NoOpHook()
    {
        base.NoOpHook();
        NoteEventsForMode();
        PlaceSingers(mapData!);
        stageFocus.SwitchSeconds = 0;   // notes alone decide who is in the light
        if (AreSidesSwapped)
            ((PlinkrowLevelData)musicController.levelData).SwapData();
        gameManager.Replay();
    }

    public override void StartStageMedia()
    {
        base.StartStageMedia();
        gameManager.StartGame();
    }

    public override void PauseGame()
    {
        base.PauseGame();
        if (gameState == GameState.PAUSE && isLevelLoaded)
            gameManager.player.Revive();
    }

    public override void Revival(bool half)
    {
        base.Revival(half);
        if (isPreparing())
            gameManager.player.Revive();
    }

    public override void PreGameOver()
    {
        base.PreGameOver();
        if (gameState == GameState.GAME_OVER)
            gameManager.player.StopMoving(isHappy: false);
    }

    public override void ApplyDifficulty(GameDifficultMode difficulty)
    {
        base.ApplyDifficulty(difficulty);
        damageReceivedWhenMissNote = LevelGenTable.FallDamage;
    }

    public override int GetCoinBonus(PlayOutcome outcome)
    {
        if (outcome != PlayOutcome.WIN)
            return 0;
        int bonus = LevelController.ins.GetCurrentSong().GetCoinBonus(PlaySetup.Current.Difficulty);
        return bonus == -1 ? GameConfig.NUM_COIN_BONUS_EACH_SONG_PLINKROW : bonus;
    }

    /// <summary>Counts a landing as a hit.</summary>
    /// <param name="distance">Distance from the middle of the raft, in units.</param>
    internal void LandOn(Platform raft, PlinkrowNote note, float distance)
    {
        Sing(note, isOwn: true);
        gameManager.AddScore(raft, distance);
        WinStars();
        healthBar.Increase(1);
        TruePressButton(isOpponent: false);
        countBoxPass(own: true);
        OnBoxTriggerPrefectLine(note);
    }

    /// <summary>Counts a raft that the ball has fallen past as a miss. The ball moves on.</summary>
    internal void FallPast(Platform raft, PlinkrowNote note, float x)
    {
        raft.PlayFailEff();
        gameManager.Splash(new(x, 0, raft.Object.LocalPosition.Z));
        countBoxPass(own: true);
        OnBoxTriggerPrefectLine(note);
        if (othersSang < note.time || othersSang > ChartTime)   // after a revival, the opponent's last note lies ahead
            MuteSinging();
        missedTag = note.tag;
        MissPressButton(note.noteId, side);
    }

    public override void MissPressButton(int lane, FieldSide on)
    {
        PlayMistakeSound();
        if (LuckyItemManager.ins?.IsNotLoseHpWhenTouchWrong() != true)
            ApplyMiss(lane, (int)damageReceivedWhenMissNote, missedTag);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (gameState == GameState.PRE_GAME_OVER)
            gameManager.player.StopMoving(isHappy: DataTransaction.Instance.gameResult == PlayOutcome.WIN);
        while (isPlaying() && Music.GetOpNoteByTime(ChartTime, isMustHit) is { } note)
        {
            Sing(note, isOwn: false);
            TruePressButton(isOpponent: true);
            othersSang = note.time;
            OnBoxTriggerPrefectLine(note);
        }
    }

    // Lantern Hop has no lanes, no drums, no notes on a field and no stage for the camera to move across.
    public override void HandleTouch() { }

    public override void FocusObject(SceneObject target) { }

    public override TextScoreBonusEffect? SpawnTextScoreEffect(TextScoreBonusEffect? look)
    {
        hitEffects.textEffectPosition = new(0, Screen.IsLandscape ? WideGradeHeight : GradeHeight, 0);
        var text = base.SpawnTextScoreEffect(look);
        text?.Object.LocalScale = new(Screen.IsLandscape ? WideGradeSize : 1);
        return text;
    }

    public override void PrepareStartAnimations() => ClearStageAnimations();

    public override void PrewarmPools() => hitEffects.PrewarmGrades(8);

    protected internal override void GiveKeysToLanes() => Steering.TakeKeys();
}
