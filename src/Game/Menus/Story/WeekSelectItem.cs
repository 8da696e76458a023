using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Takes the place of a week's picture on the story screen. The singers on it dance to the week's first song.</summary>
public sealed class WeekSelectItem : Component, IBeatTickable
{
    private const float Fade = 0.4f;

    private readonly List<Animator> dancers = [];
    private bool isLeft;

    public void Tick(int bpm)
    {
        isLeft = !isLeft;
        foreach (var dancer in dancers)
            dancer.SetTrigger(isLeft ? "danceLeft" : "danceRight");
    }

    protected override void OnCreate() => Object.GetAllBelow(dancers);

    protected override void OnStart()
    {
        FitPicture();
        Object.Alpha = 0;
        Object.FadeTo(1, Fade);
    }

    protected override void OnUpdate() => FitPicture();

    private void FitPicture()
    {
        float scale = Object.Parent!.Size.X / Object.Size.X;   // the picture is smaller in a wide window
        Object.LocalScale = new(scale, scale, 1);
    }
}
