namespace LanternBeat.Progression;

/// <summary>Something that happened in a play.</summary>
public sealed class ActionEventContext(ActionEvent actionEvent) : IAchievementContext
{
    public ActionEvent ActionEvent => actionEvent;
}
