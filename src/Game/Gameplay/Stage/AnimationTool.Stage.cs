using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Characters on the stage, and the look of its notes. The player is always the stage's own player character, even if the sides are swapped.
public sealed partial class AnimationTool
{
    /// <summary>Gives the player character other animations.</summary>
    public void ChangeMyPlayer(Machine movements) => Change(Player, movements, "Change my player");

    public void ChangeOpponentPlayer(Machine movements) => Change(Opponent, movements, nameof(ChangeOpponentPlayer));

    public void ChangeCompanionPlayer(Machine movements) => Change(Stage?.companionPlayer, movements, nameof(ChangeCompanionPlayer));

    /// <summary>Gives the player's part to another character of the stage.</summary>
    public void ChangeMyPlayerInMap(SceneObject character) => Stage?.ChangeMyPlayerInMap(character);

    /// <param name="path">Path of the character below the stage.</param>
    public void ChangeMyPlayerInMap(string path) => Stage?.ChangeMyPlayerInMap(Stage.Object.Child(path));

    public void ChangeOpPlayerInMap(SceneObject character) => Stage?.ChangeOpPlayerInMap(character);

    /// <inheritdoc cref="ChangeMyPlayerInMap(string)"/>
    public void ChangeOpPlayerInMap(string path) => Stage?.ChangeOpPlayerInMap(Stage.Object.Child(path));

    public void ChangeCompanionInMap(SceneObject character) => Stage?.ChangeCompanionInMap(character);

    /// <summary>Replaces the drums.</summary>
    public void ChangeTapArea(SceneObject drums) => Play?.ChangeTapArea(drums, drums);

    /// <summary>Replaces the words that are shown at hits.</summary>
    public void ChangeTextScoreBonusEffect_48(TextScoreBonusEffect words) => Stage?.textScoreBonusEffect = words;

    private static Character? Player => IsSwapped ? Stage?.opPlayer : Stage?.myPlayer;

    private static Character? Opponent => IsSwapped ? Stage?.myPlayer : Stage?.opPlayer;

    private static void Change(Character? who, Machine movements, string what)
    {
        DebugLogger.Log(what);
        who.Alive()?.ChangeAnimator(movements);
    }
}
