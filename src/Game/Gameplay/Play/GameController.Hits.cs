using Engine;
using LanternBeat.Core;
using Qel;

namespace LanternBeat.Gameplay;

// Hits, from the touch of a note to its points.
public partial class GameController
{
    // Largest distance from the line for each grade, in touch units. At usual speeds this is 80, 120 and 144 milliseconds.
    private const float PerfectWindow = 0.5f;
    private const float GoodWindow = 0.75f;
    private const float CoolWindow = 0.9f;
    private const float Rounding = 0.0001f;   // positions have rounding errors, and a hit on the edge of a window still counts

    /// <summary>Raised for every note that is touched, the opponent's too.</summary>
    public event NoteEvent? onTouchBox;

    /// <summary>Raised when the player touches a note that should have been left alone.</summary>
    public event NoteEvent? onHurtBox;

    /// <summary>Fallback for stages without a touch effect of their own.</summary>
    public SceneObject? touchEffectTemplate;

    /// <summary>Fallback for stages without a grade text of their own.</summary>
    public TextScoreBonusEffect? defaultTextScoreBonusEffect;

    public float timeSinceLastHit { get; set; }

    /// <summary>Hits a note: it is sung, graded and shown, and a tap brings its points. Does nothing if it was hit before.</summary>
    /// <param name="ago">Seconds of the song since the touch. Grades don't depend on the frame rate.</param>
    public void Hit(BoxBase note, float ago = 0)
    {
        if (note.isTouched)
            return;
        TruePressButton(note.isOpponent);
        if (Qel.EventHandler.ins?.HandleEvent(NoteEventKind.TOUCHED_NOTE, note.Request) == true)
            onHurtBox?.Invoke(note);
        else
            HandleTouchSuccessNote(note, ago);

        note.touchedBox();
        if (!note.isOpponent && !isTwoDornelMode)
            ShowHit(note, ago);
        Sing(note);
        if (!note.IsLongNote || GetDistancePastLine(note, ago) >= note.sizeY)
            ReleaseNote(note);
        OnTouchedBox(note);
        note.onTap.Invoke();
    }

    /// <summary>Lets a hold go on to where it was at a moment. Does nothing if it isn't held.</summary>
    /// <param name="ago">Seconds of the song since then.</param>
    public virtual void HoldNote(BoxBase note, float ago = 0)
    {
        if (!note.canTouchLong || note.isTouchEnded)
            return;
        float progress = GetDistancePastLine(note, ago);
        note.longTouchedBox(progress);
        if (note is { IsPlayed: true, grade: TouchGrade.PERFECT } && note.IsEffectDue())
        {
            if (Settings.IsTouchEffectRepeatingEnable)
                hitEffects.addTouchEffect(note, remember: false);
            Device.Current.Vibrate(Vibration.Medium);
        }

        if (progress >= note.sizeY)
            ReleaseNote(note);
    }

    /// <summary>Ends the touch of a note and gives its points, because the finger was lifted or the note is over. Does nothing if it isn't touched.</summary>
    public void ReleaseNote(BoxBase note)
    {
        if (!note.isTouched || note.isTouchEnded)
            return;
        bool isWhole = !note.IsLongNote || GetDistancePastLine(note) >= note.sizeY;
        if (isWhole)
            note.longTouchedBox(note.sizeY);   // the last frame of a hold rarely falls on its end
        if (!note.isOpponent)
            AddScore(calculateScore(note));
        if (note.IsLongNote)
            EndHold(note);
        note.touchEnd(isWhole);
    }

    /// <summary>Returns the grade of a hit.</summary>
    /// <param name="ago">Seconds of the song since the touch.</param>
    public virtual TouchGrade JudgeNote(BoxBase note, float ago = 0)
    {
        float off = Math.Abs(GetDistancePastLine(note, ago)) - Rounding;
        return off <= PerfectWindow * TouchUnit ? TouchGrade.PERFECT
            : off <= GoodWindow * TouchUnit ? TouchGrade.GOOD
            : off <= CoolWindow * TouchUnit ? TouchGrade.COOL
            : TouchGrade.BAD;
    }

    /// <summary>Returns how late a note is: 0 while a hit could still be graded COOL or better, 1 when it can't be hit any more.</summary>
    public float GetLateness(BoxBase note) =>
        Math.Clamp((GetDistancePastLine(note) / TouchUnit - CoolWindow) / (GameConfig.OFFSET_BOX_TOUCHED - CoolWindow), 0, 1);

    /// <summary>Whether a note is too far from the line for a good hit. This limit is the same time at every speed, since players don't press earlier because notes are fast.</summary>
    internal bool IsFar(BoxBase note, float ago) => Math.Abs(GetDistancePastLine(note, ago)) > CoolWindow * boxSpeed / baseBoxSpeed;

    /// <summary>Grades, counts and shows a hit.</summary>
    public virtual TouchGrade PlayBoxTouchedEffectText(BoxBase note, float ago)
    {
        var grade = JudgeNote(note, ago);
        Count(grade);
        double late = musicController.GetCurrentTimePlay() - ago - (note.noteStartTime + MusicPlayer.Lead + noteDelayMs / 1000);
        hitEffects.ShowGrade(SpawnTextScoreEffect(note.textScoreBonusEffectTemplate), grade, combo, (float)(Math.Truncate(late * 100000) / 100 + 0.0));   // the sum turns -0 into 0
        return grade;
    }

    /// <summary>Counts and shows a grade, for modes that judge hits themselves.</summary>
    public void PlayBoxTouchedEffectTextByState(TouchGrade grade)
    {
        Count(grade);
        hitEffects.ShowGrade(SpawnTextScoreEffect(null), grade, combo, null);
    }

    /// <summary>Returns a text for a grade, at its place.</summary>
    /// <param name="look">Null takes that of the stage.</param>
    public virtual TextScoreBonusEffect? SpawnTextScoreEffect(TextScoreBonusEffect? look) => hitEffects.SpawnGrade(look);

    /// <summary>Called when a note is touched. Makes the singing audible.</summary>
    public virtual void TruePressButton(bool isOpponent)
    {
        var singer = isOpponent ? mapData?.opPlayer : mapData?.myPlayer;
        if (!(mapData?.HasVoicePlayer() == true && singer?.IsVoiceEnabled() == true))
            musicController.musicPlayer.SetVolume(isVoice: true, 1);
        musicController.LetSing(true);
        if (!isOpponent)
            Device.Current.Vibrate(Vibration.Medium);
        timeSinceLastHit = 0;
    }

    /// <summary>Called for every hit, except of notes that hurt. Changes the health.</summary>
    /// <param name="ago">Seconds of the song since the touch.</param>
    public virtual void HandleTouchSuccessNote(BoxBase note, float ago)
    {
        if (!note.isOpponent)
        {
            lastHitTag = note.noteTag;
            healthBar.Increase(1);
        }
        else if (mapData is { enemyDamage: > 0 } stage && !IsProtected)
        {
            healthBar.Decrease(stage.enemyDamage * playerDamageReceivedRatio, stage.minHPRemainWhenEnemyDamage);
        }
    }

    public virtual void OnTouchedBox(BoxBase note) => onTouchBox?.Invoke(note);

    private void ShowHit(BoxBase note, float ago)
    {
        note.grade = PlayBoxTouchedEffectText(note, ago);
        if (note.grade == TouchGrade.PERFECT)
            hitEffects.addTouchEffect(note, remember: true);
        OnUpdateAccuracy();
    }

    /// <summary>Whether touch effects repeat while a note is held.</summary>
    protected virtual bool RepeatsTouchEffect => Settings.IsTouchEffectRepeatingEnable;

    /// <summary>Lets the singers of a note sing, and strikes its drum.</summary>
    private void Sing(BoxBase note)
    {
        var singers = mapData!.GetPlayers(note.boxBaseData);
        for (int i = 0; i < singers.Count; i++)
        {
            if (note.IsLongNote)
                singers[i]?.SingLongStart(note.animIndex);
            else
                singers[i]?.Sing(note.animIndex);
        }

        if (!note.IsPlayed)
            return;
        if (note.IsLongNote)
            note.side.StartLoopTouchAnim(note.lane, RepeatsTouchEffect);
        else
            note.side.PlayTouchAnim(note.lane);
    }

    private void EndHold(BoxBase note)
    {
        if (note.IsPlayed)
            note.side.StopLoopTouchAnime(note.lane, RepeatsTouchEffect);
        var stage = mapData!;
        var singers = stage.GetPlayers(note.boxBaseData);
        for (int i = 0; i < singers.Count; i++)
            singers[i]?.SingLongEnd(note.animIndex);
        int bonus = calculateLength(note.heldLength) - 1;
        if (!note.isOpponent && bonus > 0 && HealsByHolds)
            healthBar.Decrease(-MathF.Truncate(hpBonusByLongNoteRatio * bonus), stage.minHPRemainWhenEnemyDamage);
    }
}
