using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace Plinkrow;

/// <summary>Shows new players on the HUD how to steer: a hand slides to where the next raft will be. It disappears after a few landings.</summary>
public sealed class SteeringGuide : Component
{
    private const int Enough = 3;          // landings in a row
    private const float Ahead = 1.5f;      // seconds before a landing at which the hand goes there; before that it only swings
    private const float SwingSeconds = 3;
    private const float GlideSeconds = 0.18f;
    private const float FadeSeconds = 0.2f;

    private PlinkrowGameController play;

    protected override void OnStart()
    {
        play = (PlinkrowGameController)GameController.THIS!;
        SetActive(PlayerProgressStore.GetHighScore(GameMode.PlinkrowFreePlay, PlayerProgressStore.RunScoreId) == 0);
        Object.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        if (!play.isGameStarted || play.IsAutomatic || Object.Parent is not { } track)
            return;
        var raft = play.gameManager.levelGenerator.NextRaft;
        float x = raft.timePlay - play.ChartTime > Ahead
            ? LevelGenTable.LaneX(4) * MathF.Sin((float)Time.SinceScene * MathF.Tau / SwingSeconds)
            : raft.XAt(raft.timePlay);
        float wanted = x / LevelGenTable.RiverHalf * track.Size.X / 2;
        Object.Shift = Object.Shift with { X = Object.Shift.X + (wanted - Object.Shift.X) * Math.Min(1, Time.Delta / GlideSeconds) };
        bool isKnown = play.combo >= Enough;
        Object.Alpha = Math.Clamp(Object.Alpha + (isKnown ? -1 : 1) * Time.Delta / FadeSeconds, 0, 1);
        if (isKnown && Object.Alpha == 0)
            Object.Destroy();
    }
}
