using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;

namespace Plinkrow;

/// <summary>A ball hops up the canal, from raft to raft. A landing is a hit, a fall is a miss; all else is an ordinary play.</summary>
public partial class PlinkrowGameController : GameController
{
    // In units above the middle, before the moon.
    private const float GradeHeight = 3.2f;
    private const float WideGradeHeight = 2.9f;
    private const float WideGradeSize = 0.72f;

    public PlinkrowGameManager gameManager;

    private string missedTag = "";
    private float othersSang = float.NegativeInfinity;   // when the others' last note was due

    /// <summary>The side whose notes are rafts.</summary>
    public bool isMustHit { get; private set; } = true;

    /// <summary>What of the chart is heard now, in seconds; before its start while the song counts in.</summary>
    public float ChartTime => musicController.GetCurrentTimePlay() - NoteDelay;

    private PlinkrowMusicController Music => (PlinkrowMusicController)musicController;

    /// <summary>The ball finds its way by itself.</summary>
    public bool IsAutomatic => AutoPlaySkill.TRIGGERED_AUTO_PLAY || LevelController.ins.isBotPlay;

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
        stageFocus.SwitchSeconds = 0;   // the light follows notes only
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
        if (gameState == GameState.PAUSE)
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
        int bonus = LevelController.ins.GetCurrentSong().GetCoinBonus(LevelController.ins.gameDifficultMode);
        return bonus == -1 ? GameConfig.NUM_COIN_BONUS_EACH_SONG_PLINKROW : bonus;
    }

    /// <summary>The ball has reached a raft.</summary>
    /// <param name="raft">It lights up.</param>
    /// <param name="note">It is sung.</param>
    /// <param name="distance">From the raft's middle.</param>
    internal void LandOn(Platform raft, PlinkrowNote note, float distance)
    {
        Sing(note, isOwn: true);
        gameManager.AddScore(raft, distance);
        healthBar.Increase(1);
        TruePressButton(isOpponent: false);
        countBoxPass(own: true);
        OnBoxTriggerPrefectLine(note);
    }

    /// <summary>The ball has missed a raft. The water carries it on.</summary>
    internal void FallPast(Platform raft, PlinkrowNote note, float x)
    {
        raft.PlayFailEff();
        gameManager.Splash(new(x, 0, raft.Object.LocalPosition.Z));
        countBoxPass(own: true);
        OnBoxTriggerPrefectLine(note);
        if (othersSang < note.time)
            MuteSinging();
        missedTag = note.tag;
        MissPressButton(note.noteId, secondArea: false);
    }

    public override void MissPressButton(int lane, bool secondArea)
    {
        PlayMistakeSound();
        if (!GameSessionFlags.GhostTap && LuckyItemManager.ins?.IsNotLoseHpWhenTouchWrong() != true)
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

    // There are no lanes, no drums, no notes on a field and no stage to move across.
    public override void HandleTouch() { }

    public override void FocusObject(SceneObject target) { }

    public override TextScoreBonusEffect? SpawnTextScoreEffect(TextScoreBonusEffect? look)
    {
        textEffectPosition = new(0, Screen.IsLandscape ? WideGradeHeight : GradeHeight, 0);
        var text = base.SpawnTextScoreEffect(look);
        text?.Object.LocalScale = new(Screen.IsLandscape ? WideGradeSize : 1);
        return text;
    }

    public override void PrepareStartAnimations() => ClearStageAnimations();

    public override void PrewarmPools()
    {
        var grades = GetTextScoreEffectPool(null);
        StartRoutine(grades.PrewarmAsync(grades.template!, mapData!.Object, 8));
    }

    protected override void GiveKeysToLanes() => Steering.TakeKeys();
}
