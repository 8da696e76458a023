using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Tools;

namespace LanternBeat.Gameplay;

// Two rows of drums at one height. Only the player's answer to touches.
public sealed partial class LandscapeGameController
{
    private const float OpponentAlpha = 0.5f;

    // Made once, or every hold would leave garbage behind.
    private static readonly Action<TapAreaController>[] PutOut =
        [.. Enumerable.Range(0, 4).Select(static lane => (Action<TapAreaController>)(drums => drums.EndLongTouchAnim(lane, secondArea: false)))];

    /// <summary>Between two drums each.</summary>
    public List<SceneObject> ropes = [];

    public override bool HasSecondTapArea() => true;

    public override IEnumerator LoadNoteTheme()
    {
        yield return base.LoadNoteTheme();
        tapAreaController2 ??= tTapArea2!.Get<TapAreaController>();
        tTapArea2!.SetActive(tTapArea.IsActive);
        AlignDrums();
        SetTapAreaTransparent();
        var grade = Field.Child("Grade")!;
        (textEffectPosition, textEffectScale) = (grade.LocalPosition * Growth, grade.LocalScale * Growth);
    }

    public override void ChangeTapArea(SceneObject look)
    {
        base.ChangeTapArea(look);
        AlignDrums();
    }

    public override void SetTapAreaTransparent()
    {
        tapAreaController?.UpdateTransparent(SettingController.TapAreaTransparentEnabled ? Translucent : 1);
        tapAreaController?.sNotesLayer2.ForEach(static drum => drum.visible = true);
        tapAreaController2?.UpdateTransparent(OpponentAlpha);
        tapAreaController2?.sNotesLayer2.ForEach(static drum => drum.visible = false);
    }

    /// <summary>Above a banner, if there is one. In the units of the layout, like all heights that are set.</summary>
    public override float CalculateTapAreaPositionY() => BannerTop is { } banner && !isNoteDownToUp
        ? banner * nearCameraSize / mainCamera.HalfHeight + GameConfig.LANDSCAPE_LINE_POS_Y_OFFSET
        : isNoteDownToUp ? -GameConfig.LANDSCAPE_LINE_POS_Y : GameConfig.LANDSCAPE_LINE_POS_Y;

    public override void UpdateTapAreaPosition(float seconds)
    {
        tapArea2PositionY = tapAreaPositionY;
        base.UpdateTapAreaPosition(seconds);
    }

    /// <summary>Between two fields it is harder to see what is held.</summary>
    protected override bool RepeatsTouchEffect => true;

    public override void PlayTouchAnim(int lane, bool secondArea) => base.PlayTouchAnim(lane, secondArea: false);

    public override void PlayTouchAnimMiss(int lane, bool secondArea) => base.PlayTouchAnimMiss(lane, secondArea: false);

    public override void StartLoopTouchAnim(int lane, bool secondArea) => base.StartLoopTouchAnim(lane, secondArea: false);

    public override void StopLoopTouchAnime(int lane, bool secondArea) => base.StopLoopTouchAnime(lane, secondArea: false);

    public override void StartLoopTouchEffect(int lane, bool flipped) => base.StartLoopTouchEffect(lane, flipped: false);

    public override void StopLoopTouchEffect(int lane, bool flipped) => base.StopLoopTouchEffect(lane, flipped: false);

    /// <summary>The opponent's drums light up too.</summary>
    public override void OnTouchedBox(BoxBase note)
    {
        base.OnTouchedBox(note);
        if (!note.isOpponent || !note.isShowNote || tapAreaController2 is not { } drums)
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
        Align(tTapArea, tapAreaController, defaulBoxPos);
        for (int i = 0; i < ropes.Count; i++)
            ropes[i].LocalPosition.X = (defaulBoxPos[2 * i].Position.X + defaulBoxPos[2 * i + 1].Position.X) / 2;
        tTapArea2!.LocalScale = new(opponentScale, opponentScale, 1);
        Align(tTapArea2, tapAreaController2, defaultBoxPos2);
    }

    private static void Align(SceneObject area, TapAreaController? drums, List<SceneObject> lanes)
    {
        foreach (var child in area.Children)
            child.SetActive(child.Name != "Rope");   // made for lanes side by side
        if (drums is null)
        {
            DebugLogger.LogError("TapArea missing script TapAreaController, please add it");
            return;
        }

        for (int i = 0; i < drums.sNotesLayer1.Count; i++)
            Align(drums.sNotesLayer1[i].Object, lanes[i]);
        for (int i = 0; i < drums.sNotesLayer2.Count; i++)
            Align(drums.sNotesLayer2[i].Object, lanes[i % 4]);
    }

    private static void Align(SceneObject drum, SceneObject lane) => drum.Position = drum.Position with { X = lane.Position.X };
}
