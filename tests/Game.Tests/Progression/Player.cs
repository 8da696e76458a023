/*
 * Gives progression tests a scene with the level controller and the achievement handler as
 * permanent objects, stepped once before the test body runs. A test usually builds a record with
 * Won and hands it to Finish, which pushes it as an activity and steps a frame. Today sets a debug
 * clock, and Dispose puts the static switches back.
 */
using System.Globalization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>A new player of the real game, in a scene without anything to see.</summary>
public abstract class Player : FreshStores
{
    private readonly CultureInfo culture = CultureInfo.CurrentCulture;

    protected Player()
    {
        Scene = new TestScene(Assets.Folder);
        new SceneObject("Catalogue", Scenes.Permanent).Add<LevelController>();
        new SceneObject("Goals", Scenes.Permanent).Add<AchievementEventHandler>();
        Scene.Step();
    }

    protected new TestScene Scene { get; }

    protected static IAchievementStorage Goals => DataStores.Instance.AchievementStore;

    public override void Dispose()
    {
        // The culture and the flags below are static and outlive this object, so a test that
        // changes them would otherwise affect the next one.
        CultureInfo.CurrentCulture = culture;
        PlayerProgressStore.IsDebugMode = PlayerProgressStore.IsLoginBonusShown = false;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>A play of a song that is won, as the result hands it on.</summary>
    protected static PlayResultRecord Won(GameMode mode = GameMode.FreePlay, GameDifficultMode difficulty = GameDifficultMode.easy, string song = "first-lantern", int misses = 9, float accuracy = 60, int score = 100)
    {
        // The week is looked up in the catalogue, so the song must exist there. An unknown id ends
        // in a NullReferenceException here.
        var record = new PlayResultRecord
        {
            SongId = song, WeekId = LevelController.ins.allSongs.Find(s => s.id == song)!.weekId, Difficulty = difficulty,
            MissCount = misses, Accuracy = accuracy, Score = score, Date = new(2026, 12, 30),
        };
        record.SetGameMode(mode);
        return record;
    }

    /// <summary>It is this day, and goes on from there.</summary>
    protected static void Today(string day)
    {
        PlayerProgressStore.IsDebugMode = true;
        TimeUtil.SetDebugTime(DateTime.Parse(day, CultureInfo.InvariantCulture));
    }

    protected void Finish(PlayResultRecord record)
    {
        GameActivityCenter.Instance.PushActivity(new FinishedSongActivity(record));
        Scene.Step();
    }
}
