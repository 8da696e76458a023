/*
 * Holds the one or two tap areas, their positions and the effects that light up on them. Methods
 * that play an animation take a lane and a flag for the second area; those for looping effects
 * take a lane and whether the effect is flipped. The second area is optional, which is why its
 * object and controller can be null. Nearly all behaviour here is virtual, so that a mode can
 * move, hide or replace the areas.
 */
using System.Numerics;
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// The drums on the tap line, and what lights up there.
public partial class GameController
{
    public SceneObject tTapArea;
    /// <summary>
    /// Null in a play with a single tap area, so check before use.
    /// </summary>
    public SceneObject? tTapArea2;
    public SceneObject? gDefaultTapArea;
    public SceneObject? perfectArea;
    public TapAreaController? tapAreaController;
    public TapAreaController? tapAreaController2;
    public List<ImageAnimate> listTouchEffect = [];
    public List<ImageAnimate> listNoteTargetEffect = [];

    public Vector3 tTapAreaPosition { get; set; }
    public Vector3 tTapArea2Position { get; set; }
    /// <summary>
    /// Height kept apart from tTapAreaPosition, so code that moves the area has to keep both in
    /// step.
    /// </summary>
    public float tapAreaPositionY { get; set; }
    public float tapArea2PositionY { get; set; }
    /// <summary>
    /// One place for each lane, 0 to 3, and null where no effect is remembered.
    /// </summary>
    public TouchEffect?[] laneTouchEffects { get; } = new TouchEffect?[4];
    /// <summary>
    /// Kept apart from the plain ones so that a lane can have both at once, which makes eight
    /// places in all.
    /// </summary>
    public TouchEffect?[] laneTouchEffectsFlipped { get; } = new TouchEffect?[4];

    public virtual float CalculateTapAreaPositionY() => default!;

    public virtual void LoadTapAreaPositionConfig() { }

    public virtual void UpdateTapAreaPosition(float seconds) { }

    public virtual void RefreshTapAreaPosition() { }

    public virtual void SetTapAreaTransparent() { }

    public virtual void ResetTapAreaLayers() { }

    public virtual void ChangeTapArea(SceneObject look) { }

    public virtual SceneObject GetPerfectArea(bool bottomToTop) => default!;

    public virtual Vector3 GetPerfectAreaPosition(bool bottomToTop) => default!;

    public virtual List<ImageAnimate> GetListTouchEffect() => [];

    public virtual bool HasSecondTapArea() => default!;

    public virtual void PlayTouchAnim(int lane, bool secondArea) { }

    public virtual void PlayTouchAnimMiss(int lane, bool secondArea) { }

    public virtual void StartLoopTouchAnim(int lane, bool secondArea) { }

    public virtual void StopLoopTouchAnime(int lane, bool secondArea) { }

    public virtual void StartLoopTouchEffect(int lane, bool flipped) { }

    public virtual void StopLoopTouchEffect(int lane, bool flipped) { }

    public virtual void addTouchEffect(BoxBase note, Vector3 position, int lane, SceneObject look, bool remember) { }

    public virtual bool IsEffectFlipped(BoxBase note) => default!;


}
