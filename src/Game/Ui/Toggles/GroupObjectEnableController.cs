namespace LanternBeat.Ui;

/// <summary>Shows its object while a feature has one of some values, as where several objects take turns.</summary>
public sealed class GroupObjectEnableController : BaseObjectEnableController
{
    public List<int> objectEnableConfigValues = [];

    /// <summary>For whoever reads the scene.</summary>
    public string note = "";

    protected override bool IsOn(int value) => objectEnableConfigValues.Contains(value);
}
