using System.Collections;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Tints a sprite, such as a light, in the colours of a video. A tool for authors finds these colours.</summary>
[ForStages]
public sealed class ColorFromVideo : Component
{
    public Video videoPlayer;

    public List<Colour> Colors = [];

    /// <summary>Seconds of the video, one for each colour, ascending.</summary>
    public List<double> ColorTimes = [];

    public Sprite? targetSpriteRenderer;

    protected override void OnStart()
    {
        if (Colors.Count > 0)
            StartRoutine(Play());
    }

    private IEnumerator Play()
    {
        int count = Math.Min(Colors.Count, ColorTimes.Count);
        for (int next = 0; next < count;)
        {
            int first = next;
            while (next < count && videoPlayer.Seconds >= ColorTimes[next])
                next++;
            if (next > first && targetSpriteRenderer.Alive() is { } target)
                target.tint = Colors[next - 1];
            yield return null;
        }
    }
}
