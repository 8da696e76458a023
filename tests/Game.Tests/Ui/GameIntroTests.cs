/*
 * Plays an intro whose video file doesn't exist and checks that the player isn't left with an
 * empty panel: the home object is active again and nothing counts as playing.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Ui;

public class GameIntroTests : FreshStores
{
    /// <summary>Without a video, or without the program that decodes it, the home screen must come back.</summary>
    [Fact]
    public void AnIntroThatCantBePlayedGivesTheHomeScreenBack()
    {
        var home = new SceneObject("home", Scene.Root);
        var panel = new SceneObject("panel", Scene.Root, active: false);
        var intros = new GameIntroDataConfig { listGameIntroData = [new() { url = "/no/such/video.mp4" }] };
        var intro = Scene.Add<GameIntroController>(c =>
        {
            (c.gameIntroDataConfig, c.gameIntroContainer, c.objectsDisableWhenPlay) = (intros, panel, [home]);
            c.videoSitePlayer = panel.Add<Video>();
        });
        intro.PreloadGameIntro();
        // Preloading has to report itself finished even for a missing file, or this wait would
        // never be satisfied.
        Scene.WaitFor(intro.IsPreloaded);

        intro.PlayGameIntro();

        Assert.Equal((true, false, false), (home.IsActive, panel.IsActive, intro.IsPlaying));
        // An intro that couldn't be shown must not be recorded as seen.
        Assert.False(DataStores.Instance.IntroStore.IsIntroSeen(intros.listGameIntroData[0].url));
    }
}
