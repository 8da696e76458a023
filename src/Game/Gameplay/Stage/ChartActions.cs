/*
 * Carries out a chart event on the stage. HandleEvent first invokes the event's own trigger, then
 * chooses by triggerType what to do with its three text parameters: call the camera, change the
 * scroll speed, or hand over to a private helper. Numbers that ParseNumber returns as null get
 * defaults, some of them the length of a beat. The helpers accept a null stage, and leave it
 * unchanged when their target isn't found.
 */
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using Qel;
using static LanternBeat.Core.CommonUtil;

namespace LanternBeat.Gameplay;

/// <summary>What events of a chart can do on the stage.</summary>
public static class ChartActions
{
    private const float UsualZoom = 0.015f;
    private const float UsualZoomOffset = 0.03f;

    public static void HandleEvent(GameController play, NoteEventItem item)
    {
        // Only a tag containing "flash", in any case, is held back while note splashes are off.
        // The switch below still runs for it.
        if (Settings.IsShowNoteSplash || !item.noteTag.Contains("flash", StringComparison.OrdinalIgnoreCase))
            item.onTrigger.Invoke();
        float beat = play.musicController.timePerBeat;
        var (first, second, third) = (item.mappingEventData1, item.mappingEventData2, item.mappingEventData3);
        switch (item.triggerType)
        {
            case NoteTriggerType.Add_Camera_Zoom:
                play.stageCamera.Bump(ParseNumber(first) ?? UsualZoom, beat, ParseNumber(third) ?? 0);
                break;
            case NoteTriggerType.Play_Animation:
                PlayAnimation(play.mapData, first, second);
                break;
            case NoteTriggerType.Change_Character:
                ChangeCharacter(play.mapData, first, second);
                break;
            case NoteTriggerType.Lyric:
                ShowLyric(play.mapData, item);
                break;
            case NoteTriggerType.Screen_Shake:
                var kinds = DataEventHandler.ins;
                play.stageCamera.Shake(first, second, kinds?.isShakePostion ?? true, kinds?.isShakeRotation ?? false, kinds?.isShakeScale ?? false);
                break;
            case NoteTriggerType.Change_Scroll_Speed:
                play.ChangeScrollSpeed(ParseNumber(first) ?? 0, ParseNumber(second) ?? 0);
                break;
            case NoteTriggerType.Add_Map_Zoom:
                float offset = ParseNumber(second) ?? UsualZoomOffset;
                // With both defaults this is 0.015 - 0.03 / 1.03, about -0.014, so the amount
                // passed is negative.
                play.stageCamera.Enlarge((ParseNumber(first) ?? UsualZoom) - offset / (offset + 1), beat);
                break;
            case NoteTriggerType.Set_Cam_Zoom:
                play.stageCamera.Zoom(ParseNumber(first) ?? 1, ParseNumber(second) ?? beat, ParseEnum(third, Ease.Linear));
                break;
        }
    }

    private static void PlayAnimation(MapData? stage, string name, string who)
    {
        DebugLogger.Log($"Anim to play: {name} character {who}");
        bool isSwapped = PlaySetup.Current.IsSwapped;
        // When sides are swapped, the player role leads to the opponent's current character and
        // the other way round. A role that is neither companion nor player counts as the opponent.
        var character = (CharacterRole)Character.GetCharacterType(who) switch
        {
            CharacterRole.Companion => stage?.CurrentCompanionPlayer,
            CharacterRole.Player => isSwapped ? stage?.CurrentOpPlayer : stage?.CurrentMyPlayer,
            _ => isSwapped ? stage?.CurrentMyPlayer : stage?.CurrentOpPlayer,
        };
        if (character is null)
            DebugLogger.LogWarning("Can not find character to play animation");
        else
            character.PlayAnimationByName(name);
    }

    /// <summary>Replaces the visible character of a side by another one of the same side.</summary>
    private static void ChangeCharacter(MapData? stage, string type, string who)
    {
        if (stage is null)
            return;
        var role = (CharacterRole)Character.GetCharacterType(type);
        string name = Character.GetCharacterName(who);
        DebugLogger.Log($"Auto Change_Character: {type} to {name} Char type {role}");

        // Compares as (role == Player) != IsSwapped: a player event on swapped sides gives true !=
        // true, so false, and picks the opponent's side. Companions ignore the result.
        bool isOwnSide = role == CharacterRole.Player != PlaySetup.Current.IsSwapped;
        var (shown, side) = role == CharacterRole.Companion ? (stage.companionPlayer, stage.companionPlayers)
            : isOwnSide ? (stage.myPlayer, stage.myPlayers) : (stage.opPlayer, stage.opPlayers);
        // Nothing to do if that character is already visible.
        if (shown is null || Character.GetCharacterName(shown.Object.Name) == name)
            return;
        // The search below and in later events covers only this list, so the visible character
        // must be in it to be found again after being replaced.
        if (!side.Contains(shown))
            side.Add(shown);
        if (side.Find(c => Character.GetCharacterName(c.Object.Name) == name) is not { } next)
        {
            DebugLogger.Log("Can not find character name " + name);
            return;
        }

        next.Object.SetActive(true);
        // Keeps the side's current fade, so a half transparent character is followed by an equally
        // transparent one.
        next.SetAlpha(shown.GetAlpha());
        shown.Object.SetActive(false);
        Action<SceneObject> change = role switch
        {
            CharacterRole.Companion => stage.ChangeCompanionInMap,
            CharacterRole.Player => stage.ChangeMyPlayerInMap,
            _ => stage.ChangeOpPlayerInMap,
        };
        change(next.Object);
    }

    private static void ShowLyric(MapData? stage, NoteEventItem item)
    {
        var (where, text, colour) = (item.mappingEventData1, item.mappingEventData2, item.mappingEventData3);
        int language = Settings.CurrentLanguage;
        // Without a text at this language's index, the event's second parameter stays as the
        // lyric.
        if (GameConfig.SETTING_LANGUAGE_ENABLE > 0 && language < item.mappingEventData2List.Count)
            text = item.mappingEventData2List[language];
        // An empty name, or a child that is missing or has no TextAnimation, falls back to one
        // found from the stage object.
        var line = (where.Length > 0 ? stage?.Object.Child(where)?.Get<TextAnimation>() : null) ?? stage?.Object.Find<TextAnimation>();
        if (line is null)
        {
            DebugLogger.LogWarning("Can not find TextAnimation component InGameShowText");
            return;
        }

        // Quotes around the colour are dropped, so "ff0000" in quotes becomes the tag
        // color=#ff0000. An empty colour leaves the text untagged.
        line.Play(colour.Length > 0 ? $"<color=#{colour.Replace("\"", "", StringComparison.Ordinal)}>{text}</color>" : text);
    }
}
