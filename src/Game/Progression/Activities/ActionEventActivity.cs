namespace LanternBeat.Progression;

/// <summary>An animation has said that something happened.</summary>
public sealed class ActionEventActivity(ActionEvent actionEvent) : GameActivity
{
    public ActionEvent ActionEvent => actionEvent;

    public override IAchievementContext CreateContext() => new ActionEventContext(actionEvent);
}
