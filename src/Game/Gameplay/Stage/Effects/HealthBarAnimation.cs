using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shows the health on the stage: an animation is held at the point that matches the health bar.</summary>
[ForStages]
public sealed class HealthBarAnimation : Component
{
    private const float Step = 0.0001f;

    public Animator? animator;
    public string animationName = "";
    public bool runWhenIncrease = true;
    public bool runWhenDescrease = true;
    public bool isReverse;

    private float lastSliderValue = -1;

    protected override void OnUpdate()
    {
        if (animator is null || GameController.THIS is not { gameState: GameState.PLAYING, healthBar: { } bar })
            return;
        float change = bar.ShownShare - lastSliderValue;
        if (lastSliderValue < 0 || change > 0 && runWhenIncrease || change < -Step && runWhenDescrease)
            lastSliderValue = bar.ShownShare;
        animator.Play(animationName, isReverse ? 1 - lastSliderValue : lastSliderValue);
    }
}
