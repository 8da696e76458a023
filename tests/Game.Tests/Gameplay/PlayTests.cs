using Xunit;

namespace LanternBeat.Gameplay;

public class PlayTests
{
    /// <summary>Notes come from above to the first that is heard, and the play ends with the part.</summary>
    [Fact]
    public void APartOfASongCanBePractised()
    {
        var play = new TestPlay(bot: true, part: (20, 30));
        var controller = play.Controller;
        Assert.InRange(play.Music.GetCurrentTimePlay(), 20 - controller.timeMoving - 0.1f, 20);
        Assert.True(controller.generatedNoteCount == 0 || controller.NotePools.TrueForAll(pool => pool.Notes.TrueForAll(note => note.noteStartTime >= 19)));

        play.Until(() => !controller.isPlaying(), 15);

        Assert.InRange(play.Music.GetCurrentTimePlay(), 29.5f, 30.1f);
        Assert.Equal(0, controller.missCount);
        Assert.True(controller.perfectCount > 5);
    }

    [Fact]
    public void TheBotPlaysWithoutAMiss()
    {
        var play = new TestPlay(bot: true);
        float end = play.Music.GetTotalTimePlay() - 2;

        play.Until(() => play.Music.GetCurrentTimePlay() > end, 100);

        Assert.Equal(0, play.Controller.missCount);
        Assert.True(play.Controller.perfectCount > 20);
        Assert.Equal(play.Controller.perfectCount, play.Controller.combo);
    }
}
