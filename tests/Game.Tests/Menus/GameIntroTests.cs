/*
 * Checks that the intro video takes the place of the home screen and always gives it back. Prepare
 * adds an address to the shared configuration, starts the preloading and waits for its end.
 * PlayGameIntro then swaps the two scene objects, and the tests look at which of them is active
 * and whether the store has noted the intro as seen.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Menus;

public class GameIntroTests : FreshStores
{
    private readonly GameIntroDataConfig intros = new();
    private readonly SceneObject home;
    private readonly SceneObject panel;
    private readonly GameIntroController intro;

    public GameIntroTests()
    {
        (home, panel) = (new("home", Scene.Root), new("panel", Scene.Root, active: false));
        intro = Scene.Add<GameIntroController>(c =>
        {
            (c.gameIntroDataConfig, c.gameIntroContainer, c.objectsDisableWhenPlay) = (intros, panel, [home]);
            panel.Add<Video>();
            c.videoSitePlayer = panel.Add<VideoSiteVideoPlayer>();
        });
    }

    /// <summary>Without a video, or without the program that decodes it, the home screen must come back.</summary>
    [Fact]
    public void AnIntroThatCantBePlayedGivesTheHomeScreenBack()
    {
        Prepare("/no/such/video.mp4");

        intro.PlayGameIntro();

        Assert.Equal((true, false, false), (home.IsActive, panel.IsActive, intro.IsPlaying));
        // An intro that failed isn't marked as seen.
        Assert.False(DataStores.Instance.IntroStore.IsIntroSeen(intros.listGameIntroData[0].url));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnIntroIsShownOnceUntilItEndsOrIsSkipped(bool isSkipped)
    {
        string folder = Directory.CreateTempSubdirectory().FullName, video = Path.Combine(folder, "intro.mp4");
        // Where no test video can be made, nothing is checked and only the folder is removed.
        if (TestVideo.Make(video))
        {
            Prepare(video);
            intro.PlayGameIntro();
            Assert.Equal((false, true, true), (home.IsActive, panel.IsActive, intro.IsPlaying));

            if (isSkipped)
                intro.SkipGameIntro();
            Scene.WaitFor(() => !intro.IsPlaying);
            Assert.Equal((true, false), (home.IsActive, panel.IsActive));
            // The only intro has been seen by now, even if it was skipped, so preloading again
            // offers nothing.
            intro.PreloadGameIntro();
            Assert.False(intro.HasGameIntroAvailable());
        }

        Directory.Delete(folder, recursive: true);
    }

    private void Prepare(string video)
    {
        intros.listGameIntroData.Add(new() { url = video });
        intro.PreloadGameIntro();
        // Preloading must also come to an end for a file that doesn't exist, or the first test
        // would never get past this.
        Scene.WaitFor(intro.IsPreloaded);
    }
}
