/*
 * Writes the saved best score once, at the start; CloseMenu triggers the menu's animation and
 * activates gameUI, skipping references that are null.
 */
using Engine;

namespace Plinkrow;

/// <summary>Leads from the small menu into the play.</summary>
public sealed class UIManager : Component
{
    public Animator? menuAnim;
    public SceneObject? gameUI;
    public Text? bestScoreText;

    public void CloseMenu()
    {
        menuAnim?.SetTrigger("Close");
        gameUI?.SetActive(true);
    }

    protected override void OnStart() => bestScoreText?.Set($"{SavingHandler.Instance.bestScore}");
}
