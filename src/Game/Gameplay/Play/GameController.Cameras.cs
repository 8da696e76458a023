using System.Numerics;
using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Gameplay;

// What the cameras show. stageCamera zooms and shakes, stageFocus turns to the singers.
public partial class GameController
{
    /// <summary>Size of the view as a multiple of the size that the layout was made for.</summary>
    public float layoutScale { get; set; } = 1;

    /// <summary>Middle of the stage in the view, in units, while the camera is in its usual place.</summary>
    public virtual Vector3 StageMiddle => default;

    /// <summary>Fits the stage and the notes into the view. The layout keeps its proportions in every window.</summary>
    public virtual void FitCameras()
    {
        var (laidOutFor, seen) = FitMainCamera();
        stageCamera.Take(mapData!.Object);
        tapAreaPositionY = CalculateTapAreaPositionY();
        OnCameraSizeChanged(laidOutFor, seen);
        RefreshTimeMoving();
        ApplyMapLayers();
    }

    public virtual void OnCameraSizeChanged(float oldSize, float newSize)
    {
        layoutScale = newSize / oldSize;
        side.Spread(layoutScale);
        otherSide?.Spread(layoutScale);
        background.LocalScale *= layoutScale;
        UpdateTapAreaPosition(0);
        ReadLines();
    }

    public virtual void ApplyMapLayers() { }

    /// <param name="character">Null for the middle of the stage.</param>
    public virtual void FocusCharacter(Character? character) => stageFocus.LookAt(character);

    public virtual void CheckFocusCharacterChange(BoxBase note) => stageFocus.LookAtSingerOf(note);

    /// <summary>Lets the camera follow a moving object.</summary>
    public virtual void FocusObject(SceneObject target) => stageFocus.Follow(target);

    public void LockFocusCharacter()
    {
        stageFocus.IsLocked = true;
        FocusCharacter(null);
    }

    public void UnlockFocusCharacter() => stageFocus.IsLocked = false;

    /// <summary>Returns half the height, in units, of the view that the layout was made for and of the view that is shown.</summary>
    protected virtual (float LaidOutFor, float Seen) FitMainCamera()
    {
        float seen = StageCamera.ViewSize(mainCamera);
        return (seen, seen);
    }
}
