/*
 * Types console commands during a running song and checks what each changes in the progress, the
 * game or the log. The commands go through the console's input line, as a tester's would, by way
 * of the local Run. They change static state, which Dispose sets back for other tests.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Tools;

public sealed class DebugListTests : IDisposable
{
    public void Dispose()
    {
        PlayerProgressStore.IsDebugMode = GameController.notDie = false;
        Preferences.Close();
    }

    [Fact]
    public void TestersTypeCommandsOverAPlay()
    {
        var play = new TestPlay("goldfish");
        DebugConsole.TurnOn();
        var console = Scenes.Find<DebugConsole>()!;
        play.Scene.Step();
        Assert.False(console.panel.IsActive);
        console.Toggle();

        Run("kc 0");
        Assert.True(GameController.notDie);
        Run("kc -1");
        Assert.False(GameController.notDie);
        Run("dsc 77");
        Assert.Equal(77, PlayerProgressStore.GetCoin());
        Run("uw 1");
        // The number is an index that starts at 0, so 1 completes the first two weeks.
        Assert.Equal("canal-bridge umbrella-alley", string.Join(' ',
            LevelController.ins.allSongs.Select(song => song.weekId).Distinct().Where(week => PlayerProgressStore.IsWeekComplete(GameMode.StoryMode, week))));
        Run("us");
        Assert.All(LevelController.ins.allSongs, song => Assert.True(PlayerProgressStore.IsSongUnlocked(GameMode.FreePlay, song.id)));
        Run("duac 6");
        // Counted before the next command, so only what duac 6 unlocked is in it.
        int unlocked = Preferences.Keys.Count(key => key.StartsWith("healthbar-UnlockCharacter", StringComparison.Ordinal));
        Run("duac 10");
        Assert.True(unlocked > 1);
        // A text that is no date leaves the clock alone.
        Run("dct yesterday");
        Assert.Equal(TimeSpan.Zero, PlayerProgressStore.GetDebugOffsetTime());

        var heard = new List<string>();
        // The log is static, so its writer has to be put back after the two commands.
        var write = Log.Write;
        Log.Write = heard.Add;
        Run("help");
        Run("sysinfo");
        Log.Write = write;
        // help writes a line for each command and sysinfo adds a single one, the last.
        Assert.Equal(DebugCommands.All.Count() + 1, heard.Count);
        Assert.Contains(Application.Version, heard[^1], StringComparison.Ordinal);

        float before = play.Music.HeardTime;
        console.Object.Find<InGameDebugController>()!.DebugSkipTime(10);
        Assert.True(play.Music.HeardTime > before + 9);
        PlayerProgressStore.IsDebugMode = false;
        // The console notices the end of debug mode only in the next frame.
        play.Scene.Step();
        Assert.False(console.panel.IsActive || console.opener.IsActive);

        void Run(string line)
        {
            console.line.Content = line;
            console.Run();
        }
    }
}
