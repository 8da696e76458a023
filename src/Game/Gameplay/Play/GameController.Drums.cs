using Engine;
using LanternBeat.Tools;

namespace LanternBeat.Gameplay;

// Effects of hits on the drums.
public partial class GameController
{
    /// <summary>Whether touch effects repeat while a note is held.</summary>
    protected virtual bool RepeatsTouchEffect => SettingController.IsTouchEffectRepeatingEnable;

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
}
