/*
 * Draws the challenge road as a scrollable map and stands the figure beside the chosen lantern.
 * OnEnable forgets the size last built for, so the next OnAfterUpdate with a laid-out view calls
 * Build, which places river, bridges and lanterns by a new RoadPlan, and then starts Arrive.
 * Arrive scrolls to the current lantern and, after a pass, lights its bridges. Build must come
 * first, because it reads BaseChallenge.JustLit, which Arrive clears. Choose and Arrive both move
 * the figure through Stand.
 */
using System.Collections;
using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>The map of the challenge road. After a pass, light runs along the bridges to the lanterns that it has opened.</summary>
public sealed class ChallengeController : Component
{
    private const string Pictures = "Progression/challenge-road/";
    private const float LookSeconds = 0.5f, PieceSeconds = 0.15f, WalkSeconds = 0.5f;
    private const float RiverLength = 1200, RiverWidth = 1080, LeafGap = 330;

    // Where the chosen lantern appears in the view: 0 is its beginning, 1 its end.
    private const float Seen = 0.27f, SeenWide = 0.36f;

    public ScrollView scrollContainer;
    public SceneObject content;

    /// <summary>Parents of the river, the bridges and the lanterns, from back to front.</summary>
    public SceneObject river, bridges, rootContainer;

    /// <summary>The figure that stands beside the chosen challenge.</summary>
    public SceneObject walker;

    public ChallengeItemController singleChallengePrefab, gatePrefab;
    public Image picturePrefab;
    public ChallengeAchievementDetail challengeAchievementDetail;

    private readonly List<ChallengeItemController> lanterns = [];
    private readonly List<(RoadPlan.Piece Piece, Image Image)> pieces = [];
    private ChallengeRoadMap road;
    private RoadPlan plan;
    /// <summary>
    /// View size of the last build. Zero, as OnEnable leaves it, matches no laid-out view and so
    /// asks for a new build.
    /// </summary>
    private Vector2 builtFor;
    private ChallengeAchievementItemController? chosen;
    private Routine? arrival;

    private static bool IsWide => Screen.IsLandscape;

    /// <summary>Selects a challenge and shows how it can be played.</summary>
    public void Choose(ChallengeAchievementItemController face)
    {
        // Comes before the sheet is shown, because Stand sets its opener and offers focus only
        // while the sheet is closed.
        Stand(face, WalkSeconds);
        challengeAchievementDetail.Show(face.Lantern.Challenge, face.Achievement);
    }

    protected override void OnCreate() => road = Resources.Load<ChallengeRoadMap>(ChallengeRoadMap.Path)!;

    /// <summary>Has the map built again, since challenges may have been passed meanwhile.</summary>
    protected override void OnEnable()
    {
        (builtFor, chosen) = (default, null);
        content.Alpha = 0;
        challengeAchievementDetail.Hide();
    }

    protected override void OnAfterUpdate()
    {
        if (scrollContainer.Object.Size is { X: > 0 } size && size != builtFor)
        {
            builtFor = size;
            // Read before Build, which clears chosen. Build also empties the lists that a waiting
            // Arrive goes through, so that routine must be stopped before it can resume.
            var stood = (chosen?.Lantern.Challenge, chosen?.Achievement);
            Build();
            arrival?.Stop();   // it was made for another shape of the window
            arrival = StartRoutine(Arrive(stood));
        }
    }

    private void Build()
    {
        road.Open();
        plan = new(road.StartChallenge, IsWide);
        scrollContainer.horizontal = IsWide;
        // The map is as long as the plan along the road and fills the view across it, anchored
        // where the road begins: left in landscape, top in portrait.
        content.Placement = new()
        {
            Anchor = IsWide ? new(0, 0.5f) : new(0.5f, 1), IsFree = true,
            Width = IsWide ? new(LengthKind.Pixels, plan.Length) : new(LengthKind.Rest), Height = IsWide ? new(LengthKind.Rest) : new(LengthKind.Pixels, plan.Length),
        };

        river.DestroyChildren();
        bridges.DestroyChildren();
        rootContainer.DestroyChildren();
        lanterns.Clear();
        pieces.Clear();
        chosen = null;
        DrawRiver();
        foreach (var piece in plan.Bridges)
            pieces.Add((piece, Add(bridges, $"bridge-{piece.Shape}{(IsLit(piece) ? "" : "-dim")}", piece.Middle, piece.Size)));
        foreach (var challenge in plan.Challenges)
        {
            var lantern = (challenge.HasNextChallenge ? singleChallengePrefab : gatePrefab).Clone(rootContainer);
            Put(lantern.Object, plan.PlaceOf(challenge));
            lantern.Show(challenge, this);
            lanterns.Add(lantern);
        }
    }

    /// <summary>
    /// Bridges from the lantern just passed start dim although it is passed, so that Arrive can
    /// light them one by one.
    /// </summary>
    private static bool IsLit(RoadPlan.Piece piece) => piece.From.IsGotOver && piece.From != BaseChallenge.JustLit;

    private void DrawRiver()
    {
        float across = IsWide ? builtFor.Y : RiverWidth;
        float start = -plan.Length / 2;
        // With a plan of 2400, the pieces begin at -2400, -1200, 0 and 1200. Each is 2 pixels
        // longer than its step, so that neighbours overlap.
        for (float along = start - RiverLength; along < -start + RiverLength; along += RiverLength)   // also beyond both ends, for very wide windows
            Add(river, IsWide ? "river-wide" : "river", OnMap(along + RiverLength / 2, 0), IsWide ? new(RiverLength + 2, across) : new(across, RiverLength + 2));

        // Leaves look scattered, but always lie in the same places.
        for (int i = 0; i * LeafGap < plan.Length; i++)
        {
            // The sign alternates and the distance cycles through three values: with 1080 across,
            // the first leaves lie at about -346, 302 and -259.
            float side = (i % 2 * 2 - 1) * across * (0.32f - i % 3 * 0.04f);
            Add(river, i % 3 == 0 ? "leaf-flower" : "leaf", OnMap(start + (i + 0.4f) * LeafGap, side), new Vector2(180, 140) * (0.6f + i % 4 * 0.1f));
        }

        static Vector2 OnMap(float along, float across) => IsWide ? new(along, across) : new(across, -along);
    }

    private Image Add(SceneObject parent, string picture, Vector2 middle, Vector2 size)
    {
        var image = picturePrefab.Clone(parent);
        image.picture = Resources.Load<Picture>(Pictures + picture);
        Put(image.Object, middle, size);
        return image;
    }

    private static void Put(SceneObject o, Vector2 middle, Vector2? size = null)
    {
        var place = o.Placement! with { Anchor = new(0.5f), Offset = middle, IsFree = true };
        o.Placement = size is not { } s ? place : place with { Width = new(LengthKind.Pixels, s.X), Height = new(LengthKind.Pixels, s.Y) };
    }

    /// <summary>Waits for the layout, scrolls to where the player is, and shows what the last pass has opened.</summary>
    /// <param name="stood">Where the figure stood before the window got another shape.</param>
    private IEnumerator Arrive((BaseChallenge? Challenge, ChallengeAchievement? Achievement) stood)
    {
        // Clearing JustLit lets the light run only once: a rebuild after this draws the same
        // bridges lit from the start.
        var lit = BaseChallenge.JustLit;
        BaseChallenge.JustLit = null;
        // In order of preference: the lantern just passed, the one where the figure stood, the one
        // being played, the first that can be played and isn't passed, and the start of the road.
        var current = lit ?? stood.Challenge ?? BaseChallenge.PlayingChallenge ?? lanterns.Find(l => l.Challenge is { CanPlay: true, IsGotOver: false })?.Challenge ?? road.StartChallenge;
        var next = lanterns.FindAll(l => lit?.NextChallenges.Contains(l.Challenge) == true);
        // These can be played already; they only look locked until Light is called on them below.
        next.ForEach(l => l.ShowState(isLocked: true));
        yield return null;

        if (FaceOn(current, stood.Achievement) is { } face)
            Stand(face, 0);
        content.FadeTo(1, 0.15f);
        if (lit is null)
            yield break;

        yield return Wait.Seconds(LookSeconds);
        // The pieces light up in the order of the plan. A plain step of 400 pixels has three of
        // them and so takes 0.45 seconds.
        foreach (var (piece, image) in pieces.Where(p => p.Piece.From == lit))
        {
            yield return Wait.Seconds(PieceSeconds);
            image.picture = Resources.Load<Picture>($"{Pictures}bridge-{piece.Shape}");
        }

        AudioManager2.Instance.PlaySFX("unlock");
        next.ForEach(l => l.Light());
        bool hasChosen = challengeAchievementDetail.Object.IsActive;   // the player was faster
        if (!hasChosen && next is [var first, ..] && FaceOn(first.Challenge) is { } open)
            Choose(open);
    }

    /// <summary>
    /// Picks the icon of the wanted achievement, else that of the one being played, else the first.
    /// Null if the lantern isn't on the map or has no icons.
    /// </summary>
    private ChallengeAchievementItemController? FaceOn(BaseChallenge challenge, ChallengeAchievement? wanted = null)
    {
        var faces = lanterns.Find(l => l.Challenge == challenge)?.Faces ?? [];
        return faces.FirstOrDefault(f => f.Achievement == (wanted ?? BaseChallenge.PlayingChallengeAchievement)) ?? (faces.Count > 0 ? faces[0] : null);
    }

    private void Stand(ChallengeAchievementItemController face, float seconds)
    {
        // The old icon is unmarked first: if both icons belong to one lantern, the later
        // Mark(true) has the last word on the room for the figure.
        chosen.Alive()?.Mark(false);
        chosen = face;
        face.Mark(true);
        challengeAchievementDetail.opener = face.Object.Need<Button>();
        if (!challengeAchievementDetail.Object.IsActive)   // else its own buttons have it
            challengeAchievementDetail.opener.OfferFocus();
        var place = plan.PlaceOf(face.Lantern.Challenge) - new Vector2(0, face.Lantern.floor);
        var from = walker.Placement!.Offset;
        this.Tween(seconds, Ease.InOutSine, (road, t) => Put(road.walker, Vector2.Lerp(from, place, t)), id: nameof(Stand));
        // Puts the lantern at a fixed share of the view: in portrait, one at 620 along the road in
        // a view 1000 high gives 620 - 270 = 350.
        float goal = plan.AlongTo(face.Lantern.Challenge) - (IsWide ? builtFor.X * SeenWide : builtFor.Y * Seen);
        if (seconds > 0)
            scrollContainer.Glide(goal - scrollContainer.Target);
        else
            scrollContainer.Position = goal;
    }
}
