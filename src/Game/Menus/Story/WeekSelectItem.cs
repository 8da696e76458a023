using Engine;

namespace LanternBeat.Menus;

/// <summary>
/// Takes the place of a week's picture on the story screen. The singers on it dance while the preview of the week's first song plays.
/// Before and after that they stand still, so that a screen at rest needn't be drawn.
/// </summary>
public sealed class WeekSelectItem : Component
{
    private const float Fade = 0.4f;
    private const int Resting = -1;

    private readonly List<Animator> dancers = [];
    private int beat = Resting;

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
        int now = preview.IsPlaying ? (int)(preview.Time * Tempo / 60) : Resting;
        if (now == beat)
            return;
        beat = now;
        string move = beat == Resting ? "Idle" : beat % 2 == 0 ? "danceLeft" : "danceRight";
        foreach (var dancer in dancers)
            dancer.SetTrigger(move);
    }
}
