using Xunit;

namespace LanternBeat.Gameplay;

public class PlayTests
{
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
