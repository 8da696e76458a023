using Engine;

namespace LanternBeat.Menus;

/// <summary>
/// Covers a week's picture on the story screen with one on which the singers dance to the preview of the week's first song.
/// It goes when the preview ends, since a screen on which nothing moves costs hardly any processor time.
/// </summary>
public sealed class WeekSelectItem : Component
{
    private const float Fade = 0.4f;

    private readonly List<Animator> dancers = [];
    private int beat = -1;

    /// <summary>Beats per minute of the song.</summary>
    public float Tempo { get; set; }

    protected override void OnCreate() => Object.GetAllBelow(dancers);

    protected override void OnStart()
    {
        Object.Alpha = 0;
        Object.FadeTo(1, Fade);
    }

    protected override void OnUpdate()
    {
        float scale = Object.Parent!.Size.X / Object.Size.X;   // the picture is smaller in a wide window
        Object.LocalScale = new(scale, scale, 1);

        var preview = SongPreview.Instance;
        if (!preview.IsPlaying)
        {
            Object.Dissolve(Fade);
            return;
        }

        int now = (int)(preview.Time * Tempo / 60);
        if (now == beat)
            return;
        beat = now;
        foreach (var dancer in dancers)
            dancer.SetTrigger(beat % 2 == 0 ? "danceLeft" : "danceRight");
    }
}
