/*
 * Finds state that leaks from one play into the next. Each mode is first recorded in an Evening of
 * its own, as a reference. Then one shared Evening plays all these modes forwards and backwards,
 * and each recording is compared with its reference. Start brings a play to the point where it
 * runs, Record presses keys and measures, and one of the Endings leaves the play in a different
 * way each turn. All of them reach the current play through the static GameController.THIS.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Modes;
using LanternBeat.Progression;
using Xunit;

namespace LanternBeat.Detours;

/// <summary>Plays the beginning of a song with the same keys in each mode. A new mode needs nothing to be compared, too.</summary>
public sealed class PlayDetourTests : FreshStores
{
    private const string Song = "patchwork-dragon";   // the player's notes begin early
    /// <summary>
    /// Heads the failure message, so its order must be that of the values in Measure.
    /// </summary>
    private const string Measures = "time, points, perfect, good, cool, bad, missed, health, speed, time scale, volume, singing, menu music, places of notes";
    private const float Frame = 1 / 20f;
    /// <summary>
    /// 140 frames of 1/20 second are 7 seconds of play. Every 7th frame is measured, which gives 20
    /// samples, 0.35 seconds apart.
    /// </summary>
    private const int Frames = 140, Step = 7;

    private static readonly Action<Evening>[] Endings = [Leave, Lose, GoOnWithNextSong, PauseAndFinish, Replay];

    /// <summary>
    /// Only valid while a play exists; THIS is null in the menus.
    /// </summary>
    private static GameController Play => GameController.THIS!;

    [Fact]
    public void EveryPlayIsTheSameAfterEveryOther()
    {
        GameConfig.TIME_FOOD_SONG = GameConfig.TIME_CHARACTER_TEST_SONG = 999;   // otherwise a part is chosen by chance
        // Food is moved to the end, so that it comes twice in a row where the forward and the
        // backward pass meet.
        GameMode[] modes = [.. ModeInfo.All.Select(static info => info.Mode).Where(static mode => mode is not (GameMode.Food or GameMode.CharacterTest)), GameMode.Food];
        var fresh = modes.ToDictionary(static mode => mode, static mode => Record(new(), mode));

        // Made after all references, because every new Evening replaces the scene and the saved
        // data.
        var evening = new Evening();
        var wrong = new List<string>();
        string before = "";
        int turn = 0;
        foreach (var mode in modes.Concat(modes.Reverse()))
        {
            var found = Record(evening, mode);
            // The number of equal samples at the start is also the index of the first different
            // one, which is the only one reported.
            int same = found.Zip(fresh[mode], IsSame).TakeWhile(static isSame => isSame).Count();
            if (same < found.Count)
                wrong.Add($"{mode}{before}:\n  - {string.Join(' ', fresh[mode][same])}\n  + {string.Join(' ', found[same])}");
            var end = Endings[turn++ % Endings.Length];
            end(evening);
            before = $" after {mode}, {end.Method.Name}";
        }

        Assert.True(wrong.Count == 0, $"{Measures}\n{string.Join('\n', wrong)}");
    }

    /// <summary>
    /// The lengths are compared first, as Zip would ignore surplus values. They differ when another
    /// number of notes is on the field.
    /// </summary>
    private static bool IsSame(float[] one, float[] other) => one.Length == other.Length && one.Zip(other).All(static pair => Math.Abs(pair.First - pair.Second) < 0.02f);

    /// <summary>Starts a play and presses keys in it. Returns what is measured three times a second.</summary>
    private static List<float[]> Record(Evening evening, GameMode mode)
    {
        Start(evening, mode);
        var music = Play.musicController;
        var notes = music.levelData.boxes.FindAll(static note => note is { mustHitSection: true, isSkip: false });
        var presses = new List<(double Time, Key Key, bool IsDown)>();
        // Of the first nine notes, those at 3 and 7 are left out. The others are pressed later and
        // later, from 0 to 0.08 seconds, so that the hits differ in precision.
        for (int i = 0; i < 9; i++)
        {
            if (i % 4 == 3)
                continue;   // some are missed
            var key = TestPlay.Keys[notes[i].note_id % 4];
            presses.AddRange([(notes[i].start_time + i * 0.01, key, true), (notes[i].end_time + 0.08, key, false)]);
        }

        // A long note may be released after the next one is pressed, but the loop below takes the
        // entries strictly by time.
        presses.Sort(static (one, other) => one.Time.CompareTo(other.Time));
        var measured = new List<float[]>();
        for (int frame = 0, next = 0; frame < Frames; frame++)
        {
            // Sends what falls into the coming frame before it is stepped, with its exact moment.
            // If 1.00 is heard, a press at 1.03 is sent now and dated 0.03 seconds ahead; one that
            // is overdue is dated now.
            for (; next < presses.Count && music.HeardTime + Frame >= presses[next].Time; next++)
                evening.Scene.Press(presses[next].Key, presses[next].IsDown, Time.SinceStart + Math.Max(0, presses[next].Time - music.HeardTime));
            evening.Scene.Step(Frame);
            if (frame % Step == 0)
                measured.Add(Measure());
        }

        // The recording may stop while a key is held, which would otherwise still be down in the
        // next play.
        foreach (var key in TestPlay.Keys)
            evening.Scene.Press(key, isDown: false, Time.SinceStart);
        return measured;
    }

    private static float[] Measure()
    {
        var (play, player) = (Play, Play.musicController.musicPlayer);
        return
        [
            play.musicController.HeardTime, play.score, play.perfectCount, play.goodCount, play.coolCount, play.badCount, play.missCount, play.healthBar.currentHealth,
            play.boxSpeed, Time.Scale, player.Level, player.Singing, Sounds.Music.IsPlaying ? 1 : 0,
            .. play.fieldNotes?.SelectMany(static note => new[] { note.Object.Position.X, note.Object.Position.Y }) ?? [],
        ];
    }

    /// <summary>
    /// Returns only when the song is running, whether a new play had to be loaded or the snack
    /// stall was still open.
    /// </summary>
    private static void Start(Evening evening, GameMode mode)
    {
        if (GameController.THIS is not FoodGameController)   // at the snack stall, the next plate is opened
        {
            if (Scenes.ActiveName != ModeInfo.Of(mode).SelectScene)
                evening.Scene.Enter(ModeInfo.Of(mode).SelectScene);
            var setup = new PlaySetup(ModeInfo.Of(mode).IsStory ? "" : Song) { Mode = mode };   // stories begin with their week's first song
            // Sets the challenge that is being played before the gate starts the song.
            if (mode == GameMode.Challenge)
                new GeneralChallenge { id = "c" }.SetPlaying(new() { id = "a" });
            // The event's own button starts its play, so the setup isn't used here.
            if (mode == GameMode.EventMode)
                Scenes.Find<EventController>()!.OnClickNext();
            else
                PlayGate.Start(setup, hasAd: false);
            evening.Scene.WaitFor(static () => GameController.THIS is not null);
        }

        if (Play is FoodGameController stall)
        {
            evening.Scene.WaitFor(() => stall.disks.All(static disk => disk.song is not null));
            stall.SkipAnimation();
            evening.Scene.WaitFor(() => stall.isReadyToStart);
            var plate = stall.disks.Find(static disk => !disk.hasFood)!;
            // Gives the plate a known song and difficulty, so that the notes are the same in each
            // recording.
            plate.Deal(new(SongCatalogue.Current.Find(Song)!), GameDifficultMode.normal);
            stall.healthBar.SetPlayerHealth(50);   // the last plate may have cost some
            stall.OnDiskClick(plate);
        }

        // No game time passes while loading is awaited, so the speed of the machine doesn't change
        // the recording.
        evening.Scene.WaitFor(static () => Play.isLevelLoaded && Play.musicController.CanStartGame(), frame: 0);
        Play.SkipAnimation();
        evening.Scene.WaitFor(static () => Play.isPlaying());
    }

    private static void Leave(Evening evening)
    {
        Play.PauseGame();
        evening.Scene.Run(0.5f);
        GoHome(evening);
    }

    private static void Lose(Evening evening)
    {
        Play.healthBar.Decrease(9999);
        evening.Scene.Run(3);
        GoHome(evening);
    }

    private static void GoOnWithNextSong(Evening evening)
    {
        Finish(evening);
        // Not every mode has a result screen. Without one there is no next song, and the play is
        // left as Finish left it.
        if (GameResultSceneController.ins is not { } result)
            return;
        result.OnBtnNextClick();
        evening.Scene.WaitFor(static () => GameController.THIS is { isLevelLoaded: true });
        GoHome(evening);
    }

    private static void PauseAndFinish(Evening evening)
    {
        Play.PauseGame();
        evening.Scene.Run(0.5f);
        Play.ResumeGame();
        evening.Scene.Run(0.5f);
        Finish(evening);
    }

    private static void Replay(Evening evening)
    {
        var first = Play;
        first.PauseGame();
        evening.Scene.Run(0.5f);
        first.ReplayLevel();
        // THIS may still be the old play for a while, so it has to be another one. A stall needs
        // no loaded level, as a plate must be chosen first.
        evening.Scene.WaitFor(() => GameController.THIS is { } again && again != first && (again.isLevelLoaded || again is FoodGameController));
        GoHome(evening);
    }

    private static void Finish(Evening evening)
    {
        Play.EndSong();
        // Most plays are gone after their song, but the stall stays and only puts its current disk
        // away.
        evening.Scene.WaitFor(static () => GameController.THIS is null or FoodGameController { currentDisk: null });
        evening.Scene.Run(3);
    }

    private static void GoHome(Evening evening)
    {
        Play.GoToHome();
        // Waits until the old play is gone, so that the next Start doesn't take it for its own.
        evening.Scene.WaitFor(static () => GameController.THIS is null);
    }
}
