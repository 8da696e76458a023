/*
 * Animates the home screen as a function of the beat of the music. OnStart adds the things that
 * only the film has: evening sky, sun, curtain, dark windows, more lanterns, rockets and a flash.
 * After each update the beat is read once, and the methods below compute positions and colours
 * from it, mostly through Share, which runs from 0 to 1 between two beats. Offsets shrink to
 * nothing and covers fade out, which leaves the screen as it is. Only the rockets depend on the
 * frame before.
 */
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Engine;
using LanternBeat.Menus;

namespace FilmMaker;

/// <summary>
/// Moves everything on the first screen through the film: night falls, lanterns rise, the singers gather and the title lights up.
/// At its end, all is where the screen itself has it.
/// </summary>
public sealed partial class Intro : Component
{
    // The first phrase of the tune has 16 beats. The film ends in the middle of the last one, while the singers stand still, so that it can fade into the screen.
    private const double Beats = 15.5;
    /// <summary>
    /// Turns beats into seconds for the length of the film. It has to match the tempo of the music,
    /// because the animation follows music.Beat.
    /// </summary>
    private const double Tempo = 92;
    private const int Swarm = 30;   // lanterns that only pass through the film

    private static readonly Colour Dark = new(0.2f, 0.13f, 0.38f);
    private static readonly Colour Dusk = new(1, 0.56f, 0.42f);
    private static readonly Colour Unlit = new(0.42f, 0.34f, 0.62f);

    /// <summary>Beats on which rockets burst, with their places in shares of the window from its middle, and their colours.</summary>
    private static readonly (float Beat, float X, float Y, Colour Colour)[] Rockets =
    [
        (12, 0.02f, 0.26f, new(1, 0.7f, 0.3f)), (12.5f, -0.36f, 0.12f, new(1, 0.32f, 0.42f)), (13, 0.34f, 0.36f, new(0.25f, 0.65f, 1)),
        (13.4f, 0.4f, 0.08f, new(1, 0.4f, 0.8f)), (13.7f, -0.3f, 0.4f, new(1, 0.75f, 0.3f)),
    ];

    /// <summary>
    /// Images that get the colour of dusk, including the dark covers that Darken adds.
    /// </summary>
    private readonly List<Image> town = [];
    /// <summary>
    /// Dark covers, with the beats between which each is wiped away.
    /// </summary>
    private readonly List<(Image Dark, float From, float To)> windows = [];
    private readonly List<SceneObject> swarm = [];
    /// <summary>
    /// In the order of Rockets, since both are read with the same index.
    /// </summary>
    private readonly List<Particles[]> rockets = [];
    private Music music;
    private SkyLanterns lanterns;
    private SceneObject evening, sun, curtain, flash;
    private float beat;

    /// <summary>
    /// 15.5 * 60 / 92, about 10.1 seconds.
    /// </summary>
    public static double Seconds => Beats * 60 / Tempo;

    /// <summary>
    /// RiseLanterns and LightTitle adjust the Shift and Alpha they find, so this has to run after
    /// whatever sets them in the same frame.
    /// </summary>
    public override int UpdateOrder => int.MaxValue;

    protected override void OnStart()
    {
        music = Scenes.Find<Music>()!;
        lanterns = Scenes.Find<SkyLanterns>()!;
        Part("Menu").SetActive(false);
        Part("Town").GetAllBelow(town);

        // Cover looks up the thing it comes after, so Evening must exist before Sun is made.
        evening = Cover("Evening", new Picture("evening.svg", File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "evening.svg"))), after: "Night");
        sun = Cover("Sun", Resources.Load<Picture>("Ui/glow"), after: "Evening");
        sun.Get<Image>()!.glow = true;
        curtain = Cover("Curtain", Resources.Load<Picture>("Ui/white"), after: "Title");
        curtain.Tint = new(13 / 255f, 9 / 255f, 48 / 255f);

        // The windows of the far strip light up within one beat, those of the near one over four.
        Darken(Part("Town").Children[0], "Stages/canal-bridge/far", 4, 5);
        Darken(Part("Town").Children[2], "Stages/canal-bridge/near", 2, 6);

        var sky = Fill("Swarm", Object);
        // Takes the place of the sky among the children, so that swarm and rockets stay behind
        // what follows it.
        sky.Index = Part("Sky").Index;
        for (int i = 0; i < Swarm; i++)
            swarm.Add(lanterns.kinds[i % 2].Clone(sky));
        foreach (var rocket in Rockets)
            rockets.Add(MakeRocket(new("Rocket", sky) { LocalPosition = new(Screen.Window.X * rocket.X, Screen.Window.Y * rocket.Y, 0) }, rocket.Colour));

        // A white copy of the title's own picture, so the flash has exactly its outline.
        flash = Fill("Flash", Part("Title"));
        flash.Add<Image>(i => (i.picture, i.wash) = (Part("Title").Children[1].Get<Image>()!.picture, Colour.White));
    }

    protected override void OnAfterUpdate()
    {
        // A frame of the film is about 0.05 beats long and rarely hits a beat exactly. Comparing
        // with the beat before starts each rocket once, in the frame that passes it.
        float before = beat;
        beat = (float)music.Beat;
        FallNight();
        RiseLanterns();
        RiseSwarm();
        for (int i = 0; i < Rockets.Length; i++)
            if (before < Rockets[i].Beat && beat >= Rockets[i].Beat)
                Array.ForEach(rockets[i], static part => part.Play());
        // Comes after FallNight, because the singers move with the shift that it gives the town.
        Gather();
        LightTitle();
    }

    private void FallNight()
    {
        curtain.Alpha = 1 - Share(0, 0.8f, Ease.InOutSine);
        // Starts as a dark violet tint and ends as white, which is the normal look.
        Part("Town").Tint = evening.Tint = Colour.Lerp(Dark, Colour.White, Share(0, 2, Ease.InOutSine));
        float night = Share(0.5f, 6.5f, Ease.InOutSine);
        evening.Alpha = 1 - night;
        sun.Alpha = 0.55f * (1 - Share(0, 5, Ease.InOutSine));
        sun.Tint = new(1, 0.55f, 0.4f);
        sun.LocalScale = new(3.2f, 1.5f, 1);
        sun.Shift = new(-160, -140 - 420 * Share(0, 6, Ease.InOutSine));
        // The wash fades with the same share as the evening sky, so town and sky turn to night
        // together.
        foreach (var image in town)
            image.wash = Dusk with { A = 0.26f * (1 - night) };
        foreach (var (dark, from, to) in windows)
            dark.fill = 1 - Share(from, to, Ease.Linear);

        // Works like a camera that tilts down to the town until beat 5.5. The layers move by
        // different amounts, 420 for the town but 60 for the night sky, which gives depth.
        float tilt = 1 - Share(0, 5.5f, Ease.InOutSine);
        Part("Town").Shift = new(0, -420 * tilt);
        Part("Town").Children[0].Shift = new(0, 14 * tilt);
        Part("Town").Children[2].Shift = new(0, 24 * tilt);
        Part("Night").Shift = new(0, -60 * tilt);
        Part("Moon").Shift = new(0, -900 * (1 - Share(1.5f, 8.5f, Ease.InOutSine)));
    }

    private void RiseLanterns()
    {
        var sky = lanterns.Object;
        // The stretch a lantern passes before it starts again from below, with a margin beyond the
        // window.
        float height = Screen.Window.Y + 240;
        for (int i = 0; i < sky.Children.Count; i++)
        {
            var o = sky.Children[i];
            // Multiples of the golden ratio spread the starts evenly without a visible order:
            // lantern 1 starts at beat 6.4, lantern 2 at 4.3. The latest is before 8.5 and arrives
            // 6.5 beats later, before the film ends at 15.5.
            float start = 3 + 5.5f * (i * 0.618034f % 1);
            // Those that leave the sky before the end of the film come from below at once.
            float left = (float)(Beats - beat) * 60 / (float)Tempo * lanterns.speed * o.LocalScale.X;
            // With a height of 1520, a lantern at 700 that still has 100 to go would pass the top
            // at 760, so it is put at -820 from the start and doesn't jump during the film.
            float place = o.Shift.Y + (o.Shift.Y + height / 2 + left > height ? -height : 0);
            // Each starts 0.3 heights below the middle and rises to its place. Those whose place
            // is lower still don't move, as a negative way would make them sink.
            float way = MathF.Max(0, place + height * 0.3f) * (1 - Share(start, start + 6.5f, Ease.OutCubic));
            o.Shift = new(o.Shift.X, place - way);
            o.Alpha = Share(start, start + 1, Ease.Linear);
        }
    }

    /// <summary>Lets more lanterns rise behind the town and leave the sky before the film ends.</summary>
    private void RiseSwarm()
    {
        var room = Screen.Window;
        for (int i = 0; i < swarm.Count; i++)
        {
            // Three different factors keep place, size and start from following each other. The
            // square makes small, distant lanterns more frequent than big ones.
            float across = i * 0.618034f % 1, away = i * 0.569840f % 1, near = 0.3f + 0.55f * away * away;
            // Bigger lanterns need fewer beats, so they seem nearer: 8.6 at size 0.3, but about 7
            // at 0.85.
            float start = 2.5f + 5.5f * (i * 0.754878f % 1), way = Share(start, start + 9.5f - 3 * near, Ease.InOutSine);
            var o = swarm[i];
            // Rises from 0.42 window heights below the middle to 0.63 above it, which is past the
            // upper edge at 0.5.
            o.Shift = new((across - 0.5f) * room.X * 0.96f + 30 * MathF.Sin(beat * 0.5f + i), room.Y * (1.05f * way - 0.42f));
            o.LocalScale = new(near, near, 1);
            o.LocalRotation.Z = 5 * MathF.Sin(beat * 0.6f + i * 2);
            o.Alpha = MathF.Min(1, way * 12);
            // The light jumps to full on each beat and dims to 0.6 until the next.
            o.Children[0].Alpha = 1 - 0.4f * (beat % 1);
        }
    }

    private void Gather()
    {
        // One lands every two beats, the last at 10, so all stand when the title lights up at 12.
        Hop("Ember", 6, -1);
        Hop("Stone", 8, 1);
        Hop("Kit", 10, -1);
    }

    /// <summary>Lets a singer hop in from one side, once a beat, and cheer when the title lights up.</summary>
    /// <param name="land">Beat of the last landing.</param>
    /// <param name="side">-1 comes from the left, 1 from the right.</param>
    private void Hop(string name, float land, int side)
    {
        // The fraction of the beats left is the place within a hop. As land is a whole number, the
        // feet touch the ground on the beat.
        float left = MathF.Max(0, land - beat), phase = left % 1, cheer = Share(12, 12.9f, Ease.Linear);
        // Both are parabolas that are 0 at their ends. A hop is highest at phase 0.5, with 600 / 4
        // = 150, and the cheer reaches 85.
        float height = 600 * phase * (1 - phase) + 340 * cheer * (1 - cheer);
        // After the landing, the singer wobbles until it stands.
        float since = Share(land, land + 1.4f, Ease.Linear);
        // Negative values make the singer tall and thin, up to 6 percent near the ground and not
        // at all at the top of a hop. The landing squashes it by 15 percent, and the wobble fades
        // to exactly 0.
        float squash = left > 0 ? -0.06f * MathF.Abs(1 - 2 * phase) : 0.15f * MathF.Cos(since * 10) * (1 - since) * (1 - since);

        var singer = Part(name);
        // Scaling changes the height at both ends, so half of the difference is taken off to keep
        // the feet on the ground.
        singer.Shift = new(side * Screen.Window.X * 0.32f * left, Part("Town").Shift.Y - singer.Size.Y * squash / 2);
        singer.LocalScale = new(1 + squash, 1 - squash, 1);
        singer.Children[0].LocalScale = new(new Vector2(1 - height / 500), 1);   // the shadow
        // Only the figure rises. The shadow stays below and shrinks, to 0.7 at the top of a hop.
        singer.Children[1].Shift = new(0, height);
    }

    private void LightTitle()
    {
        var title = Part("Title");
        // The title drops in with a small overshoot by 11.5. At 12, together with the first rocket
        // and the cheer, light goes up within 0.15 beats, and after brings the burst back to rest.
        float come = Share(9.5f, 11.5f, Ease.OutBack), light = Share(12, 12.15f, Ease.OutQuad), after = Share(12, 13.6f, Ease.OutCubic);
        title.Shift = new(0, 900 * (1 - come));
        title.LocalRotation.Z = 4 * MathF.Sin((beat - 9.5f) * 3) * (1 - Share(9.5f, 12, Ease.OutQuad));
        title.Children[1].Tint = Colour.Lerp(Unlit, Colour.White, light);
        // Keeps the glow dark until beat 12 and then leaves its own Alpha as it is.
        title.Children[0].Alpha *= light;
        title.Children[0].LocalScale = new(new Vector2(1 + 0.5f * light * (1 - after)), 1);
        // The product of a fast rise and a slow fall: a peak just after beat 12 that is gone at
        // 13.6. The scales use it too and so return to 1.
        flash.Alpha = light * (1 - after);
        title.LocalScale = new(new Vector2(1 + 0.07f * light * (1 - after)), 1);
    }

    /// <summary>Makes two rings of sparks and a flash of light.</summary>
    private static Particles[] MakeRocket(SceneObject place, Colour colour) =>
    [
        MakeSparks(place, "TouchEffects/parts/starlet", colour, p => (p.burst, p.speed) = (40, new(2.1f, 2.6f))),
        MakeSparks(place, "TouchEffects/parts/starlet", Colour.Lerp(colour, Colour.White, 0.5f), p => (p.burst, p.speed) = (22, new(0.9f, 1.4f))),
        MakeSparks(place, "Ui/glow", colour, p => (p.burst, p.speed, p.life, p.width, p.pull) = (1, default, new(0.45f), new(5), default)),
    ];

    /// <summary>
    /// The common values are set first, so that set can replace them, as the flash of light does
    /// with life, width and pull.
    /// </summary>
    private static Particles MakeSparks(SceneObject place, string picture, Colour colour, Action<Particles> set) => place.Add<Particles>(p =>
    {
        (p.picture, p.glow, p.startColour, p.endColour) = (Resources.Load<Picture>(picture), true, colour, colour);
        (p.life, p.width, p.pull) = (new(0.8f, 1.15f), new(0.12f, 0.26f), new(0, -1.1f));
        set(p);
    });

    private static SceneObject Fill(string name, SceneObject parent) => new(name, parent) { Placement = new() { Fill = Vector4.Zero, IsFree = true } };

    /// <summary>
    /// The clamp holds every movement at its start before from and at its end after to. At beat 3,
    /// Share(2, 6, Ease.Linear) is 0.25.
    /// </summary>
    private float Share(float from, float to, Ease ease) => ease.At(Math.Clamp((beat - from) / (to - from), 0, 1));

    private SceneObject Part(string name) => Object.Child(name)!;

    /// <summary>
    /// Places the cover right behind the named child in the order, so a later call with the same
    /// name would come in between.
    /// </summary>
    private SceneObject Cover(string name, Picture? picture, string after)
    {
        var cover = new SceneObject(name, Object) { Placement = new() { FillsWindow = true, Fill = Vector4.Zero, IsFree = true }, Index = Part(after).Index + 1 };
        cover.Add<Image>(i => i.picture = picture);
        return cover;
    }

    /// <summary>Covers a strip of the town with one in which no window is lit yet.</summary>
    private void Darken(SceneObject strip, string picture, float from, float to)
    {
        // Changes the drawing as text: the light around the windows becomes transparent and the
        // panes dark. This depends on the exact colours in the file. If they change there, the
        // windows are lit from the start.
        string drawing = File.ReadAllText(Path.Combine(Resources.Folder!, picture + ".svg"));
        drawing = Glow().Replace(drawing, "stop-opacity=\"0\"").Replace("#FFB85A", "#5E4090", StringComparison.Ordinal);
        drawing = Pane().Replace(drawing, "#3A2878");
        var dark = new Picture(picture + "-dark.svg", Encoding.UTF8.GetBytes(drawing));
        foreach (var part in strip.Children)
        {
            var cover = Fill("Dark", part).Add<Image>(i => i.picture = dark);
            // Without the wash of dusk, the covers would stand out from the strip they lie on.
            town.Add(cover);
            windows.Add((cover, from, to));
        }
    }

    /// <summary>
    /// The lookbehind keeps the colour and replaces only the opacity. It needs stop-color right
    /// before stop-opacity.
    /// </summary>
    [GeneratedRegex("(?<=stop-color=\"#FFB04A\" )stop-opacity=\"[^\"]*\"")]
    private static partial Regex Glow();

    [GeneratedRegex("#FFF0B4|#FFA94A|#FFE9A8|#FF9F3F")]
    private static partial Regex Pane();
}
