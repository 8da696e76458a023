using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;

namespace LanternBeat.Tools;

/// <summary>Lets the player drag the tap line to where the thumbs are. Its position is kept in whatever way the screen is closed.</summary>
public sealed class AdjustTapAreaPositionController : Widget
{
    private const float MinRoom = 120;   // below the line, in pixels
    private const float KeyStep = 10;

    /// <summary>Shows where the line will be.</summary>
    public SceneObject tapArea;

    /// <summary>Everything that belongs to this screen.</summary>
    public SceneObject page;

    private float height;
    private bool isMoved;

    public SettingController settingController { get; set; }

    protected override bool HearsKeys => true;

    protected override bool TakesFocus => false;

    /// <summary>In pixels from the middle of the screen. The line stays above a banner.</summary>
    private static float Lowest => Math.Max(MinRoom, AdsManager.Instance.GetBannerHeight() / Screen.Scale) - Screen.Layout.Y / 2;

    /// <summary>If the line were higher, there would be no space for the singers.</summary>
    private static float Highest => GameConfig.LINE_POS_Y_HIGH * Screen.UnitPixels;

    protected override void OnEnable()
    {
        isMoved = false;
        Place(Settings.TapAreaPosition * Screen.UnitPixels);
    }

    protected override void OnDisable()
    {
        if (isMoved)
            settingController.OnUpdateCustomTapAreaPosition(MathF.Truncate(height / Screen.UnitPixels * 100) / 100);
    }

    /// <summary>Closes the screen when the window becomes wide, where the line has a fixed place.</summary>
    protected override void OnUpdate()
    {
        if (Screen.IsLandscape)
            page.SetActive(false);
    }

    protected override void OnPress(in Touch touch) => Follow(touch);

    protected override void OnDrag(in Touch touch, bool isInside) => Follow(touch);

    protected override bool Drags(System.Numerics.Vector2 direction) => true;

    protected override bool OnStroke(in Stroke stroke)
    {
        if (stroke.Key is not (Key.Up or Key.Down))
            return false;
        Move(height + (stroke.Key == Key.Up ? KeyStep : -KeyStep));
        return true;
    }

    private void Follow(in Touch touch)
    {
        if (touch.Phase != TouchPhase.Held && touch.Position.Y <= 0)
            Move(touch.Position.Y);
    }

    private void Move(float to)
    {
        to = Math.Clamp(to, Lowest, Highest);
        isMoved |= to != height;
        Place(to);
    }

    private void Place(float to)
    {
        height = to;
        tapArea.Shift = new(0, to);
    }
}
