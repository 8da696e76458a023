/*
 * Checks how SceneController changes scenes behind the loading cover, what it does when a scene is
 * missing, and how it remembers the open sub screen. Small scenes written as markup stand in for
 * the real ones, except where the missing scene needs the real assets for its popup.
 */
using Engine;
using Xunit;

namespace LanternBeat.Ui;

public sealed class SceneControllerTests : IDisposable
{
    private const string Cover = """
        <object><SceneLoading/><object name="Bg" active="false"/><object name="Content" active="false"><object name="LoadingText"><Text/></object></object></object>
        """;

    private TestScene scene = new(
        ("Scenes/Home.xml", "<scene><SceneController/></scene>"),
        ("Scenes/Menu.xml", """<scene><SceneController subScenes="#Options #Help"/><object name="Options" active="false"/><object name="Help" active="false"/></scene>"""),
        ("Ui/Covers/SceneLoadingCanvas.xml", Cover));

    /// <summary>
    /// The key is the scene's name followed by "subScene". What is stored there outlives a scene,
    /// so it would open Help in a later test.
    /// </summary>
    public void Dispose() => Preferences.Delete("MenusubScene");

    [Fact]
    public void ADoubleTapLeavesOnceBehindTheCover()
    {
        var trigger = scene.Add<CountingTrigger>();
        var screen = scene.Add<SceneController>(c => c.listTrigger = [trigger]);
        // Leaving has to work from a paused game, so the cover and the loading may not depend on
        // scaled time.
        Time.SetScale("pause", 0);

        screen.LoadScene("Menu");
        // The second request comes while the first is under way and is ignored: the trigger fires
        // once and Menu is reached, not Home.
        screen.LoadScene("Home");
        scene.WaitFor(() => SceneLoading.IsShown);
        scene.WaitFor(() => Scenes.ActiveName == "Menu");
        bool wasCovered = SceneLoading.IsShown;
        scene.Run(0.5f);

        Assert.Equal((1, true, false), (trigger.Count, wasCovered, SceneLoading.IsShown));
    }

    [Fact]
    public void AMissingSceneIsReportedAndLeadsHome()
    {
        scene = new(Assets.Folder);
        scene.Add<SceneController>().LoadScene("NoSuchScene");

        scene.WaitFor(() => Scenes.ActiveName == "Home");
        Assert.True(CommonPopup.ins.IsShown);
        Assert.False(SceneLoading.IsShown);
    }

    [Fact]
    public void AScreenFindsOpenWhatWasOpen()
    {
        Enter("Menu").OpenSubScreen("Help");
        bool isOpenAgain = IsActive(Enter("Menu"), "Help");
        // Closing is remembered just as opening is, so the next visit finds Help hidden.
        Enter("Menu").OnCloseSubScreen();

        Assert.Equal((true, false), (isOpenAgain, IsActive(Enter("Menu"), "Help")));
    }

    private static bool IsActive(SceneController screen, string part) => screen.Object.Child(part)!.IsActive;

    private SceneController Enter(string name)
    {
        scene.Enter(name);
        // One frame runs before the controller is handed out, so that it can restore its sub
        // screen first.
        scene.Step();
        return Scenes.Find<SceneController>()!;
    }

    private sealed class CountingTrigger : DoTrigger
    {
        public int Count { get; private set; }

        public override void Trigger() => Count++;
    }
}
