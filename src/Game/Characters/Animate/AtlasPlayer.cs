using Engine;

namespace LanternBeat.Characters.Animate;

/// <summary>Lets a texture-atlas animation run at its own speed, one label after the other or one for ever.</summary>
[ForStages]
public sealed class AtlasPlayer : Component
{
    private const int MostAtOnce = 100;   // after a stall it doesn't catch up

    public MainAnimation animation;

    /// <summary>What it begins with; without one all is played.</summary>
    public string label = "";

    public float speed = 1;

    private double due;

    /// <summary>Repeats what lies between a label and the next.</summary>
    public void Play(string name)
    {
        int last = (animation.MainTimeline?.TimelineDuration ?? 1) - 1;
        int first = animation.frameLabels.GetValueOrDefault(name);
        animation.loopStartFrame = first;
        animation.loopEndFrame = name.Length == 0 ? last : animation.frameLabels.Values.Where(f => f > first).Select(static f => f - 1).Append(last).Min();
        animation.currentFrame = first;
        due = 1;   // shows at once
    }

    protected override void OnStart()
    {
        animation.Init();
        Play(label);
    }

    protected override void OnUpdate()
    {
        for (due = Math.Min(MostAtOnce, due + Time.Delta * speed * animation.framerate); due >= 1; due--)
            animation.UpdateTimeline(Time.Delta);
    }
}
