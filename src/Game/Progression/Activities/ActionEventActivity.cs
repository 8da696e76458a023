namespace LanternBeat.Progression;

/// <summary>Reports that an animation or a mode has fired an event.</summary>
public sealed class ActionEventActivity(ActionEvent actionEvent) : GameActivity
{
    public ActionEvent ActionEvent => actionEvent;

    public override IAchievementContext CreateContext() => new ActionEventContext(actionEvent);
}
