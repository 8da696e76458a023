using Engine;

namespace LanternBeat.Gameplay;

/// <summary>What is shown over a play: score, countdown, pause and game over.</summary>
public class GameUI : Component
{
    /// <summary>What appears when the play begins.</summary>
    public List<SceneObject> listStartGame = [];

    public virtual void UpdateScoreInfo() { }

    public virtual void StartGameCount() { }

    public virtual void StartAnimation() { }

    public virtual void EndAnimation() { }

    public virtual void HideSkipButton() { }

    public virtual void ShowGameOverScreen(Animator? custom) { }

    public virtual void ShowReplayScreen() { }

    public virtual void ShowWeekClearScreen() { }

    public virtual void ApplySetting() { }
}
