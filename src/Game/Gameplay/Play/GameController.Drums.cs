using System.Numerics;
using Engine;
using LanternBeat.Tools;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// What drums and effects do when they are hit.
public partial class GameController
{
    private const float DrumDepth = 0.18f;
    private const float DrumSeconds = 0.1f;

    /// <summary>The effect of the last perfect hit in each lane, which goes on while the note is held.</summary>
    public TouchEffect?[] laneTouchEffects { get; } = new TouchEffect?[4];

    public TouchEffect?[] laneTouchEffectsFlipped { get; } = new TouchEffect?[4];

    /// <summary>Effects go on while a note is held.</summary>
    protected virtual bool RepeatsTouchEffect => SettingController.IsTouchEffectRepeatingEnable;

    public virtual void PlayTouchAnim(int lane, bool secondArea)
    {
        if (DrumsOf(secondArea) is { } drums)
            drums.PlayTouchAnim(lane, secondArea);
        else if (PlainDrum(lane, secondArea) is { } drum)
            Strike(drum, secondArea, stays: false);
    }

    public virtual void PlayTouchAnimMiss(int lane, bool secondArea)
    {
        if (DrumsOf(secondArea) is { } drums)
            drums.PlayMissAnim(lane, secondArea);
        else
            PlainDrum(lane, secondArea)?.Play("press");
    }

    public virtual void StartLoopTouchAnim(int lane, bool secondArea)
    {
        if (DrumsOf(secondArea) is { } drums)
            drums.StartLongTouchAnim(lane, secondArea);
        else if (PlainDrum(lane, secondArea) is { } drum)
            Strike(drum, secondArea, stays: true);
        if (RepeatsTouchEffect)
            StartLoopTouchEffect(lane, secondArea);
    }

    public virtual void StopLoopTouchAnime(int lane, bool secondArea)
    {
        if (DrumsOf(secondArea) is { } drums)
        {
            drums.EndLongTouchAnim(lane, secondArea);
        }
        else if (PlainDrum(lane, secondArea) is { } drum)
        {
            drum.Stop();
            drum.Object.MoveTo(drum.Object.LocalPosition with { Y = 0 }, DrumSeconds);
        }

        if (RepeatsTouchEffect)
            StopLoopTouchEffect(lane, secondArea);
    }

    public virtual void StartLoopTouchEffect(int lane, bool flipped) => HeldEffect(lane, flipped)?.PlayLongStart(lane);

    public virtual void StopLoopTouchEffect(int lane, bool flipped) => HeldEffect(lane, flipped)?.PlayLongEnd(lane);

    /// <summary>Shows an effect where a note was hit.</summary>
    /// <param name="note">That was hit.</param>
    /// <param name="position">Beside the controller's own.</param>
    /// <param name="lane">Chooses its colour.</param>
    /// <param name="look">None means the stage's.</param>
    /// <param name="remember">It goes on while the note is held.</param>
    public virtual void addTouchEffect(BoxBase note, Vector3 position, int lane, SceneObject? look, bool remember)
    {
        if (!SettingController.IsShowNoteSplash || (look ?? mapData?.tapEffect ?? touchEffectTemplate) is not { } found || found.Get<TouchEffect>() is null)
            return;
        var pool = GetTouchEffectPool(found);
        if (pool.Spawn() is not { } shown)
            return;
        shown.LocalPosition = position;
        var effect = shown.Need<TouchEffect>();
        bool isFlipped = IsEffectFlipped(note);
        effect.SetEffectDirection(isFlipped);
        effect.Play(lane);
        pool.ReleaseDelayed(shown, effect.time);
        if (remember)
            EffectsOf(isFlipped)[lane % 4] = effect;
    }

    public virtual bool IsEffectFlipped(BoxBase note) => false;

    private static void Strike(ImageAnimate drum, bool secondArea, bool stays)
    {
        drum.isLoop = stays;
        drum.Play();
        var rest = drum.Object.LocalPosition with { Y = 0 };
        drum.Object.MoveTo(rest with { Y = secondArea ? DrumDepth : -DrumDepth }, DrumSeconds, then: stays ? null : () => drum.Object.MoveTo(rest, DrumSeconds));
    }

    private TapAreaController? DrumsOf(bool secondArea) => secondArea && tTapArea2 is not null ? tapAreaController2 : tapAreaController;

    private ImageAnimate? PlainDrum(int lane, bool secondArea)
    {
        var drums = secondArea ? listNoteTargetEffect : listTouchEffect;
        return lane >= 0 && lane < drums.Count ? drums[lane] : null;
    }

    /// <summary>Unless it has been used again in another lane.</summary>
    private TouchEffect? HeldEffect(int lane, bool flipped) =>
        EffectsOf(flipped)[lane % 4].Alive() is { } effect && effect.Lane == lane % 4 ? effect : null;

    private TouchEffect?[] EffectsOf(bool flipped) => flipped ? laneTouchEffectsFlipped : laneTouchEffects;
}
