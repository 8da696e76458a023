using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>
/// The intro of new players: night falls over the first screen, lanterns rise, the singers gather and the title lights up.
/// It moves the parts of that screen with the music, and leaves each where the screen itself has it.
/// </summary>
public sealed class Nightfall : Component
{
    private const string Template = "Home/Nightfall";
    private const float End = 15.5f;   // in beats: in the last one of the tune's first phrase, while the singers stand still
    private const float Fade = 0.4f;   // seconds in which the menu appears, and everything goes to its place after a press

    private static readonly Colour Glow = new(1, 0.3f, 0.3f);          // of the sky at first
    private static readonly Colour Shade = new(0.35f, 0.2f, 0.4f);     // over the town at first
    private static readonly Colour Haze = new(1, 0.56f, 0.42f);        // over the town until it is night
    private static readonly Colour Lamp = new(1, 0.72f, 0.35f);        // of lit windows
    private static readonly Colour Unlit = new(0.3f, 0.2f, 0.5f);      // of the same windows before
    private static readonly Colour Dark = new(0.42f, 0.34f, 0.62f);    // over the title before it lights up

    /// <summary>Beats on which the rockets burst.</summary>
    private static readonly float[] Bursts = [12, 12.5f, 13, 13.4f, 13.7f];

    public SceneObject evening, swarm, rockets, flash, curtain, press;

    private readonly List<Image> houses = [];
    private readonly List<Image> windows = [];
    private SceneObject menu, moon, sky, town, title;
    private Music music;
    private float beat;
    private double pressedAt = double.PositiveInfinity;

    /// <summary>How far everything has gone to its place by itself: above 0 after a press, 1 at the end.</summary>
    private float settled;

    public override int UpdateOrder => int.MaxValue;

    /// <summary>Begins on the first screen, unless the player has seen it before.</summary>
    public static void ShowOnce(SceneObject home)
    {
        var seen = DataStores.Instance.IntroStore;
        if (seen.IsIntroSeen(Template))
            return;
        seen.SetIntroSeen(Template, true);
        Resources.Load<SceneObject>(Template)!.Clone(home);
    }

    /// <summary>Shows the menu at once, while everything goes to its place.</summary>
    public void Skip()
    {
        pressedAt = Time.SinceStart;
        ShowMenu();
    }

    protected override void OnStart()
    {
        music = Scenes.Find<Music>()!;
        (menu, moon, sky, town, title) = (Part("Menu"), Part("Moon"), Part("Sky"), Part("Town"), Part("Title"));
        menu.SetActive(false);
        Object.Parent!.Need<Animator>().machine = null;   // it would let the title drop in at once

        PutBehind(moon, evening);
        PutBehind(sky, swarm);
        PutBehind(sky, rockets);
        flash.SetParent(title);
        Darken(town.Children[0]);
        Darken(town.Children[2]);
        town.GetAllBelow(houses);
    }

    protected override void OnAfterUpdate()
    {
        beat = (float)music.Beat;
        settled = beat >= End ? 1 : Ease.OutCubic.At((float)Math.Clamp((Time.SinceStart - pressedAt) / Fade, 0, 1));
        FallNight();
        RiseLanterns();
        Hop("Ember", 6, -1);
        Hop("Stone", 8, 1);
        Hop("Kit", 10, -1);
        LightTitle();
        if (settled >= 1)
            Finish();
    }

    private void FallNight()
    {
        float day = Share(0, 2, Ease.InOutSine), night = Share(1.5f, 6.5f, Ease.InOutSine), tilt = 1 - Share(0, 5.5f, Ease.InOutSine);
        curtain.Alpha = 1 - Share(0, 1.2f, Ease.InOutSine);
        evening.Alpha = 1 - night;
        evening.Tint = Colour.Lerp(Glow, Colour.White, day);
        town.Tint = Colour.Lerp(Shade, Colour.White, day);
        for (int i = 0; i < houses.Count; i++)
            houses[i].wash = night < 1 ? Haze with { A = 0.26f * (1 - night) } : null;
        for (int i = 0; i < windows.Count; i++)
            windows[i].fill = 1 - Share(2, 6, Ease.Linear);

        town.Shift = new(0, -420 * tilt);
        town.Children[0].Shift = new(0, 14 * tilt);
        town.Children[2].Shift = new(0, 24 * tilt);
        moon.Shift = new(0, -900 * (1 - Share(1.5f, 8.5f, Ease.InOutSine)));
    }

    /// <summary>Lets two swarms of lanterns rise through the whole sky. Those of the screen itself appear among them.</summary>
    private void RiseLanterns()
    {
        sky.Alpha = Share(9.5f, 12, Ease.Linear);
        for (int i = 0; i < swarm.Children.Count; i++)
            swarm.Children[i].Shift = new(0, (Screen.Window.Y + 240) * (2 * Share(1 + 2 * i, 11 + 2 * i, Ease.InOutSine) - 1));
        for (int i = 0; i < Bursts.Length; i++)
            if (beat >= Bursts[i])
                rockets.Children[i].SetActive(true);
    }

    /// <summary>Lets a singer hop in from one side, once a beat, and cheer when the title lights up.</summary>
    /// <param name="land">Beat of the last landing.</param>
    /// <param name="side">-1 comes from the left, 1 from the right.</param>
    private void Hop(string name, float land, int side)
    {
        float left = MathF.Max(0, land - beat), phase = left % 1, cheer = Share(12, 12.9f, Ease.Linear), moving = 1 - settled;
        float height = (600 * phase * (1 - phase) + 340 * cheer * (1 - cheer)) * moving;
        // After the landing, the singer wobbles until it stands.
        float since = Share(land, land + 1.4f, Ease.Linear);
        float squash = (left > 0 ? -0.06f * MathF.Abs(1 - 2 * phase) : 0.15f * MathF.Cos(since * 10) * (1 - since) * (1 - since)) * moving;

        var singer = Part(name);
        singer.Shift = new(side * Screen.Window.X * 0.32f * left * moving, town.Shift.Y - singer.Size.Y * squash / 2);
        singer.LocalScale = new(1 + squash, 1 - squash, 1);
        singer.Children[0].LocalScale = new(new Vector2(1 - height / 500), 1);   // the shadow
        singer.Children[1].Shift = new(0, height);
    }

    private void LightTitle()
    {
        float come = Share(9.5f, 11.5f, Ease.OutBack), light = Share(12, 12.15f, Ease.OutQuad), flare = light * (1 - Share(12, 13.6f, Ease.OutCubic));
        title.Shift = new(0, 900 * (1 - come));
        title.LocalRotation.Z = 4 * MathF.Sin((beat - 9.5f) * 3) * (1 - Share(9.5f, 12, Ease.OutQuad));
        title.LocalScale = new(new Vector2(1 + 0.07f * flare), 1);
        title.Children[0].Alpha *= light;
        title.Children[0].LocalScale = new(new Vector2(1 + 0.5f * flare), 1);
        title.Children[1].Tint = Colour.Lerp(Dark, Colour.White, light);
        flash.Alpha = flare;
    }

    private void Finish()
    {
        if (press.IsActive)
            ShowMenu();
        foreach (var added in new[] { evening, swarm, rockets, flash, Object })
            added.Destroy();
        windows.ForEach(static w => w.Object.Destroy());
    }

    private void ShowMenu()
    {
        press.SetActive(false);
        menu.SetActive(true);
        menu.Alpha = 0;
        menu.FadeTo(1, Fade);
    }

    private static void PutBehind(SceneObject part, SceneObject added)
    {
        added.SetParent(part.Parent);
        added.Index = part.Index;
    }

    /// <summary>Covers a strip of the town with the same one before its windows are lit.</summary>
    private void Darken(SceneObject strip)
    {
        foreach (var part in strip.Children)
            windows.Add(new SceneObject("Unlit", part) { Placement = new() { Fill = Vector4.Zero } }
                .Add<Image>(i => i.picture = part.Need<Image>().picture!.Recolour(Lamp, Unlit)));
    }

    /// <summary>Returns how much of a change is done: 0 before the first beat, 1 after the second.</summary>
    private float Share(float from, float to, Ease ease) => float.Lerp(ease.At(Math.Clamp((beat - from) / (to - from), 0, 1)), 1, settled);

    private SceneObject Part(string name) => Object.Parent!.Child(name)!;
}
