namespace LanternBeat.Progression;

/// <summary>An event of a play, for conditions to check.</summary>
public sealed class ActionEventContext(ActionEvent actionEvent) : IAchievementContext
{
    public ActionEvent ActionEvent => actionEvent;
}
