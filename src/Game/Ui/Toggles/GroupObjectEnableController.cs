namespace LanternBeat.Ui;

/// <summary>Shows its object while a remote setting has one of the listed values.</summary>
public sealed class GroupObjectEnableController : BaseObjectEnableController
{
    public List<int> objectEnableConfigValues = [];

    protected override bool IsOn(int value) => objectEnableConfigValues.Contains(value);
}
