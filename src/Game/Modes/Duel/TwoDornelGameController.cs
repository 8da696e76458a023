using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;

namespace LanternBeat.Modes;

/// <summary>
/// Two people play one song, each the part of one singer, and whoever has more points at its end has won. They sit side by side,
/// or opposite each other at a screen that lies on a table.
/// </summary>
public sealed class TwoDornelGameController : GameController
{
    /// <summary>How far above its line a side shows grades.</summary>
    public float gradeHeight = 1;

    public float gradeSize = 1;

    /// <summary>Where the singers of the first and the second player stand.</summary>
    public SceneObject firstPlace, secondPlace;

    private DuelBalance duelBalance;

    /// <summary>The first player sings the part of the song's own singer.</summary>
    private static bool IsFirstOwn => LevelController.ins.isSelectPlayer1;

    private static bool HasBanner => GameConfig.ENABLE_BANNER_IN_TWO_DORNEL > 0;

    /// <summary>One of them sees everything upside down.</summary>
    private bool IsOnTable => otherSide!.IsSeenRising;

    private TwoDornelHealthBar Rope => (TwoDornelHealthBar)healthBar;

    protected override float LeastSpeed => IsOnTable ? 0 : base.LeastSpeed;

    public override void LoadConfig()
    {
        base.LoadConfig();
        if (IsOnTable)
            baseBoxSpeed = GameConfig.TWO_DORNEL_DEFAULT_BOX_SPEED;
    }

    public override float CalculateTapAreaPositionY() =>
        !IsOnTable ? base.CalculateTapAreaPositionY()
        : BannerTop is null ? -GameConfig.TWO_DORNEL_LINE_POS_Y : -GameConfig.TWO_DORNEL_HAS_BANNER_LINE_POS_Y;

    public override PlayResultRecord CreateResultRecord(string songId, int week, string weekId, GameDifficultMode difficulty) =>
        new DuelPlayResultRecord { SongId = songId, Week = week, WeekId = weekId, Difficulty = difficulty };

    /// <summary>The last step of loading: both parts are weighed.</summary>
    public override void NoOpHook()
    {
        NoteEventsForMode();
        ThinOutBothSides();
        var (own, other) = (mapData!.CurrentMyPlayer, mapData.CurrentOpPlayer);
        var parts = new DuelScoreCounter(musicController.levelData);
        duelBalance = new(
            new(IsFirstOwn ? "P1" : "P2", parts.firstUnits, parts.firstNotes, own?.icon, parts.firstScoreRate),
            new(IsFirstOwn ? "P2" : "P1", parts.secondUnits, parts.secondNotes, other?.icon, parts.secondScoreRate));
        Rope.UpdateScoreRatioText(parts.firstScoreRate, parts.secondScoreRate);
        Rope.UpdateBar(duelBalance);
        Stand(own, IsFirstOwn ? firstPlace : secondPlace);
        Stand(other, IsFirstOwn ? secondPlace : firstPlace);
    }

    /// <summary>There is room for two.</summary>
    public override IEnumerator LoadCompanionPlayer(MapData? characterSource) { yield break; }

    public override void OnLoadingDone()
    {
        base.OnLoadingDone();
        if (HasBanner)
            AdsManager.Instance.showBannerView(checkPlayScene: false);
        else
            AdsManager.Instance.hideBannerView(force: true);
    }

    public override void ResumeGame()
    {
        base.ResumeGame();
        AdsManager.Instance.hideBannerView(force: !HasBanner);
    }

    public override void TruePressButton(bool isOpponent)
    {
        base.TruePressButton(isOpponent);
        if (isOpponent)
            Device.Current.Vibrate(Vibration.Medium);   // here that is somebody, too
    }

    public override void HandleTouchSuccessNote(BoxBase note)
    {
        // What had passed before this touch ends a run first, however few frames there are.
        foreach (var pool in NotePools)
            for (int i = 0; i < pool.Notes.Count; i++)
                pool.Notes[i].CheckMissed();

        var grade = JudgeNote(note);
        if (note.isOpponent)
            duelBalance.AddToSideB(note.TotalTouchedNotes(), grade);
        else
            duelBalance.AddToSideA(note.TotalTouchedNotes(), grade);
        ShowGrade(note, grade, StatsOf(note.isOpponent).Combo);
        if (grade == TouchGrade.PERFECT)
            note.ShowTouchEffect(remember: true);
        Rope.UpdateBar(duelBalance);
    }

    public override void HandleMissNote(BoxBase note)
    {
        PlayTouchAnimMiss(note.lane, note.side == otherSide);
        AddMiss(note.lane, note.isOpponent);
    }

    /// <summary>A wrong tap costs the combo.</summary>
    public override void MissPressButton(int lane, bool secondArea)
    {
        PlayTouchAnimMiss(lane, secondArea);
        PlayMistakeSound();
        AddMiss(lane, secondArea == IsFirstOwn);
    }

    /// <summary>Points are counted for each player.</summary>
    public override void updateScore(int newScore) { }

    /// <summary>Goals see what the first player did. Nobody earns coins by playing against a chair.</summary>
    public override void FillDataTransaction(PlayOutcome outcome)
    {
        duelBalance.UpdateLeader();
        var first = StatsOf(isOpponent: !IsFirstOwn);
        (score, passedOwnNoteCount) = (first.Score, first.NoteCount);
        (perfectCount, goodCount, coolCount, badCount, missCount) = (first.Perfect, first.Good, first.Cool, first.Bad, first.Miss);
        FinishResult();
        DataTransaction.Instance.twoDornelGamePlay = duelBalance;
    }

    // The stage has no health bar and no time bar of its own here, and shows no turns: two sing at once.
    public override IEnumerator LoadHealthBarCosmetic(MapData stage) { yield break; }

    public override void PlaceCustomTimeBar() { }

    public override void CreateComboTextEffect() { }

    /// <summary>Both singers are always seen.</summary>
    public override void FocusCharacter(Character? character) { }

    public override IEnumerator PlayIntroZoom() { yield break; }

    private static void Stand(Character? singer, SceneObject place)
    {
        if (singer is null)
            return;
        singer.Object.SetParent(place);
        singer.SetPosition(place.Position);
    }

    private IDuelPlayerStats StatsOf(bool isOpponent) => isOpponent ? duelBalance.SecondPlayer : duelBalance.FirstPlayer;

    private void AddMiss(int lane, bool isOpponent)
    {
        if (isOpponent)
            duelBalance.AddMissToSideB();
        else
            duelBalance.AddMissToSideA();
        (isOpponent ? mapData?.CurrentOpPlayer : mapData?.CurrentMyPlayer)?.MissNote(lane);
        Rope.UpdateBar(duelBalance);
    }

    /// <summary>Whoever looks at the side can read it.</summary>
    private void ShowGrade(BoxBase note, TouchGrade grade, int combo)
    {
        if (SpawnTextScoreEffect(note.textScoreBonusEffectTemplate) is not { Object: var shown } text)
            return;
        int up = note.side.IsSeenRising ? -1 : 1;
        shown.Position = new(note.side.Middle.X, note.side.LinePosition.Y + gradeHeight * up, 0);
        shown.LocalScale = new(gradeSize * up, gradeSize * up, 1);
        text.PlayEffectByState(grade, combo, null, ++gradeEffectSerial);
    }
}
