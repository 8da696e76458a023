using System.Numerics;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Turns the stage's camera to the singer, without cutting off the other characters.</summary>
public sealed class StageFocus(GameController play)
{
    private const float Seconds = 0.5f;
    private const float Air = 0.1f;   // space beside the outer characters, in units
    private const float NearView = 0.8f;   // share of the usual view; if the camera is closer, it may cut off characters

    private double changedAt;
    private bool hasArrived;
    private double until = double.PositiveInfinity;

    /// <summary>Share of the way to a singer that the camera moves, so that the others stay visible.</summary>
    public Vector2 Share { get; set; } = new(0.35f, 0);

    /// <summary>Half the width of the stage that is visible, in units.</summary>
    public float HalfWidth { get; set; } = StageCamera.ViewSize(play.mapCamera) * Camera.Aspect;

    public Character? Singer { get; private set; }

    /// <summary>Object that the camera follows instead of the singers; null for none.</summary>
    public SceneObject? Followed { get; private set; }

    /// <summary>Seconds for which an object is followed; -1 for no limit.</summary>
    public float FollowSeconds { get; set; } = -1;

    /// <summary>Whether the camera stays in the middle.</summary>
    public bool IsLocked { get; set; }

    /// <summary>Seconds without a hit after which the camera turns to the other side; 0 for never.</summary>
    public float SwitchSeconds { get; set; }

    private Camera View => play.mapCamera;

    /// <param name="singer">Null for the middle of the stage.</param>
    public void LookAt(Character? singer)
    {
        if (Followed is not null)
            return;
        play.timeSinceLastHit = 0;
        if (singer.Alive() is not { } shown || IsLocked)
        {
            MoveTo(default);
            return;
        }

        Singer = shown;
        var middle = play.background.Position;
        var point = PointOf(shown) - middle with { Y = 0 };
        MoveTo(new(KeepAllInSight(point.X * Share.X), point.Y * Share.Y));
    }

    /// <summary>Turns to the singer of a note that has reached the line.</summary>
    public void LookAtSingerOf(BoxBase note)
    {
        if (play.mapData is not { } stage || Followed is not null)
            return;
        var place = note.boxBaseData;
        bool isCompanion = stage.isUseGfSection && place.gfSection && stage.CurrentCompanionPlayer is not null;
        var singers = isCompanion ? stage.GetCompanionPlayer(place.note_tag) : note.isOpponent ? stage.GetOpPlayer(place.note_tag) : stage.GetMyPlayer(place.note_tag);
        if (!isCompanion && (Singer == singers[0] || Time.SinceScene - changedAt < GameConfig.MIN_TIME_CHANGE_FOCUS))
            return;
        play.FocusCharacter(singers[0]);
        changedAt = Time.SinceScene;
    }

    public void Follow(SceneObject target)
    {
        (Followed, hasArrived, until) = (target, false, double.PositiveInfinity);
        var place = target.Position;
        View.Object.MoveTo(new Vector2(place.X, place.Y), Seconds, then: () => hasArrived = true);
    }

    /// <summary>Follows an object. Called every frame, after everything has moved.</summary>
    internal void Update()
    {
        if (Followed is null || !hasArrived)
            return;
        if (double.IsPositiveInfinity(until) && FollowSeconds != -1)
            until = Time.SinceScene + FollowSeconds;
        if (Followed.Alive() is { } target && Time.SinceScene < until)
        {
            View.Object.Position = target.Position with { Z = View.Object.Position.Z };
            return;
        }

        (Followed, FollowSeconds) = (null, -1);
        MoveTo(default);
    }

    /// <summary>Turns to the other side if nothing has been hit for a while.</summary>
    internal void SwitchSides()
    {
        if (SwitchSeconds > 0 && play.timeSinceLastHit > SwitchSeconds && play.mapData is { } stage)
            play.FocusCharacter(Singer == stage.CurrentMyPlayer ? stage.CurrentOpPlayer : stage.CurrentMyPlayer);
    }

    /// <summary>Returns the point that the camera turns to: the singer's own focus point, else its edge on the side of the other singer.</summary>
    private Vector3 PointOf(Character singer)
    {
        if (singer.GetFocusTransform() is { } point)
            return point.Position;
        var other = singer == play.mapData?.CurrentMyPlayer ? play.mapData?.CurrentOpPlayer : play.mapData?.CurrentMyPlayer;
        return other is not null && singer.Object.Position.X > other.Object.Position.X ? singer.GetLeftPosition() : singer.GetRightPosition();
    }

    private float KeepAllInSight(float x)
    {
        float share = play.stageCamera.Size / play.stageCamera.UsualSize, least = float.MinValue, most = float.MaxValue;
        if (share < NearView)
            return x;
        float half = HalfWidth * share - Air, middle = play.StageMiddle.X;
        Include(play.mapData?.CurrentMyPlayer);
        Include(play.mapData?.CurrentOpPlayer);
        Include(play.mapData?.CurrentCompanionPlayer);
        return least <= most ? Math.Clamp(x, least, most) : (least + most) / 2;

        void Include(Character? singer)
        {
            if (singer?.spriteRenderer?.Bounds is not { } body)
                return;
            least = Math.Max(least, body.Max.X - middle - half);
            most = Math.Min(most, body.Min.X - middle + half);
        }
    }

    // Moves the camera instead of the stage, so that distant objects move less.
    private void MoveTo(Vector2 place) => View.Object.MoveTo(place, Seconds, Ease.InOutSine);
}
