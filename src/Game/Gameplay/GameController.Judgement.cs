/*
 * Declares how notes are judged against the tap line and what follows from a hit, a miss or a
 * wrong tap. Two methods here tell the outside world: OnTouchedBox raises onTouchBox and ApplyMiss
 * raises onMissOrWrongTapBox, both declared beside the score.
 */
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Grades, combo and misses.
public partial class GameController
{


    public virtual TouchGrade JudgeNote(BoxBase note) => default!;

    public virtual TouchGrade PlayBoxTouchedEffectText(BoxBase note) => default!;

    public virtual void CheckAndShowComboInTurn(BoxBase note) { }

    public virtual void TruePressButton(bool isOpponent) { }

    public virtual void HandleTouchSuccessNote(BoxBase note) { }

    public virtual void HandleEndTouchSuccessNote(BoxBase note) { }

    public virtual void HandleMissNote(BoxBase note) { }

    public virtual void MissNote(int lane, int damage, string tag) { }

    /// <summary>
    /// Handlers get null instead of a note, because a wrong tap has none to name. C# lets only the
    /// declaring class raise an event, so an override has to call the base or the handlers hear
    /// nothing.
    /// </summary>
    public virtual void ApplyMiss(int lane, int damage, string tag) => onMissOrWrongTapBox?.Invoke(null);

    public virtual void MissPressButton(int lane, bool secondArea) { }

    public virtual bool isTriggerPerfect(BoxBase note) => default!;

    public virtual void OnBoxTriggerPrefectLine(BoxBase note) { }

    public virtual bool IsBoxPassTouchArea(BoxBase note) => default!;

    public virtual bool isTriggerExitBottom1(BoxBase note) => default!;

    public virtual bool isTriggerEnterTop(BoxBase note) => default!;

    public virtual bool isTriggerEnterBottom1(BoxBase note) => default!;

    public virtual bool IsBoxOverLine(BoxBase note, float margin) => default!;

    public virtual bool IsBoxTouchLine(BoxBase note) => default!;

    /// <summary>
    /// Hands the touched note itself to the handlers, and does nothing when there are none. As with
    /// ApplyMiss, an override must call the base to reach them.
    /// </summary>
    public virtual void OnTouchedBox(BoxBase note) => onTouchBox?.Invoke(note);

    public void PlayBoxTouchedEffectTextByState(TouchGrade grade) { }

    public float GetPerfectPercent() => default!;

    public void ResetHpReduceWhenMissNote(GameDifficultMode difficulty) { }

    public void ResetHPReduceWhenPressWrongNote(GameDifficultMode difficulty) { }
}
