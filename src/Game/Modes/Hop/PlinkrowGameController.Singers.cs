using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace Plinkrow;

// Where the singers stand, and which of them the light is on.
public partial class PlinkrowGameController
{
    private const float LightSeconds = 0.3f;
    private const float LitSize = 1.15f;
    private const float SingerSize = 0.5f;   // relative to their size on a stage

    private static readonly Colour Unlit = new(0.62f, 0.55f, 0.8f);

    /// <summary>Places for the singers on the roofs.</summary>
    public SceneObject leftSinger, rightSinger;

    private bool isOwnSideLit;
    private double lightChangedAt = double.NegativeInfinity;

    /// <summary>Lights the singer of a note that is due. If the other side sings next, its singer is lit already.</summary>
    public void OnBoxTriggerPrefectLine(PlinkrowNote note)
    {
        if (note.focusHandled)
            return;
        note.focusHandled = true;
        bool mayChange = Time.SinceScene - lightChangedAt > GameConfig.MIN_TIME_CHANGE_FOCUS;
        if (note.previous is null || mayChange && note.next is { } next && next.mustHit != note.mustHit)
            Light(note.next ?? note, note.tag);
        else if (mayChange && isOwnSideLit != (note.mustHit == isMustHit))
            Light(note, note.tag);
    }

    /// <summary>Lights the roof of a singer, or both roofs if there is none.</summary>
    public override void FocusCharacter(Character? character)
    {
        Show(leftSinger);
        Show(rightSinger);

        void Show(SceneObject place)
        {
            bool isLit = character is null || character.Object.Parent == place;
            place.TintTo(isLit ? Colour.White : Unlit, LightSeconds);
            place.ScaleTo(isLit && character is not null ? LitSize : 1, LightSeconds);
        }
    }

    /// <summary>Moves the singers from the stage to the roofs and hides the rest of the stage.</summary>
    private void PlaceSingers(MapData stage)
    {
        PlaceSide(stage.CurrentMyPlayer, stage.myPlayers);
        PlaceSide(stage.CurrentOpPlayer, stage.opPlayers);
        foreach (var child in stage.Object.Children)
            if (child.Find<Renderer>() is not null)
                child.SetActive(false);
    }

    /// <summary>Puts the singers of one side on a roof, beside each other as on the stage.</summary>
    private void PlaceSide(Character? main, List<Character> side)
    {
        if (main is null)
            return;
        var middle = main.Object.Position;
        var roof = middle.X < 0 ? leftSinger : rightSinger;
        foreach (var singer in side.Append(main).Distinct())
        {
            var beside = (singer.Object.Position - middle) * SingerSize;
            singer.Object.SetParent(roof);
            (singer.Object.LocalPosition, singer.Object.LocalScale) = (beside, singer.Object.LocalScale * SingerSize);
        }
    }

    private void Light(PlinkrowNote sideOf, string tag)
    {
        isOwnSideLit = sideOf.mustHit == isMustHit;
        lightChangedAt = Time.SinceScene;
        var singers = isOwnSideLit ? mapData!.GetMyPlayer(tag) : mapData!.GetOpPlayer(tag);
        FocusCharacter(singers[0]);
    }

    private void Sing(PlinkrowNote note, bool isOwn)
    {
        var singers = isOwn ? mapData!.GetMyPlayer(note.tag) : mapData!.GetOpPlayer(note.tag);
        for (int i = 0; i < singers.Count; i++)
        {
            if (!note.IsLong)
                singers[i]?.Sing(note.noteId);
            else if (!note.isContinuation)
                singers[i]?.SingLongStart(note.noteId);
            else if (note.isLastPiece)
                singers[i]?.SingLongEnd(note.noteId);
        }
    }
}
