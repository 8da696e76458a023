/*
 * Answers true to the inherited KeepsCover, also for modes that don't override it again.
 */
namespace LanternBeat.Gameplay;

public partial class GameController
{
    protected override bool KeepsCover => true;
}
