using LanternBeat.Progression;

namespace LanternBeat.Modes;

/// <summary>The scene after the snack stall. Goals have been told of each snack already.</summary>
public sealed class FoodGameResultController : GameResultSceneController
{
    public override void ShowResult() => ShowResultScreen();
}
