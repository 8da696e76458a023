namespace LanternBeat.Ui;

/// <summary>Shows its object while a feature is on.</summary>
public sealed class ObjectEnableController : BaseObjectEnableController
{
    protected override bool IsOn(int value) => value > 0;
}
