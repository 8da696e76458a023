using Engine;

namespace LanternBeat.Ui;

/// <summary>Calls <see cref="onPress"/> at any touch on its object, and at any key that nothing else uses.</summary>
public sealed class AnyPress : Widget
{
    public SceneEvent onPress = new();

    protected override bool TakesFocus => false;

    protected override bool HearsKeys => true;

    protected override void OnPress(in Touch touch) => onPress.Invoke();

    protected override bool OnStroke(in Stroke stroke)
    {
        if (!stroke.IsRepeat)
            onPress.Invoke();
        return true;
    }
}
