using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Speed of the notes, and slow motion.
public partial class GameController
{
    private const string SlowMotion = "slow motion";

    private float speedFrom;
    private float speedTo;
    private float placedSpeed;   // speed for which the notes on the field were placed

    /// <summary>Units per second.</summary>
    public float boxSpeed { get; set; }

    public float baseBoxSpeed { get; set; }

    /// <summary>Distance from where notes appear to the tap line, in units.</summary>
    public float distanceMoving { get; set; }

    /// <summary>Seconds that a note needs for this distance.</summary>
    public float timeMoving { get; set; } = 1;

    /// <summary>Minimum speed as a multiple of the base speed; 0 or less for none.</summary>
    protected virtual float MinSpeed => mapData?.mapDataConfigV2.GetCurrentConfig().minSpeed ?? 0;

    public float GetStartSpeed()
    {
        float speed = (baseBoxSpeed + musicController.levelData.offsetSpeed)
            * musicController.currentSong.GetSpeedMultiple(PlaySetup.Current.Difficulty) * GameSessionFlags.GetSpeedRate();
        return Math.Max(speed, MinSpeed * baseBoxSpeed);
    }

    public void resetSpeed()
    {
        ChangeSpeed(GetStartSpeed());
        DebugLogger.Log($"resetSpeed :: {boxSpeed} - timeMoving :: {timeMoving} - distanceMoving :: {distanceMoving}--- speed multiple : {boxSpeed / baseBoxSpeed}");
    }

    /// <param name="multiple">Factor on the speed at the start. 0 and less are ignored, since no note would ever arrive.</param>
    /// <param name="seconds">How long the change takes.</param>
    public void ChangeScrollSpeed(float multiple, float seconds) => GoToSpeed(GetStartSpeed() * multiple, seconds);

    public void AddScrollSpeed(float delta, float seconds) => GoToSpeed(boxSpeed + delta, seconds);

    public void ChangeSpeed(float speed)
    {
        (boxSpeed, timeMoving) = (speed, distanceMoving / speed);
        ResetBoxPositions();
    }

    /// <summary>Returns the speed as a multiple of the base speed, truncated to one decimal.</summary>
    public float GetSpeedRate() => MathF.Truncate(boxSpeed / baseBoxSpeed * 10) / 10;

    public void RefreshTimeMoving()
    {
        distanceMoving = side.Travel;
        timeMoving = boxSpeed > 0 ? distanceMoving / boxSpeed : 1;
        DebugLogger.Log($"distanceMoving :: {distanceMoving}");
    }

    /// <summary>
    /// Returns the unit in which distances from the line are judged. It grows with the speed, so that a hit has the same time at
    /// every speed up to <see cref="GameConfig.MAX_MULTI_TOUCH_AREA"/> times the base speed.
    /// </summary>
    public float GetMultiTouchArea() => Math.Min(GameConfig.MAX_MULTI_TOUCH_AREA, boxSpeed / baseBoxSpeed);

    /// <summary>Slows down notes and music together, so that they stay in time. It ends with the scene at the latest.</summary>
    public void StartSlowMotion() => Time.SetScale(SlowMotion, 0.5f);

    public void FinishSlowMotion() => Time.SetScale(SlowMotion, 1);

    private void GoToSpeed(float target, float seconds)
    {
        if (!(target > 0))
            return;
        DebugLogger.Log($"Change scroll speed from {boxSpeed} to {target}in {seconds}");
        if (!(seconds > 0))
        {
            Tweens.Stop(nameof(boxSpeed));
            ChangeSpeed(target);
            return;
        }

        (speedFrom, speedTo) = (boxSpeed, target);
        this.Tween(seconds, Ease.Linear, static (c, t) => c.ChangeSpeed(float.Lerp(c.speedFrom, c.speedTo, t)), id: nameof(boxSpeed));
    }
}
