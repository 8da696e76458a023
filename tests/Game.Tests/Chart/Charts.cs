using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Chart;

/// <summary>Small charts, as if they had just been loaded.</summary>
internal static class Charts
{
    /// <summary>In a scene of its own, played at this difficulty.</summary>
    public static LevelData Load(string text, GameDifficultMode difficulty = GameDifficultMode.hard)
    {
        var scene = new TestScene();
        if (LevelController.ins is null)
            scene.Add<LevelController>();
        LevelController.ins!.gameDifficultMode = difficulty;
        var chart = scene.Add<LevelData>();
        chart.Init(new TextAsset("test", text));
        return chart;
    }

    /// <summary>One section of the player's notes: <c>"0,0,0 500,1,250"</c> are time, lane and length in milliseconds.</summary>
    public static LevelData OfNotes(string notes, GameDifficultMode difficulty = GameDifficultMode.hard) =>
        Load($$$"""{"song":{"bpm":120,"speed":1,"notes":[{"mustHitSection":true,"sectionNotes":[{{{string.Join(',', notes.Split(' ').Select(note => $"[{note}]"))}}}]}]}}""", difficulty);
}
