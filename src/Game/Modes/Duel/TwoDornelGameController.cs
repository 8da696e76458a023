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
/// The duel: two people play one song, each the part of one singer, and the higher score wins. They sit side by side, or opposite each
/// other at a screen that lies on a table.
/// </summary>
public sealed class TwoDornelGameController : GameController
{
    // Half the width of the stage between players who sit side by side, in units. A little more than is visible, so that the camera has room to turn.
    private const float StageHalfWidth = 2.15f;

    private const float LightSeconds = 0.3f;

    private static readonly Colour Unlit = new(0.72f, 0.65f, 0.82f);   // tint of the singer who waits, on a table

    /// <summary>Units from the tap line of a side to its grades.</summary>
    public float gradeHeight = 1;

    public float gradeSize = 1;

    /// <summary>Where the singers of player 1 and player 2 stand.</summary>
    public SceneObject firstPlace, secondPlace;

    private DuelBalance duelBalance;
    private double turnedAt;   // scene time at which the camera last turned to a singer

    /// <summary>Whether player 1 plays the part of the song's own singer.</summary>
    private static bool IsFirstOwn => LevelController.ins.isSelectPlayer1;

    private static bool HasBanner => GameConfig.ENABLE_BANNER_IN_TWO_DORNEL > 0;

    /// <summary>Whether the players sit opposite each other, so that one side of the screen is upside down.</summary>
    private bool IsOnTable => otherSide!.IsSeenRising;

    private TwoDornelHealthBar Rope => (TwoDornelHealthBar)healthBar;

    protected override float MinSpeed => IsOnTable ? 0 : base.MinSpeed;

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

    /// <summary>Last step of loading: balances the two parts and places the singers.</summary>
    public override void NoOpHook()
    {
        NoteEventsForMode();
        noteMaker.ThinOutBothSides();
        var (own, other) = (mapData!.CurrentMyPlayer, mapData.CurrentOpPlayer);
        var parts = new DuelScoreCounter(musicController.levelData);
        duelBalance = new(
            new(IsFirstOwn ? "P1" : "P2", parts.firstUnits, parts.firstNotes, own?.icon, parts.firstScoreRate),
            new(IsFirstOwn ? "P2" : "P1", parts.secondUnits, parts.secondNotes, other?.icon, parts.secondScoreRate));
        Rope.UpdateScoreRatioText(parts.firstScoreRate, parts.secondScoreRate);
        Rope.UpdateBar(duelBalance);
        Stand(own, IsFirstOwn ? firstPlace : secondPlace);
        Stand(other, IsFirstOwn ? secondPlace : firstPlace);
        stageFocus.SwitchSeconds = 0;   // notes alone decide whose turn it is
    }

    /// <summary>Loads nobody, as there is only room for the two singers.</summary>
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

    public override void TakeSettings()
    {
        base.TakeSettings();
        Rope.ShowScoreRates();
    }

    public override void TruePressButton(bool isOpponent)
    {
        base.TruePressButton(isOpponent);
        if (isOpponent)
            Device.Current.Vibrate(Vibration.Medium);   // in a duel the opponent is a person, too
    }

    public override void HandleTouchSuccessNote(BoxBase note, float ago)
    {
        // Notes that passed before this touch are counted as missed first. Otherwise the combo would depend on the frame rate.
        foreach (var other in fieldNotes)
            CheckMissed(other, ago);

        var grade = note.grade = JudgeNote(note, ago);
        if (note.isOpponent)
            duelBalance.AddToSideB(note.TotalTouchedNotes(), grade);
        else
            duelBalance.AddToSideA(note.TotalTouchedNotes(), grade);
        ShowGrade(note, grade, StatsOf(note.isOpponent).Combo);
        if (grade == TouchGrade.PERFECT)
            hitEffects.addTouchEffect(note, remember: true);
        Rope.UpdateBar(duelBalance);
    }

    public override void HandleMissNote(BoxBase note)
    {
        note.side.PlayTouchAnimMiss(note.lane);
        AddMiss(note.lane, note.isOpponent);
    }

    /// <summary>Counts a tap that hits nothing as a miss.</summary>
    public override void MissPressButton(int lane, FieldSide on)
    {
        on.PlayTouchAnimMiss(lane);
        PlayMistakeSound();
        AddMiss(lane, isOpponent: on == SideOf(own: false));
    }

    /// <summary>Does nothing: each player has a score of their own.</summary>
    public override void updateScore(int newScore) { }

    /// <summary>Goals only count what player 1 has done. There are no coins for a duel, since anyone could win against an empty chair.</summary>
    public override void FillDataTransaction(PlayOutcome outcome)
    {
        duelBalance.UpdateLeader();
        var first = StatsOf(isOpponent: !IsFirstOwn);
        (score, passedOwnNoteCount) = (first.Score, first.NoteCount);
        (perfectCount, goodCount, coolCount, badCount, missCount) = (first.Perfect, first.Good, first.Cool, first.Bad, first.Miss);
        FinishResult();
        DataTransaction.Instance.twoDornelGamePlay = duelBalance;
    }

    /// <summary>Loads nothing on a table, as the numbers of both players would cover the countdown that was chosen.</summary>
    public override IEnumerator LoadCountdownCosmetic(MapData stage)
    {
        if (!IsOnTable)
            yield return base.LoadCountdownCosmetic(stage);
    }

    // A duel has no use for the stage's own health bar and time bar, nor for the combo text of a turn, since both players sing at the same time.
    public override IEnumerator LoadHealthBarCosmetic(MapData stage) { yield break; }

    public override void PlaceCustomTimeBar() { }

    public override void CreateComboTextEffect() { }

    /// <summary>Turns the camera to the singer whose turn it is. The last note of a turn already turns it to the next singer.</summary>
    public override void CheckFocusCharacterChange(BoxBase note)
    {
        if (mapData is not { } stage || Time.SinceScene - turnedAt <= GameConfig.TWO_DORNEL_MIN_TIME_CHANGE_FOCUS)
            return;
        var notes = musicController.levelData.boxes;
        var sung = note.boxBaseData;
        int next = notes.IndexOf(sung) + 1;
        while (next < notes.Count && notes[next].isSkip)
            next++;
        if (next < notes.Count && notes[next].mustHitSection != sung.mustHitSection
            && (notes[next].start_time - sung.start_time) * boxSpeed > GameConfig.TWO_DORNEL_MIN_DIS_CHANGE_FOCUS)
            sung = notes[next];

        var singer = (sung.mustHitSection ? stage.GetMyPlayer(sung.note_tag) : stage.GetOpPlayer(sung.note_tag))[0];
        if (singer == stageFocus.Singer)
            return;
        FocusCharacter(singer);
        turnedAt = Time.SinceScene;
    }

    /// <summary>Turns the camera to a singer. On a table, where no stage is visible behind the singers, only this one stays in the light.</summary>
    public override void FocusCharacter(Character? character)
    {
        base.FocusCharacter(character);
        if (!IsOnTable)
            return;
        Light(firstPlace);
        Light(secondPlace);

        void Light(SceneObject place) => place.TintTo(character is null || character.Object.Parent == place ? Colour.White : Unlit, LightSeconds);
    }

    public override IEnumerator PlayIntroZoom() { yield break; }

    protected override void OnStart()
    {
        base.OnStart();
        stageFocus.HalfWidth = StageHalfWidth;
    }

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

    /// <summary>Shows a grade above the line, the right way up for the player of that side.</summary>
    private void ShowGrade(BoxBase note, TouchGrade grade, int combo)
    {
        if (SpawnTextScoreEffect(note.textScoreBonusEffectTemplate) is not { Object: var shown } text)
            return;
        int up = note.side.IsSeenRising ? -1 : 1;
        shown.Position = new(note.side.Middle.X, note.side.LinePosition.Y + gradeHeight * up, 0);
        shown.LocalScale = new(gradeSize * up, gradeSize * up, 1);
        hitEffects.ShowGrade(text, grade, combo, null);
    }
}
