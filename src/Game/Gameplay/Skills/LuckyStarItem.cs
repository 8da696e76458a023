using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>A star that moves along the lanes like a note, and changes lanes to the beat.</summary>
public sealed class LuckyStarItem : LuckyItem, IBeatTickable
{
    private const float Gone = 10;   // units from the middle of the view at which it disappears
    private const float BeforeNotes = 1;
    private const float FlySeconds = 0.5f;

    /// <summary>Factor on the speed of the notes.</summary>
    public float speedRate = 2;

    /// <summary>Beats between two changes of lane.</summary>
    public int numBpmChangeLane = 1;

    /// <summary>Sideways speed in units per second.</summary>
    public float speedChangeLane = 3;

    /// <summary>Height at which it starts to fall.</summary>
    public float defaultPosY = 10;

    /// <summary>Mode for which it was made.</summary>
    public GameMode gameMode;

    /// <summary>Shown while it moves.</summary>
    public SceneObject? falling;

    public SceneObject? trail;

    /// <summary>Shown while its effect lasts.</summary>
    public SceneObject? helping;

    private SceneObject? home;
    private int beatCounter;
    private float targetX;
    private Vector3 velocity;

    public int lane { get; private set; }

    private bool StaysInLane => ModeInfo.Of(gameMode).IsWide;

    public override void Init(LuckyItemInfo info)
    {
        home ??= Object.Parent;
        StopMoving();
        Object.SetParent(home);
        (Object.Layer, Object.LocalScale) = (Layers.Front, Vector3.One);
        ShowHelping(false);
        base.Init(info);
        (beatCounter, lane) = (0, Dice.Next(4));
        float speed = (Play?.boxSpeed ?? 0) * speedRate;
        bool rises = Play?.isNoteDownToUp == true;
        Object.Position = new(LaneX(lane), rises ? Play!.side.lanes[lane].Position.Y - BeforeNotes : defaultPosY, 0);
        velocity = new(0, rises ? speed : -speed, 0);
        trail?.LocalRotation.Z = rises ? 180 : 0;
    }

    public void Tick(int bpm)
    {
        if (!IsStarted || ++beatCounter < numBpmChangeLane)
            return;
        beatCounter = 0;
        ChangeLane();
    }

    public override void OnActivate()
    {
        if (IsActivated)
            return;
        Take();
        var place = GoToBar();
        ShowHelping(true);
        Object.MoveTo(place, FlySeconds);
        Object.ScaleTo(BesideBar, FlySeconds, then: Pulse);
        base.OnActivate();
    }

    protected override void OnStart() => Play?.musicController.Add(Object);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsStarted || Play?.isPlaying() != true)
            return;
        Object.Position += velocity * Time.Delta;
        if (velocity.X > 0 && Object.Position.X >= targetX || velocity.X < 0 && Object.Position.X < targetX)
        {
            velocity.X = 0;
            Object.Position = Object.Position with { X = targetX };
        }

        if (Math.Abs(Object.Position.Y) > Gone)
            End();
    }

    private static float LaneX(int lane) => Play?.side.lanes[lane].Position.X ?? 0;

    private void ChangeLane()
    {
        if (StaysInLane)
        {
            lane ^= 1;
            return;
        }

        int next = lane == 0 ? 1 : lane - 1;
        (targetX, velocity.X) = (LaneX(next), next > lane ? speedChangeLane : -speedChangeLane);
        lane = next;
    }

    private void ShowHelping(bool on)
    {
        falling?.SetActive(!on);
        helping?.SetActive(on);
    }
}
