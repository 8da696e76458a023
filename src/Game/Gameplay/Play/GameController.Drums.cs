using Engine;
using LanternBeat.Tools;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Animations of the drums, and effects of hits.
public partial class GameController
{
    private const float DrumDepth = 0.18f;
    private const float DrumSeconds = 0.1f;

    /// <summary>Whether touch effects repeat while a note is held.</summary>
    protected virtual bool RepeatsTouchEffect => SettingController.IsTouchEffectRepeatingEnable;

    public virtual void PlayTouchAnim(int lane, bool secondArea)
    {
        var on = Area(secondArea);
        if (on.drums is { } drums)
            drums.PlayTouchAnim(lane, on.rises);
        else if (PlainDrum(lane, on) is { } drum)
            Strike(drum, on.rises, stays: false);
    }

    public virtual void PlayTouchAnimMiss(int lane, bool secondArea)
    {
        var on = Area(secondArea);
        if (on.drums is { } drums)
            drums.PlayMissAnim(lane, on.rises);
        else
            PlainDrum(lane, on)?.Play("press");
    }

    public virtual void StartLoopTouchAnim(int lane, bool secondArea)
    {
        var on = Area(secondArea);
        if (on.drums is { } drums)
            drums.StartLongTouchAnim(lane, on.rises);
        else if (PlainDrum(lane, on) is { } drum)
            Strike(drum, on.rises, stays: true);
        if (RepeatsTouchEffect)
            StartLoopTouchEffect(lane, secondArea);
    }

    public virtual void StopLoopTouchAnime(int lane, bool secondArea)
    {
        var on = Area(secondArea);
        if (on.drums is { } drums)
        {
            drums.EndLongTouchAnim(lane, on.rises);
        }
        else if (PlainDrum(lane, on) is { } drum)
        {
            drum.Stop();
            drum.Object.MoveTo(drum.Object.LocalPosition with { Y = 0 }, DrumSeconds);
        }

        if (RepeatsTouchEffect)
            StopLoopTouchEffect(lane, secondArea);
    }

    public virtual void StartLoopTouchEffect(int lane, bool secondArea) => HeldEffect(lane, secondArea)?.PlayLongStart(lane);

    public virtual void StopLoopTouchEffect(int lane, bool secondArea) => HeldEffect(lane, secondArea)?.PlayLongEnd(lane);

    /// <summary>Shows an effect where a note crosses the line.</summary>
    /// <param name="remember">Whether the effect can go on while the note is held.</param>
    public virtual void addTouchEffect(BoxBase note, bool remember)
    {
        if (!SettingController.IsShowNoteSplash || (note.touchEffTemplate ?? mapData?.tapEffect ?? touchEffectTemplate) is not { } found || found.Get<TouchEffect>() is null)
            return;
        var pool = GetTouchEffectPool(found);
        if (pool.Spawn() is not { } shown)
            return;
        shown.LocalPosition = new(note.boxPosition.X, note.side.LinePosition.Y, 0);
        var effect = shown.Need<TouchEffect>();
        effect.SetEffectDirection(note.side.IsSeenRising);
        effect.Play(note.animIndex);
        pool.ReleaseDelayed(shown, effect.time);
        if (remember)
            note.side.Effects[note.animIndex % 4] = effect;
    }

    /// <param name="secondArea">Whether the other side is meant, if there is one.</param>
    private FieldSide Area(bool secondArea) => secondArea ? otherSide ?? side : side;

    private static void Strike(ImageAnimate drum, bool upwards, bool stays)
    {
        drum.isLoop = stays;
        drum.Play();
        var rest = drum.Object.LocalPosition with { Y = 0 };
        drum.Object.MoveTo(rest with { Y = upwards ? DrumDepth : -DrumDepth }, DrumSeconds, then: stays ? null : () => drum.Object.MoveTo(rest, DrumSeconds));
    }

    private static ImageAnimate? PlainDrum(int lane, FieldSide on) => lane >= 0 && lane < on.plainDrums.Count ? on.plainDrums[lane] : null;

    /// <summary>Returns the effect of the last perfect hit in a lane; null if it has been reused in another lane since.</summary>
    private TouchEffect? HeldEffect(int lane, bool secondArea) =>
        Area(secondArea).Effects[lane % 4].Alive() is { } effect && effect.Lane == lane % 4 ? effect : null;
}
