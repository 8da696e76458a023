/*
 * Exercises what lies on top of a screen: loading covers, the common popup and toasts. These are
 * reached through shared instances, so most tests call one several times in a row and check that
 * nothing of an earlier call, such as a fade, a button or an icon, spoils the next. Times passed
 * to Run are chosen to fall in the middle of an animation or after its end.
 */
using System.Globalization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Ui;

public class OverlayTests
{
    private readonly TestScene scene = new(Assets.Folder);

    [Fact]
    public void ACoverThatIsNeededAgainWhileItLeavesStays()
    {
        var cover = SceneLoading.Instance;
        cover.StartLoading();
        cover.ShowCustomLoadingTextWithSkipButton("Loading Config", null);
        cover.EndLoading();
        scene.Run(0.1f);
        // The cover is still leaving after 0.1 seconds. Starting again has to call that off, or it
        // would be gone after the 0.5 seconds below.
        cover.StartLoading();
        scene.Run(0.5f);
        // A new start also drops the custom text and its skip button, and the percentage returns.
        Assert.Equal((true, false), (SceneLoading.IsShown, cover.btnSkip!.IsActive));
        Assert.EndsWith("%", cover.loadingText.Written, StringComparison.Ordinal);

        var ads = AlphaLoading.Instance;
        ads.StartLoading(0.1f);
        ads.EndLoading(0.2f);
        scene.Run(0.1f);
        AlphaLoading.Instance.StartLoading(0.1f);
        scene.Run(0.5f);
        // A different instance here would mean that the first was destroyed by the ending it had
        // already begun.
        Assert.Same(ads, AlphaLoading.Instance);
        ads.EndLoading(0.2f);
        scene.Run(0.3f);
        Assert.Null(ads.Alive());
    }

    [Fact]
    public void KeysDontReachWhatIsAboutToBeCovered()
    {
        int clicks = 0;
        var screen = scene.Add<Canvas>().Object;
        new SceneObject("Back", screen).Add<Button>(static b => b.key = Key.Escape).onClick.Add(() => clicks++);
        scene.Step();
        scene.Strike(Key.Escape);
        SceneLoading.Instance.StartLoading();
        // The first strike has clicked the button; this one comes right after the cover has
        // started, so the count has to stay at 1.
        scene.Strike(Key.Escape);

        Assert.Equal(1, clicks);
    }

    [Fact]
    public void EveryPictureOfACoverIsSeenSometimes()
    {
        var cover = SceneLoading.Instance;
        var seen = new HashSet<Picture?>();
        for (int i = 0; i < 100; i++)
        {
            cover.StartLoading();
            seen.Add(cover.loadingImage!.picture);
        }

        // The set ignores repeats, so the sizes match when the hundred starts have brought up as
        // many different pictures as there are sprites.
        Assert.Equal(cover.loadingSprites.Count, seen.Count);
    }

    [Fact]
    public void TheShownProgressFollowsTheTimeAndNeverArrives()
    {
        var cover = SceneLoading.Instance;
        cover.StartLoading();
        // Two long frames instead of many short ones: the progress has to go by the time that
        // passed, not by the number of frames.
        scene.Step(0.1f);
        scene.Step(0.1f);
        Assert.InRange(Percent(), 1, 60);   // a dozen steps in two frames
        scene.Run(5);
        // However long it takes, 99 is the ceiling while nobody has ended the loading.
        Assert.Equal(99, Percent());

        int Percent() => int.Parse(cover.loadingText.Written.TrimEnd('%'), CultureInfo.InvariantCulture);
    }

    [Fact]
    public void SkippingAsksTheCallerFirst()
    {
        int skips = 0;
        var cover = SceneLoading.Instance;
        cover.StartLoading();
        // With hideOnSkip off a tap only runs the action, and the cover stays until the caller
        // decides.
        cover.ShowCustomLoadingTextWithSkipButton("Loading Song Data", () => skips++, hideOnSkip: false);
        scene.Run(0.3f);
        scene.Tap(cover.btnSkip!);
        scene.Run(0.3f);
        // Kept now, because the second text leaves hideOnSkip at its default and its tap takes the
        // cover away.
        bool stays = SceneLoading.IsShown;
        cover.ShowCustomLoadingTextWithSkipButton("Loading Song Data", () => skips++);
        scene.Tap(cover.btnSkip!);
        scene.Run(0.05f);
        // A press during the fade must not reach the action again, so skips ends at 2: one for
        // each tap.
        cover.OnClickSkip();   // while it fades out
        scene.Run(0.3f);

        Assert.Equal((2, true, false), (skips, stays, SceneLoading.IsShown));
    }

    [Fact]
    public void NotesPopInAndOut()
    {
        var cover = SceneLoadingIcon.Instance;
        cover.StartLoading();
        scene.Run(0.6f);
        Assert.All(cover.loadingImage, icon => Assert.Equal((true, 1), (icon.Object.IsActive, MathF.Round(icon.Object.LocalScale.X))));
        cover.StartLoading();
        scene.Run(0.1f);
        // Click and end both arrive while the notes are still growing; the content must be hidden
        // afterwards all the same.
        cover.OnClick();   // while the notes still appear
        cover.EndLoading();
        scene.Run(0.6f);
        Assert.False(cover.content.IsActive);
    }

    /// <summary>The icon belongs to one message only.</summary>
    [Fact]
    public void ThePopupKeepsButtonsThatACallDoesntChange()
    {
        var done = new List<string>();
        var popup = CommonPopup.ins;
        popup.ShowWithIcon("Error", "Both", popup.iconNoWifi, "Yes", () => done.Add("yes"), "No", () => done.Add("no"), closeWhenTouchOut: false);
        Assert.True(popup.icon.Object.IsActive);
        popup.Show("", "One", "OK", () => done.Add("ok"), closeWhenTouchOut: false);
        // This call names no button, so the OK button of the call before stays, with its action.
        // The second button was already dropped by the call with only one.
        popup.Show("", "The same again", closeWhenTouchOut: true);
        scene.Run(0.5f);
        Assert.Equal((false, true, false), (popup.icon.Object.IsActive, popup.button1.Object.IsActive, popup.button2.Object.IsActive));

        scene.Tap(popup.button1.Object);
        popup.OnClickButton1();
        // The tap and the press before this each ran the action. The touch outside closes the
        // popup, so the press after it adds no third "ok".
        popup.OnClickOutContainer();
        popup.OnClickButton1();   // a hasty finger
        scene.Run(0.5f);
        Assert.Equal(["ok", "ok"], done);
        Assert.False(popup.container.IsActive);
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("https://example.org/help", 2)]
    public void NothingLeadsToAPlaceThatIsntThere(string help, int buttons)
    {
        string usual = GameConfig.DISCORD_URL;
        GameConfig.DISCORD_URL = help;

        SceneController.DownloadSongFailPopup(new Song { id = "a" });

        // Put back before the assertions, so that a failing one doesn't leave the static address
        // changed for other tests.
        GameConfig.DISCORD_URL = usual;
        var popup = CommonPopup.ins;
        // An address adds one button to the one that is there in any case, and only then may the
        // message mention Discord.
        Assert.Equal(buttons, new[] { popup.button1, popup.button2, popup.button3, popup.button4 }.Count(static b => b.Object.IsActive));
        Assert.Equal(help.Length > 0, popup.messageText.Written.Contains("Discord", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void APopupWithoutBackgroundLeavesWithoutOne()
    {
        var popup = CommonPopup.ins;
        // Switched off before Show, the background has to stay away while the popup is shown and
        // while it leaves. The next Show brings it back without being asked.
        popup.SetBGEnable(false);
        popup.Show("", "Only this time", closeWhenTouchOut: false);
        bool whileShown = popup.bg.IsActive;
        popup.Hide();
        scene.Run(0.1f);
        bool whileLeaving = popup.bg.IsActive;
        popup.Show("", "Again", closeWhenTouchOut: false);

        Assert.Equal((false, false, true), (whileShown, whileLeaving, popup.bg.IsActive));
    }

    /// <summary>
    /// The names are listed in the order of the row's children. With two or four buttons Button1
    /// comes last in the upper row, and with one or three it has that row to itself.
    /// </summary>
    [Theory]
    [InlineData(1, "Button1", "")]
    [InlineData(2, "Button2 Button1", "")]
    [InlineData(3, "Button1", "Button2 Button3")]
    [InlineData(4, "Button2 Button1", "Button3 Button4")]
    public void TheMainButtonOfAPopupIsOnTheRightOrAlone(int count, string upper, string lower)
    {
        var popup = CommonPopup.ins;
        string pressed = "";
        // Each action appends its own number, so pressing all in turn gives the first count digits
        // of "1234" and shows that no two are swapped.
        Action Press(int button) => () => pressed += button;
        if (count == 1)
            popup.Show("", "?", "1", Press(1), false);
        else if (count == 2)
            popup.Show("", "?", "1", Press(1), "2", Press(2), false);
        else if (count == 3)
            popup.Show("", "?", "1", Press(1), "2", Press(2), "3", Press(3), false);
        else
            popup.Show("", "?", "1", Press(1), "2", Press(2), "3", Press(3), "4", Press(4), false);

        Assert.Equal((upper, lower), (Shown(popup.upperRow), Shown(popup.lowerRow)));
        foreach (var button in ((Button[])[popup.button1, popup.button2, popup.button3, popup.button4])[..count])
            button.Click();
        popup.buttonClose.Click();
        Assert.Equal(("1234"[..count], true), (pressed, popup.IsShown));   // it wants an answer, so a touch beside it closes nothing

        static string Shown(SceneObject row) => row.IsActive ? string.Join(' ', row.Children.Where(b => b.IsActive).Select(b => b.Name)) : "";
    }

    [Fact]
    public void ToastsAreUsedAgain()
    {
        int done = 0;
        for (int round = 0; round < 2; round++)
        {
            for (int i = 0; i < 3; i++)
                ToastManager.Instance.showToast("Not enough coin!", onDone: () => done++);
            // Long enough for the three toasts to finish, so the second round can take the same
            // objects: six endings, but only three toasts.
            scene.Run(2.6f);
        }

        var toasts = new List<Toast>();
        Scenes.Permanent.GetAllBelow(toasts);
        Assert.Equal((3, 6), (toasts.Count, done));
    }

    [Fact]
    public void ALongToastTakesSeveralLinesInsteadOfLeavingTheScreen()
    {
        ToastManager.Instance.showToast("Gerade gibt es keine Werbung oder keine Verbindung. Versuch es später noch einmal.");
        scene.Run(0.1f);
        var size = Scenes.Permanent.Find<Toast>()!.Object.Size;
        ToastManager.Instance.showToast("Geschafft!");
        scene.Run(0.1f);

        Assert.InRange(size.X, 600, 1008);
        // The width is capped, so the long text has to show in the height.
        Assert.True(size.Y > 100, $"It is {size.Y} high.");
    }
}
