using System.Numerics;

namespace LanternBeat.Progression;

/// <summary>Places the lanterns of the challenge road and the bridges between them. Positions are in pixels from the middle of the map.</summary>
internal sealed class RoadPlan
{
    private const float Tile = 160;   // side of a piece that turns or forks
    private const float Before = 220, BetweenRoads = 500, Step = 400, GateStep = 500;

    // Room at the end of the map, which the sheet of the chosen challenge covers.
    private const float After = 900, AfterWide = 760, Bend = 200;

    private readonly bool isWide;
    private readonly Dictionary<BaseChallenge, Vector2> places = [];   // X along the road, Y across it
    private int roads;

    /// <param name="start">The first lantern.</param>
    /// <param name="isWide">Whether the road leads to the right instead of down.</param>
    public RoadPlan(BaseChallenge start, bool isWide)
    {
        this.isWide = isWide;
        Place(start, Before);
        Length = places.Values.Max(p => p.X) + (isWide ? AfterWide : After);
        float middle = (roads - 1) / 2f;
        foreach (var challenge in places.Keys)
            places[challenge] = new(places[challenge].X, (places[challenge].Y - middle) * BetweenRoads);
        foreach (var challenge in places.Keys)
            Connect(challenge);
    }

    /// <summary>Length of the map in the direction of the road.</summary>
    public float Length { get; }

    public IReadOnlyCollection<BaseChallenge> Challenges => places.Keys;

    /// <summary>Sorted in the order in which light runs along them.</summary>
    public List<Piece> Bridges { get; } = [];

    public Vector2 PlaceOf(BaseChallenge challenge) => ToMap(places[challenge]);

    public float AlongTo(BaseChallenge challenge) => places[challenge].X;

    private Vector2 ToMap(Vector2 place) => isWide ? new(place.X - Length / 2, -place.Y) : new(place.Y, Length / 2 - place.X);

    /// <summary>Gives every end of the road a lane of its own. A lantern that leads to several others lies in the middle of them.</summary>
    private float Place(BaseChallenge challenge, float along)
    {
        var next = challenge.NextChallenges;
        float step = next.Any(n => !n.HasNextChallenge) ? GateStep : Step;
        var lanes = next.Select(n => Place(n, along + step)).ToList();
        float lane = lanes.Count == 0 ? roads++ : (lanes[0] + lanes[^1]) / 2;
        places[challenge] = new(along, lane);
        return lane;
    }

    private void Connect(BaseChallenge from)
    {
        var start = places[from];
        var ends = from.NextChallenges.Select(n => places[n]).ToList();
        if (ends.Find(end => end.Y == start.Y) is { X: > 0 } ahead)
            Lay(from, start, ahead);
        if (ends.Count < 2)
            return;

        // In portrait, side roads lie at the height of their lanterns and lead straight to them. In landscape they turn once more.
        float fork = isWide ? ends[0].X - Bend : ends[0].X;
        Lay(from, start, new(fork - (isWide ? 0 : Tile / 2), start.Y));
        if (!isWide)
            Bridges.Add(new(from, "fork", ToMap(new(fork, start.Y)), new(Tile)));
        foreach (var end in ends.Where(end => end.Y != start.Y))
        {
            float side = MathF.Sign(end.Y - start.Y) * Tile / 2;
            if (!isWide)
            {
                Lay(from, new(fork, start.Y + side), end);
                continue;
            }

            Lay(from, new(fork, start.Y), new(fork, end.Y - side));
            Bridges.Add(new(from, side < 0 ? "turn-left-down" : "turn-down-right", ToMap(new(fork, end.Y)), new(Tile)));
            Lay(from, new(fork + Tile / 2, end.Y), end);
        }
    }

    /// <summary>Adds a straight bridge, made of pieces that are stretched a little to fit.</summary>
    private void Lay(BaseChallenge from, Vector2 start, Vector2 end)
    {
        var way = ToMap(end) - ToMap(start);
        bool isLevel = MathF.Abs(way.X) > MathF.Abs(way.Y);
        int count = (int)MathF.Ceiling(way.Length() / Tile);
        float length = way.Length() / count;
        for (int i = 0; i < count; i++)
            Bridges.Add(new(from, isLevel ? "across" : "straight", ToMap(start) + way * (i + 0.5f) / count, isLevel ? new(length, Tile) : new(Tile, length)));
    }

    /// <param name="From">The lantern whose pass lights this piece.</param>
    /// <param name="Shape">Last part of the name of its picture.</param>
    /// <param name="Middle">Position on the map.</param>
    /// <param name="Size">In pixels.</param>
    public readonly record struct Piece(BaseChallenge From, string Shape, Vector2 Middle, Vector2 Size);
}
