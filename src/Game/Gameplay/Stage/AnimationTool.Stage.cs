using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Who stands on the stage, and what notes look like there. A stage means its own player, also when the sides are swapped.
public sealed partial class AnimationTool
{
    /// <summary>Other movements for the player.</summary>
    public void ChangeMyPlayer(Machine movements) => Change(Player, movements, "Change my player");

    public void ChangeOpponentPlayer(Machine movements) => Change(Opponent, movements, nameof(ChangeOpponentPlayer));

    public void ChangeCompanionPlayer(Machine movements) => Change(Stage?.companionPlayer, movements, nameof(ChangeCompanionPlayer));

    /// <summary>Somebody else of the stage takes the part.</summary>
    public void ChangeMyPlayerInMap(SceneObject character) => Stage?.ChangeMyPlayerInMap(character);

    /// <param name="path">Of the character, from the stage.</param>
    public void ChangeMyPlayerInMap(string path) => Stage?.ChangeMyPlayerInMap(Stage.Object.Child(path));

    public void ChangeOpPlayerInMap(SceneObject character) => Stage?.ChangeOpPlayerInMap(character);

    /// <inheritdoc cref="ChangeMyPlayerInMap(string)"/>
    public void ChangeOpPlayerInMap(string path) => Stage?.ChangeOpPlayerInMap(Stage.Object.Child(path));

    public void ChangeCompanionInMap(SceneObject character) => Stage?.ChangeCompanionInMap(character);

    /// <summary>Other drums.</summary>
    public void ChangeTapArea(SceneObject drums) => Play?.ChangeTapArea(drums);

    /// <summary>Other words for hits.</summary>
    public void ChangeTextScoreBonusEffect_48(TextScoreBonusEffect words) => Stage?.textScoreBonusEffect = words;

    private static Character? Player => IsSwapped ? Stage?.opPlayer : Stage?.myPlayer;

    private static Character? Opponent => IsSwapped ? Stage?.myPlayer : Stage?.opPlayer;

    private static void Change(Character? who, Machine movements, string what)
    {
        DebugLogger.Log(what);
        who.Alive()?.ChangeAnimator(movements);
    }
}
