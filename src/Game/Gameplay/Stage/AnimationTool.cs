using System.Numerics;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Modes;
using LanternBeat.Progression;
using static LanternBeat.Core.CommonUtil;

namespace LanternBeat.Gameplay;

/// <summary>
/// What animations and events of a stage can do to the play. Its public operations are all that stages may call:
/// whatever is added here, downloaded stages can use too.
/// </summary>
[ForStages]
public sealed partial class AnimationTool : Component
{
    private static GameController? Play => GameController.THIS;

    private static MapData? Stage => Play?.mapData;

    private static bool IsSwapped => LevelController.ins?.isSwapCharacter == true;

    public void AddGameScore(int points) => Play?.updateScore(Play.score + points);

    /// <summary>A factor.</summary>
    public void AddGameScore(float times) => Play?.updateScore((int)(Play.score * times));

    /// <summary>Other rules for notes that haven't come yet. A stage that the player has chosen keeps those of the song.</summary>
    public void MappingNote(NoteMappingData rules)
    {
        if (Play is not { isUseCustomMap: false, mapData.noteMappingData: { } current } play)
            return;
        current.Merge(rules);
        play.musicController.levelData.ProcessData();
    }

    public void NextLevel() => Play?.NextLevel();

    public void GoToHome() => Play?.GoToHome();

    /// <summary>A week and its songs: <c>week:song,song</c>.</summary>
    public void ChangeListSongWeekStoryMode(string change)
    {
        if (LevelController.ins is not { } catalogue || !catalogue.IsStoryMode())
            return;
        catalogue.ChangeListSongWeek(change);
        catalogue.needUpdateListSong = true;
    }

    public void UnlockWeekStoryMode(string weekId) => PlayerProgressStore.SetWeekUnlock(GameMode.StoryMode, weekId, 1);

    public void UnlockWeekStoryModeNoteUp(string weekId) => PlayerProgressStore.SetWeekUnlock(GameMode.StoryModeNoteUp, weekId, 1);

    public void PlaySound(Sound clip) => AudioManager2.Instance.PlaySFX(clip);

    /// <summary>A word to find, where the stage has brought the game for it.</summary>
    public void ShowTextGameController(int seconds) => TextGameController.ins?.Play(seconds);

    /// <summary>Something that achievements may count.</summary>
    public void FireActionEvent(ActionEvent happened) => GameActivityCenter.Instance.PushActivity(new ActionEventActivity(happened));

    /// <summary>Turns its own object by chance, between <c>x,y,z:x,y,z</c>.</summary>
    public void RandomRotation(string between)
    {
        if (Pick(between) is { } degrees)
            Object.TurnTo(degrees, 0);
    }

    /// <summary>Moves its own object in the world in the same way.</summary>
    public void RandomPosition(string between)
    {
        if (Pick(between) is { } place)
            Object.Position = place;
    }

    private static Vector3? Pick(string between) =>
        between.Split(':') is [var least, var most, ..] && Corner(least) is { } from && Corner(most) is { } to
            ? new(Dice.Range(from.X, to.X), Dice.Range(from.Y, to.Y), Dice.Range(from.Z, to.Z))
            : null;

    private static Vector3? Corner(string text) =>
        text.Split(',') is [var x, var y, var z] && ParseNumber(x) is { } right && ParseNumber(y) is { } up && ParseNumber(z) is { } deep ? new(right, up, deep) : null;

    /// <summary>Two numbers, written <c>1.5:0.2</c>. Anything else does nothing.</summary>
    private static void WithPair(string text, Action<GameController, float, float> act)
    {
        if (Play is { } play && text.Split(':') is [var first, var second, ..] && ParseNumber(first) is { } a && ParseNumber(second) is { } b)
            act(play, a, b);
    }
}
