using Engine;

namespace LanternBeat.Characters.Animate;

/// <summary>Plays a texture-atlas animation at its own frame rate. Repeats the part that belongs to one label, or all of it.</summary>
[ForStages]
public sealed class AtlasPlayer : Component
{
    private const int MaxFramesAtOnce = 100;   // after a longer stall, the rest is skipped

    public MainAnimation animation;

    /// <summary>Label to start with. If it is empty, the whole animation is repeated.</summary>
    public string label = "";

    public float speed = 1;

    private double owedFrames;

    /// <summary>Repeats the frames from a label to the next one; without a name, all frames.</summary>
    public void Play(string name)
    {
        int last = (animation.MainTimeline?.TimelineDuration ?? 1) - 1;
        int first = animation.frameLabels.GetValueOrDefault(name);
        animation.loopStartFrame = first;
        animation.loopEndFrame = name.Length == 0 ? last : animation.frameLabels.Values.Where(f => f > first).Select(static f => f - 1).Append(last).Min();
        animation.currentFrame = first;
        owedFrames = 1;   // shows the first frame at once
    }

    protected override void OnStart()
    {
        animation.Init();
        Play(label);
    }

    protected override void OnUpdate()
    {
        for (owedFrames = Math.Min(MaxFramesAtOnce, owedFrames + Time.Delta * speed * animation.framerate); owedFrames >= 1; owedFrames--)
            animation.UpdateTimeline(Time.Delta);
    }
}
