using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace Plinkrow;

/// <summary>
/// Lays out the rafts, as far ahead as the player can see. Each lies where the ball will be when its note sounds, so the two meet even
/// if the song jumps or a frame is late. In long pauses between notes, the ball hops on bare lines in time with the music.
/// </summary>
public sealed class LevelGenerator : Component
{
    private const float Sight = 80;   // units
    private const float Behind = 8;   // units until a raft is out of view
    private const int MinRafts = 3;
    private const int MaxRafts = 44;   // pool size: rafts of the densest song, with those that are leaving the view
    private const float LongestHop = 2;   // seconds
    private const float ShortestRest = 0.45f;
    private const int StillRafts = 6;   // at the beginning, until the player has found the way to steer

    /// <summary>Template of a raft.</summary>
    public SceneObject platform;

    public PlinkrowGameController gameController;
    public GameTheme gameTheme;

    private readonly SceneObjectPool pool = new(static made =>
    {
        made.SetActive(true);
        made.SetActive(false);
    });

    private readonly List<Platform> platforms = [];
    private int current;
    private float restStep;   // seconds from one bare line to the next, one or more beats
    private int movingChanceThreshold;
    private int laidRafts;
    private Platform? lastRaft;   // the last one with a note

    /// <summary>The raft or line that the ball comes from.</summary>
    public Platform Current => platforms[current];

    /// <summary>The raft or line on which the ball lands next.</summary>
    public Platform Target => platforms[current + 1];

    /// <summary>The next raft with a note. At the end of the song, where there is none, the last line.</summary>
    public Platform NextRaft
    {
        get
        {
            int next = current + 1;
            while (next < platforms.Count - 1 && platforms[next].noteData is null)
                next++;
            return platforms[next];
        }
    }

    /// <summary>Number of rafts from the first line to the end of the song.</summary>
    public int RaftCount { get; private set; }

    /// <summary>Sorted from the nearest to the farthest.</summary>
    public IReadOnlyList<Platform> Platforms => platforms;

    private PlinkrowMusicController Music => (PlinkrowMusicController)gameController.musicController;

    /// <summary>Clears the canal and lays the first line.</summary>
    /// <param name="time">Chart time in seconds at which the ball leaves the first line.</param>
    public void Init(float time)
    {
        foreach (var old in platforms)
            pool.Release(old.Object, active: false);
        platforms.Clear();
        (current, lastRaft, laidRafts) = (0, null, 0);
        restStep = Music.SecondsPerBeat;
        while (restStep < ShortestRest)
            restStep *= 2;
        Music.GoTo(time);
        while (Music.GetNextNoteTemp(gameController.isMustHit) is { } early && early.time < time + LevelGenTable.MinPlatformGap)
            Music.GetNextNote(gameController.isMustHit);
        RaftCount = Music.CountNotes(gameController.isMustHit);
        Add(time, 2, null, isMoving: false);
    }

    /// <summary>Moves on after a landing and returns the next target.</summary>
    public Platform GetNextPlatform()
    {
        current++;
        if (current == platforms.Count - 1)
            AddNext();   // after a very long frame, the ball has passed all that was in sight
        return Target;
    }

    /// <summary>Adds rafts that come into view, and returns those that have left it to the pool.</summary>
    /// <param name="time">Chart time in seconds.</param>
    /// <param name="speed">Units per second.</param>
    public void Follow(float time, float speed)
    {
        while (platforms.Count - current < MinRafts || (platforms[^1].timePlay - time) * speed < Sight)
            AddNext();
        while (current > 0 && (time - platforms[0].timePlay) * speed > Behind)
        {
            pool.Release(platforms[0].Object, active: false);
            platforms.RemoveAt(0);
            current--;
        }

        for (int i = 0; i < platforms.Count; i++)
            platforms[i].Float(time);
    }

    /// <summary>Decides whether a raft drifts. The chance grows from raft to raft until one does.</summary>
    public bool IsPlatformMoving(float gapAfter, float gapBefore) =>
        gapAfter >= LevelGenTable.MovingMinGapAfter && gapBefore >= LevelGenTable.MovingMinGapBefore && IsProbabilityMovingNote(Dice.Next(100)) && !gameController.IsAutomatic;

    public bool IsProbabilityMovingNote(int roll)
    {
        bool moves = roll <= movingChanceThreshold;
        movingChanceThreshold = LevelGenTable.MovingChanceStep + (moves ? 0 : movingChanceThreshold);
        return moves;
    }

    /// <summary>Returns the lane of a note. The chart gives the direction of a change, the time since the last raft limits how far it goes.</summary>
    public static int ChooseLane(Platform? before, PlinkrowNote note)
    {
        if (before?.noteData is not { } last)
            return 2;
        int from = last.noteId % 4, to = note.noteId % 4;
        if (from == to || from + to == 3 && from is 1 or 2 && to is 1 or 2)
            return before.currentLane;
        float gap = note.time - last.time;
        var change = LevelGenTable.LaneChange;
        int step = gap >= change.time_change_4_lane ? Dice.Range(3, 5)
            : gap >= change.time_change_3_lane ? Dice.Range(2, 4)
            : gap >= change.time_change_2_lane ? 2 : 1;
        return Math.Clamp(before.currentLane + (to < from ? -step : step), 0, 4);
    }

    protected override void OnCreate()
    {
        for (int i = 0; i < MaxRafts; i++)
            pool.CreateItem(platform, Object);
    }

    private void AddNext()
    {
        float last = platforms[^1].timePlay;
        var note = Music.GetNextNoteTemp(gameController.isMustHit);
        float rest = (MathF.Floor(last / restStep + 0.5f) + 1) * restStep;
        if (note is null || note.time - last > LongestHop && rest < note.time - restStep / 2)
        {
            Add(rest, platforms[^1].currentLane, null, isMoving: false);
            return;
        }

        Music.GetNextNote(gameController.isMustHit);
        float after = Music.GetNextNoteTemp(gameController.isMustHit)?.time ?? float.PositiveInfinity;
        bool drifts = ++laidRafts > StillRafts && IsPlatformMoving(after - note.time, note.time - last);
        lastRaft = Add(note.time, ChooseLane(lastRaft, note), note, drifts);
    }

    private Platform Add(float time, int lane, PlinkrowNote? note, bool isMoving)
    {
        var added = pool.Spawn()!.Need<Platform>();
        added.Place(time, lane, note, isMoving);
        added.Object.LocalPosition = new(0, 0, time * gameController.gameManager.player.SpeedMoving);
        if (note is not null)
        {
            var look = gameController.boxSquareTemplate.Need<BoxBase>();
            gameTheme.Dress(added, look.iconSpriteList[note.noteId % look.iconSpriteList.Count], look.customColors[note.noteId % look.customColors.Count]);
        }

        platforms.Add(added);
        return added;
    }
}
