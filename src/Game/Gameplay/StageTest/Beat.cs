using Engine;

namespace LanternBeat.Gameplay.StageTest;

/// <summary>Lets the dancers sway and the lanterns glow without a song.</summary>
public sealed class Beat : Component
{
    private const float Seconds = 0.5f;

    public List<Animator> dancers;
    public SceneObject glow;
    public Camera camera;

    /// <summary>Shows how long it has been going on.</summary>
    public Text? time;

    private int beat = -1;

    protected override void OnUpdate()
    {
        float now = (float)Time.SinceStart / Seconds;
        glow.Alpha = 1 - 0.3f * Math.Min(1, now % 1 * 1.5f);
        camera.Object.LocalPosition.X = 0.25f * MathF.Sin(now * 0.4f);
        time?.Set($"{(int)Time.SinceStart / 60}:{(int)Time.SinceStart % 60:00}");
        if ((int)now == beat)
            return;

        beat = (int)now;
        for (int i = 0; i < dancers.Count; i++)
            if (dancers[i].StateName is "idle_stop" or "danceLeft" or "danceRight")
                dancers[i].SetTrigger(beat % 2 == 0 ? "danceLeft" : "danceRight");
    }
}
