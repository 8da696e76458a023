/*
 * Checks how the game goes on to another song, by a number that a tester enters or by NextLevel.
 * The song is chosen in the shared LevelController, and the field is loaded anew afterwards.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Tools;
using Xunit;

namespace LanternBeat.Gameplay;

public sealed class NextSongTests : IDisposable
{
    /// <summary>
    /// The lock is static and would otherwise hold for later tests too.
    /// </summary>
    public void Dispose() => GameConfig.IS_LOCK_NOTE_UP = 0;

    [Theory]
    [InlineData("3", "goldfish")]
    [InlineData("soon", "first-lantern")]
    [InlineData("-1", "first-lantern")]
    public void TestersGoToASongByItsNumber(string written, string song)
    {
        var play = new TestPlay();
        var field = play.Scene.Add("Ui/Input").Find<InputField>()!;
        field.Content = written;

        play.Scene.Add<InGameDebugController>(c => c.inputFieldNextGameIndex = field).DebugNextGame();
        play.Scene.Run(2);

        Assert.Equal(song, LevelController.ins.GetCurrentSong().id);
    }

    [Fact]
    public void WhereNotesCantRiseYetTheNextSongLetsThemFall()
    {
        var play = new TestPlay();
        GameConfig.IS_LOCK_NOTE_UP = 1;
        LevelController.ins.SetGameMode(GameMode.FreePlayNoteUp);

        play.Controller.NextLevel();
        play.Controller.NextLevel();   // the way is taken already

        // The second call must neither skip a further song nor undo the change from rising to
        // falling notes.
        Assert.Equal((GameMode.FreePlay, "goldfish"), (PlaySetup.Current.Mode, LevelController.ins.GetCurrentSong().id));
        play.Load(() => GameController.THIS is { songID: "goldfish", isLevelLoaded: true }, 1 / 60f);
    }
}
