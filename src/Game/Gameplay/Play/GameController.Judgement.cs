using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Grades, combo and misses.
public partial class GameController
{
    // Largest distance from the line for each grade, in touch units. At usual speeds this is 80, 120 and 144 milliseconds.
    private const float PerfectWindow = 0.5f;
    private const float GoodWindow = 0.75f;
    private const float CoolWindow = 0.9f;
    private const float Rounding = 0.0001f;   // positions have rounding errors, and a hit on the edge of a window still counts

    private const float MistakeVolume = 0.1f;
    private const float DimSeconds = 0.3f;
    private static readonly Colour Dimmed = new(0.85f, 0.85f, 0.85f);   // tint of the stage after a miss

    private TextScoreBonusEffect? shownGrade;
    private string lastHitTag = "";   // copied, since the pooled note may have been reused

    /// <summary>Raised for every note that is touched, the opponent's too.</summary>
    public event NoteEvent? onTouchBox;

    /// <summary>Raised after every miss and wrong tap, without a note.</summary>
    public event NoteEvent? onMissOrWrongTapBox;

    /// <summary>Raised for every missed note, after it has cost health.</summary>
    public event NoteEvent? onMissedBox;

    /// <summary>Raised when the player touches a note that should have been left alone.</summary>
    public event NoteEvent? onHurtBox;

    /// <summary>Raised with the lane of a tap that had nothing to hit.</summary>
    public event Action<int>? onWrongTap;

    public int combo { get; set; }
    public int perfectCount { get => resultRecord.PerfectCount; set => resultRecord.PerfectCount = value; }
    public int goodCount { get => resultRecord.GoodCount; set => resultRecord.GoodCount = value; }
    public int coolCount { get => resultRecord.CoolCount; set => resultRecord.CoolCount = value; }
    public int badCount { get => resultRecord.BadCount; set => resultRecord.BadCount = value; }
    public int missCount { get => resultRecord.MissCount; set => resultRecord.MissCount = value; }

    /// <summary>Last note that the player hit.</summary>
    public BoxBase? lastHitNote { get; set; }

    // World position and scale of grades.
    public Vector3 textEffectPosition { get; set; }
    public Vector3 textEffectScale { get; set; } = Vector3.One;

    /// <summary>Drawing order of the last grade. Newer grades lie above older ones.</summary>
    public int gradeEffectSerial { get; set; }

    public float timeSinceLastHit { get; set; }

    public virtual TouchGrade JudgeNote(BoxBase note)
    {
        float off = Math.Abs(GetHoldProgress(note)) - Rounding;
        return off <= PerfectWindow * touchUnit ? TouchGrade.PERFECT
            : off <= GoodWindow * touchUnit ? TouchGrade.GOOD
            : off <= CoolWindow * touchUnit ? TouchGrade.COOL
            : TouchGrade.BAD;
    }

    /// <summary>Returns how late a note is: 0 while a hit could still be graded COOL or better, 1 when it can't be hit any more.</summary>
    public float GetLateness(BoxBase note) =>
        Math.Clamp((GetHoldProgress(note) / touchUnit - CoolWindow) / (GameConfig.OFFSET_BOX_TOUCHED - CoolWindow), 0, 1);

    /// <summary>Grades, counts and shows a hit.</summary>
    public virtual TouchGrade PlayBoxTouchedEffectText(BoxBase note)
    {
        var grade = JudgeNote(note);
        Count(grade);
        double late = musicController.GetCurrentTimePlay() - touchLag - (note.noteStartTime + MusicPlayer.Lead + noteDelayMs / 1000);
        ShowGrade(SpawnTextScoreEffect(note.textScoreBonusEffectTemplate), grade, (float)(Math.Truncate(late * 100000) / 100 + 0.0));   // the sum turns -0 into 0
        return grade;
    }

    /// <summary>Counts and shows a grade, for modes that judge hits themselves.</summary>
    public void PlayBoxTouchedEffectTextByState(TouchGrade grade)
    {
        Count(grade);
        ShowGrade(SpawnTextScoreEffect(null), grade, null);
    }

    public virtual TextScoreBonusEffect? SpawnTextScoreEffect(TextScoreBonusEffect? look)
    {
        if ((look ?? FindTextLook()) is not { } found || GetTextScoreEffectPool(found).Spawn() is not { } text)
            return null;
        text.Position = textEffectPosition with { Y = Math.Max(textEffectPosition.Y, LowestGrade) };
        return text.Get<TextScoreBonusEffect>();
    }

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

    public virtual void HandleTouchSuccessNote(BoxBase note)
    {
        if (!note.isOpponent)
        {
            (lastHitNote, lastHitTag) = (note, note.noteTag);
            healthBar.Increase(1);
        }
        else if (mapData is { enemyDamage: > 0 } stage && !IsProtected)
        {
            healthBar.Decrease(stage.enemyDamage * playerDamageReceivedRatio, stage.minHPRemainWhenEnemyDamage);
        }
    }

    public virtual void HandleMissNote(BoxBase note) { }

    internal void OnMissedBox(BoxBase note) => onMissedBox?.Invoke(note);

    internal void OnHurtBox(BoxBase note) => onHurtBox?.Invoke(note);

    public virtual void OnTouchedBox(BoxBase note) => onTouchBox?.Invoke(note);

    /// <summary>Called when the player has missed a note.</summary>
    public virtual void MissNote(int lane, int damage, string tag) => ApplyMiss(lane, damage, tag);

    public virtual void ApplyMiss(int lane, int damage, string tag)
    {
        DecreaseHP(damage, -1);
        if (mapData is { } stage)
        {
            var singers = stage.GetMyPlayer(tag);
            for (int i = 0; i < singers.Count; i++)
                singers[i]?.MissNote(lane);
        }

        DimStage();
        shownGrade.Alive()?.Leave();
        missCount++;
        (combo, turnComboValid) = (0, false);
        onMissOrWrongTapBox?.Invoke(null);
        OnUpdateAccuracy();
    }

    /// <summary>Called for a tap that had nothing to hit.</summary>
    public virtual void MissPressButton(int lane, bool secondArea)
    {
        PlayTouchAnimMiss(lane, secondArea);
        if (GameSessionFlags.GhostTap || LuckyItemManager.ins?.IsNotLoseHpWhenTouchWrong() == true)
            return;
        PlayMistakeSound();
        MuteSinging();
        ApplyMiss(lane, (int)damageReceivedWhenPressWrongNote, lastHitTag);
        onWrongTap?.Invoke(lane);
    }

    /// <summary>Plays the sound of a wrong tap, below the voices. Hits and misses are only heard in the singing, which goes on or stops.</summary>
    internal static void PlayMistakeSound() => AudioManager2.Instance.PlaySFX("missnote1", volume: MistakeVolume);

    private void DimStage()
    {
        background.Tint = Dimmed;
        background.TintTo(Colour.White, DimSeconds);
    }

    /// <summary>Mutes the singing when a note wasn't hit in time, unless a hold or a hit of the same or a later time is being sung.</summary>
    internal void BreakOffSinging(BoxBase late)
    {
        foreach (var pool in notePools)
            for (int i = 0; i < pool.Notes.Count; i++)
                if (OutlastsMiss(pool.Notes[i], late))
                    return;
        MuteSinging();
    }

    private static bool OutlastsMiss(BoxBase note, BoxBase late) => note.isTouched && (note.noteStartTime > late.noteStartTime
        || note.IsPlayed && (note.noteStartTime == late.noteStartTime || !note.isTouchEnded));

    protected void MuteSinging()
    {
        musicController.musicPlayer.SetVolume(isVoice: true, 0);
        musicController.LetSing(false);
    }

    protected void Count(TouchGrade grade)
    {
        switch (grade)
        {
            case TouchGrade.PERFECT: perfectCount++; break;
            case TouchGrade.GOOD: goodCount++; break;
            case TouchGrade.COOL: coolCount++; break;
            default: badCount++; break;
        }

        combo++;
        playerPPSystem.maxCombo = Math.Max(playerPPSystem.maxCombo, combo);
    }

    private void ShowGrade(TextScoreBonusEffect? text, TouchGrade grade, float? milliseconds)
    {
        shownGrade = text;
        text?.PlayEffectByState(grade, combo, milliseconds, ++gradeEffectSerial);
    }
}
