using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace Plinkrow;

/// <summary>
/// Lays rafts as far as one can see. Each lies where the ball will be when its note sounds, so whatever happens to the song
/// or to a frame, they meet. While the others sing, the ball hops on bare lines in time with the music.
/// </summary>
public sealed class LevelGenerator : Component
{
    private const float Sight = 80;   // units
    private const float Behind = 8;   // units until a raft has left the picture
    private const int Fewest = 3;
    private const int Most = 44;   // in the densest song, with those that leave the picture
    private const float LongestHop = 2;   // seconds
    private const float ShortestRest = 0.45f;

    /// <summary>What rafts are made of.</summary>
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
    private float restStep;   // one or several beats
    private int movingChanceThreshold;
    private Platform? lastRaft;   // with a note

    /// <summary>Where the ball comes from.</summary>
    public Platform Current => platforms[current];

    /// <summary>Where it will be next.</summary>
    public Platform Target => platforms[current + 1];

    /// <summary>The next with a note; at the end of the song the last line.</summary>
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

    /// <summary>From the nearest to the farthest.</summary>
    public IReadOnlyList<Platform> Platforms => platforms;

    private PlinkrowMusicController Music => (PlinkrowMusicController)gameController.musicController;

    /// <summary>Begins anew.</summary>
    /// <param name="time">Of the chart, at which the ball leaves the first line.</param>
    public void Init(float time)
    {
        foreach (var old in platforms)
            pool.Release(old.Object, active: false);
        platforms.Clear();
        (current, lastRaft) = (0, null);
        restStep = 60f / Music.bpm;
        while (restStep < ShortestRest)
            restStep *= 2;
        Music.GoTo(time);
        while (Music.GetNextNoteTemp(gameController.isMustHit) is { } early && early.time < time + LevelGenTable.MinPlatformGap)
            Music.GetNextNote(gameController.isMustHit);
        Add(time, 2, null, isMoving: false);
    }

    /// <summary>The ball has landed. Gives the raft that it must reach now.</summary>
    public Platform GetNextPlatform()
    {
        current++;
        return Target;
    }

    /// <summary>Lays what has come into sight, and takes back what has left it.</summary>
    /// <param name="time">Of the chart.</param>
    /// <param name="speed">Units a second.</param>
    public void Follow(float time, float speed)
    {
        while (platforms.Count - current < Fewest || (platforms[^1].timePlay - time) * speed < Sight)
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

    /// <summary>Chance grows from raft to raft until one drifts.</summary>
    public bool IsPlatformMoving(float gapAfter, float gapBefore) =>
        gapAfter >= LevelGenTable.MovingMinGapAfter && gapBefore >= LevelGenTable.MovingMinGapBefore && IsProbabilityMovingNote(Dice.Next(100)) && !gameController.IsAutomatic;

    public bool IsProbabilityMovingNote(int roll)
    {
        bool moves = roll <= movingChanceThreshold;
        movingChanceThreshold = LevelGenTable.MovingChanceStep + (moves ? 0 : movingChanceThreshold);
        return moves;
    }

    /// <summary>Which way a lane changes is written in the notes, how far in the time there is for it.</summary>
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
        for (int i = 0; i < Most; i++)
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
        lastRaft = Add(note.time, ChooseLane(lastRaft, note), note, IsPlatformMoving(after - note.time, note.time - last));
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
