/*
 * Lets the bot play a dense chart in several modes and counts the frames that allocate memory on
 * this thread, after 30 s of warming up.
 */
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class GarbageTests
{
    [Theory]
    [InlineData(GameMode.FreePlay)]
    [InlineData(GameMode.FreePlayLandscape)]
    [InlineData(GameMode.PlinkrowFreePlay)]
    [InlineData(GameMode.FreePlayShottingGame)]
    [InlineData(GameMode.TwoDornel)]
    public void ADensePlayMakesNoGarbage(GameMode mode)
    {
        var play = new TestPlay("last-spark", GameDifficultMode.hard, bot: true, mode: mode);
        play.Scene.Run(30);   // until everything has happened once
        int before = play.Controller.passedNoteCount;
        int wasteful = 0;
        for (int i = 0; i < 600; i++)
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            play.Scene.Step(play.Frame);
            if (GC.GetAllocatedBytesForCurrentThread() > bytes)
                wasteful++;
        }

        // Without this, a play that had stopped would pass too: the frames must have been busy
        // ones.
        Assert.True(play.Controller.passedNoteCount > before + 30);
        Assert.InRange(wasteful, 0, 5);   // a list that has never been so long grows once
    }
}
