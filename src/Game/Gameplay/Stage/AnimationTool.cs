using System.Numerics;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Progression;
using static LanternBeat.Core.CommonUtil;

namespace LanternBeat.Gameplay;

/// <summary>
/// What animations and events of a stage can do to the play. Downloaded stages can call every public method, so only add what
/// they may do.
/// </summary>
[ForStages]
public sealed partial class AnimationTool : Component
{
    private static GameController? Play => GameController.THIS;

    private static MapData? Stage => Play?.mapData;

    private static bool IsSwapped => PlaySetup.Current.IsSwapped;

    public void AddGameScore(int points) => Play?.updateScore(Play.score + points);

    /// <summary>Multiplies the score.</summary>
    public void AddGameScore(float times) => Play?.updateScore((int)(Play.score * times));

    /// <summary>Changes the rules for the notes still to come. Ignored on a stage that the player has chosen, where the song's rules apply.</summary>
    public void MappingNote(NoteMappingData rules)
    {
        if (Play is not { isUseCustomMap: false, mapData.noteMappingData: { } current } play)
            return;
        current.Merge(rules);
        play.musicController.levelData.ProcessData();
    }

    public void NextLevel() => Play?.NextLevel();

    public void GoToHome() => Play?.GoToHome();

    /// <summary>Changes the songs of a week: <c>week:song,song</c>.</summary>
    public void ChangeListSongWeekStoryMode(string change)
    {
        if (!PlaySetup.Current.Rules.IsStory)
            return;
        LevelController.ins.ChangeListSongWeek(change);
        LevelController.ins.needUpdateListSong = true;
    }

    public void UnlockWeekStoryMode(string weekId) => PlayerProgressStore.SetWeekUnlock(GameMode.StoryMode, weekId, 1);

    public void UnlockWeekStoryModeNoteUp(string weekId) => PlayerProgressStore.SetWeekUnlock(GameMode.StoryModeNoteUp, weekId, 1);

    public void PlaySound(Sound clip) => AudioManager2.Instance.PlaySFX(clip);

    /// <summary>Starts the word game, on stages that have one.</summary>
    public void ShowTextGameController(int seconds) => TextGameController.ins?.Play(seconds);

    /// <summary>Only writes to the log, so that authors see when a reaction runs.</summary>
    public void SampleEvent() => Log.Info("Trigger Sample Event");

    /// <summary>Reports an event that achievements can count.</summary>
    public void FireActionEvent(ActionEvent happened) => GameActivityCenter.Instance.PushActivity(new ActionEventActivity(happened));

    /// <summary>Turns its own object to random angles between two values: <c>x,y,z:x,y,z</c>.</summary>
    public void RandomRotation(string between)
    {
        if (Pick(between) is { } degrees)
            Object.TurnTo(degrees, 0);
    }

    /// <summary>Moves its own object to a random world position between two corners: <c>x,y,z:x,y,z</c>.</summary>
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

    /// <summary>Calls back with two numbers that are written as <c>1.5:0.2</c>. Anything else is ignored.</summary>
    private static void WithPair(string text, Action<GameController, float, float> act)
    {
        if (Play is { } play && text.Split(':') is [var first, var second, ..] && ParseNumber(first) is { } a && ParseNumber(second) is { } b)
            act(play, a, b);
    }
}
