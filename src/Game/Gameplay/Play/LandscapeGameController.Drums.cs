using System.Collections;
using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Two rows of drums at the same height. Only the player's react to touches.
public partial class LandscapeGameController
{
    private const float OpponentAlpha = 0.5f;

    private Vector3 gradeScale;

    // Created once, so that holds allocate nothing.
    private static readonly Action<TapAreaController>[] PutOut =
        [.. Enumerable.Range(0, 4).Select(static lane => (Action<TapAreaController>)(drums => drums.EndLongTouchAnim(lane, secondArea: false)))];

    /// <summary>Ropes, each between two drums.</summary>
    public List<SceneObject> ropes = [];

    public override IEnumerator LoadNoteTheme()
    {
        yield return base.LoadNoteTheme();
        AlignDrums();
        SetTapAreaTransparent();
        var grade = Field.Child("Grade")!;
        (hitEffects.textEffectPosition, gradeScale) = (grade.LocalPosition * Growth, grade.LocalScale * Growth);
    }

    public override void ChangeTapArea(SceneObject? look, SceneObject? otherLook)
    {
        base.ChangeTapArea(look, otherLook);
        AlignDrums();
    }

    public override void SetTapAreaTransparent()
    {
        side.drums?.UpdateTransparent(Settings.TapAreaTransparentEnabled ? Translucent : 1);
        side.drums?.sNotesLayer2.ForEach(static drum => drum.visible = true);
        otherSide!.drums?.UpdateTransparent(OpponentAlpha);
        otherSide.drums?.sNotesLayer2.ForEach(static drum => drum.visible = false);
    }

    /// <summary>Returns the height of the line in units of the layout; above a banner, if there is one.</summary>
    public override float CalculateTapAreaPositionY() => BannerTop is { } banner && !isNoteDownToUp
        ? banner * nearCameraSize / mainCamera.HalfHeight + GameConfig.LANDSCAPE_LINE_POS_Y_OFFSET
        : isNoteDownToUp ? -GameConfig.LANDSCAPE_LINE_POS_Y : GameConfig.LANDSCAPE_LINE_POS_Y;

    /// <summary>Always true, since with two fields it is harder to see what is held.</summary>
    protected override bool RepeatsTouchEffect => true;

    /// <summary>Lights up the opponent's drums too.</summary>
    public override void OnTouchedBox(BoxBase note)
    {
        base.OnTouchedBox(note);
        if (!note.isOpponent || !note.isShowNote || note.side.drums is not { } drums)
            return;
        if (!note.IsLongNote)
        {
            drums.PlayTouchAnim(note.lane, secondArea: false);
            return;
        }

        drums.StartLongTouchAnim(note.lane, secondArea: false);
        drums.After(note.lengthNote, PutOut[note.lane]);
    }

    /// <summary>Puts every drum at the end of its lane.</summary>
    private void AlignDrums()
    {
        Align(side);
        for (int i = 0; i < ropes.Count; i++)
            ropes[i].LocalPosition.X = (defaulBoxPos[2 * i].Position.X + defaulBoxPos[2 * i + 1].Position.X) / 2;
        otherSide!.line.LocalScale = new(otherSide.noteScale, otherSide.noteScale, 1);
        Align(otherSide);
    }

    private static void Align(FieldSide on)
    {
        foreach (var child in on.line.Children)
            child.SetActive(child.Name != "Rope");   // these ropes are made for lanes side by side
        if (on.drums is not { } drums)
        {
            DebugLogger.LogError("TapArea missing script TapAreaController, please add it");
            return;
        }

        for (int i = 0; i < drums.sNotesLayer1.Count; i++)
            Align(drums.sNotesLayer1[i].Object, on.lanes[i]);
        for (int i = 0; i < drums.sNotesLayer2.Count; i++)
            Align(drums.sNotesLayer2[i].Object, on.lanes[i % 4]);
    }

    private static void Align(SceneObject drum, SceneObject lane) => drum.Position = drum.Position with { X = lane.Position.X };
}
