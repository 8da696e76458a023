using LanternBeat.Progression;

namespace LanternBeat.Modes;

/// <summary>Controller of the result scene after the snack stall. Goals were told of each snack already, so it only shows the result.</summary>
public sealed class FoodGameResultController : GameResultSceneController
{
    public override void ShowResult() => ShowResultScreen();
}
