using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>
/// Shows new players how to play at the range: a hand keeps pressing while it moves the sight to where the next target will come. It
/// disappears after a few targets.
/// </summary>
public sealed class AimGuide : Component
{
    private const int Enough = 3;          // targets that must be lit until the hand disappears
    private const float Swing = 1.6f;      // units to each side while there is no target
    private const float SwingSeconds = 3;
    private const float GlideSeconds = 0.18f;
    private const float FadeSeconds = 0.2f;

    public SceneObject hand;

    private ShottingGameController play;
    private int lit;
    private float waited;

    protected override void OnStart()
    {
        play = Object.FindAbove<ShottingGameController>()!;
        play.onTouchBox += Count;
        hand.Alpha = 0;
        SetActive(PlayerProgressStore.GetHighScore(GameMode.FreePlayShottingGame, PlayerProgressStore.RunScoreId) == 0);
    }

    protected override void OnUpdate()
    {
        if (!play.isGameStarted || play.IsAutomatic)
            return;
        var next = play.NextTarget;
        waited += Time.Delta;
        float x = next is null ? Swing * MathF.Sin(waited * MathF.Tau / SwingSeconds) : play.PlaceOf(next);
        hand.LocalPosition.X += (x - hand.LocalPosition.X) * Math.Min(1, Time.Delta / GlideSeconds);
        bool isDone = next is null ? play.IsBurning : play.IsBurning && play.IsSightOnNote(next);
        hand.Alpha = Math.Clamp(hand.Alpha + (isDone ? -1 : 1) * Time.Delta / FadeSeconds, 0, 1);
    }

    private void Count(BoxBase? note)
    {
        if (note is { isOpponent: false } && ++lit == Enough)
            Object.FadeTo(0, FadeSeconds, then: Object.Destroy);
    }
}
