namespace LanternBeat.Ui;

/// <summary>Shows its object while a remote setting is above 0.</summary>
public sealed class ObjectEnableController : BaseObjectEnableController
{
    protected override bool IsOn(int value) => value > 0;
}
