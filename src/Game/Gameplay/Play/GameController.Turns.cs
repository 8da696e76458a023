using LanternBeat.Core;
using LanternBeat.Tools;

namespace LanternBeat.Gameplay;

// A turn is a run of the player's notes without a long pause. If none is missed, their number is shown at the end.
public partial class GameController
{
    private const int BeforeTurns = -1;
    private const float BelowStage = -4;   // units from the usual place of the number to the lanes

    public int currentTurnIndex { get; set; } = BeforeTurns;
    public int turnHitCount { get; set; }
    public bool turnComboValid { get; set; }
    public ComboTextEffect? comboTextEffectEachTurn { get; set; }

    /// <summary>Called when a note leaves the field.</summary>
    public virtual void CheckAndShowComboInTurn(BoxBase note)
    {
        if (GameConfig.SHOW_COMBO_IN_TURN_ENABLE == 0 || comboTextEffectEachTurn is null || note.isOpponent)
            return;
        var place = note.boxBaseData;
        if (place.turnIndex > currentTurnIndex)
            (currentTurnIndex, turnHitCount, turnComboValid) = (place.turnIndex, 0, note.isTouched);
        if (!turnComboValid || !note.isTouched)
            return;

        turnHitCount++;
        if (!place.isLastNoteOfTurn)
            return;
        if (SettingController.IsShowComboStatus)
        {
            comboTextEffectEachTurn.Offset = stageLift > 0 ? BelowStage : 0;   // above a raised stage it would be behind the score
            comboTextEffectEachTurn.ShowComboText(turnHitCount);
        }

        if (mapData?.CurrentMyPlayer is { } singer)
            singer.PlayAnimationByName(singer.animComboName);
    }
}
