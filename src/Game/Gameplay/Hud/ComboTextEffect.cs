using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>
/// Counts the hits of a turn, which is a run of the player's notes without a long pause. If none was missed, their number is shown at the end.
/// </summary>
[ForStages]
public sealed class ComboTextEffect : Component
{
    private const float Seconds = 1.1f;
    private const float PopShare = 0.2f / Seconds;
    private const float LeaveShare = 0.35f / Seconds;
    private const float LeaveHeight = 0.25f;   // units by which it rises while it fades
    private const float BelowStage = -4;   // units from its usual place to the lanes
    private const int BeforeTurns = -1;

    public SceneObject container;

    /// <summary>Places for digits, from the left.</summary>
    public List<Sprite> numSprites = [];

    /// <summary>Picture of each digit.</summary>
    public List<Picture> numSpritesSource = [];

    private float firstPlace, placeWidth, offset;
    private int currentTurnIndex = BeforeTurns;
    private int brokenTurnIndex = BeforeTurns;   // turn of the last miss or wrong tap

    public int turnHitCount { get; private set; }

    /// <summary>Called for every note that leaves the field.</summary>
    internal void CheckAndShowComboInTurn(BoxBase note)
    {
        var (play, place) = (note.controller, note.boxBaseData);
        if (GameConfig.SHOW_COMBO_IN_TURN_ENABLE == 0 || note.isOpponent)
            return;
        if (place.turnIndex > currentTurnIndex)
            (currentTurnIndex, turnHitCount) = (place.turnIndex, 0);
        if (place.turnIndex <= brokenTurnIndex || !note.isTouched)
            return;
        turnHitCount++;
        if (!place.isLastNoteOfTurn)
            return;
        offset = play.IsStageLifted ? BelowStage : 0;   // above a raised stage it would be behind the score
        if (Settings.IsShowComboStatus)
            ShowComboText(turnHitCount);
        if (play.mapData?.CurrentMyPlayer is { } singer)
            singer.PlayAnimationByName(singer.animComboName);
    }

    /// <summary>Called when the combo is broken. The number of this turn won't be shown, even if none of its notes has left the field yet.</summary>
    internal void Break(GameController play)
    {
        brokenTurnIndex = Math.Max(brokenTurnIndex, currentTurnIndex);
        foreach (var note in play.fieldNotes)
            if (!note.isOpponent && (note.isTouched || play.IsBoxOverLine(note, 0)))
                brokenTurnIndex = Math.Max(brokenTurnIndex, note.boxBaseData.turnIndex);
    }

    /// <summary>Called when the song goes on somewhere else.</summary>
    internal void StartAnew() => currentTurnIndex = brokenTurnIndex = BeforeTurns;

    /// <summary>Shows a number in the middle. If it has more digits than there are places, only the last digits are shown.</summary>
    public void ShowComboText(int notes)
    {
        int free = numSprites.Count - 1;
        for (int rest = notes / 10; rest > 0 && free > 0; rest /= 10)
            free--;
        for (int i = numSprites.Count - 1, rest = notes; i >= 0; i--, rest /= 10)
        {
            numSprites[i].Object.SetActive(i >= free);
            numSprites[i].Object.LocalPosition.X = firstPlace + (i - free / 2f) * placeWidth;
            numSprites[i].picture = numSpritesSource[rest % 10];
        }

        this.Tween(Seconds, Ease.Linear, static (c, t) => c.Show(t), static c => c.Scale(0), id: nameof(container));
    }

    protected override void OnCreate()
    {
        Scale(0);
        if (numSprites.Count < 2)
            return;
        firstPlace = numSprites[0].Object.LocalPosition.X;
        placeWidth = numSprites[1].Object.LocalPosition.X - firstPlace;
    }

    /// <summary>Lets the number pop up, stay and fade, while the parameter runs from 0 to 1.</summary>
    private void Show(float t)
    {
        Scale(Ease.OutBack.At(Math.Min(1, t / PopShare)));
        float leaving = Math.Max(0, 1 - (1 - t) / LeaveShare);
        container.Alpha = 1 - leaving;
        container.LocalPosition.Y = offset + LeaveHeight * leaving * leaving;
    }

    private void Scale(float size) => container.LocalScale = new(size, size, 1);
}
