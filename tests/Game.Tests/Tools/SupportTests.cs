/*
 * Drives the support scene's e-mail form, feedback form and web links against the test server of
 * OnlineWorld. Open shows a form and waits for it; the test then fills it in and submits. The
 * server's request counter, read just before, tells whether something was sent once or not at all.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Tools;

/// <summary>Forms that reach the makers.</summary>
public sealed class SupportTests : OnlineWorld
{
    [Fact]
    public void AnAddressIsSentOnceAndKnownLater()
    {
        Scene.Enter("Support");
        var form = Open<SubmitEmailUI>(static support => support.ShowSubmitEmailScreen());
        int before = Server.Requests;
        // Without an @ the address must be turned down before a request goes out, so the counter
        // may not move.
        form.emailInput.Content = "ann at example.org";
        form.OnSubmitEmail();
        Assert.Equal(before, Server.Requests);

        form.emailInput.Content = "ann@example.org";
        form.OnSubmitEmail();
        Scene.WaitFor(() => !form.Object.IsActive);

        // The detour through another scene shows that the address is remembered beyond the form it
        // was typed into.
        Scene.Enter("Settings");
        Scene.Enter("Support");
        var later = Open<SubmitEmailUI>(static support => support.ShowSubmitEmailScreen());
        Assert.Equal("ann@example.org", later.emailInput.Content);
        before = Server.Requests;
        later.OnSubmitEmail();
        Scene.Run(0.1f);
        Assert.Equal((before, true), (Server.Requests, later.Object.IsActive));
    }

    [Fact]
    public void WordsStayInTheFormUntilSomebodyHasThem()
    {
        Scene.Enter("Support");
        var form = Open<SubmitFeedbackUI>(static support => support.ShowFeedbackScreen());
        (form.emailInput.Content, form.feedbackInput.Content) = ("ann@example.org", "The frog laughs.");
        form.feedbackType.chosen = 1;
        // The host is static, so it is kept and put back; while it is empty the form has to stay
        // open with its words.
        string host = GameConfig.CONTENT_HOST;
        GameConfig.CONTENT_HOST = "";
        form.OnSubmitFeedback();
        Scene.Run(0.5f);
        Assert.Equal((true, "The frog laughs."), (form.Object.IsActive, form.feedbackInput.Content));

        GameConfig.CONTENT_HOST = host;
        int before = Server.Requests;
        form.send.Click();
        // The second click follows at once and may not cost a second request, hence before + 1
        // below.
        form.send.Click();
        Scene.WaitFor(() => !form.Object.IsActive);
        Assert.Equal(("", before + 1), (form.feedbackInput.Content, Server.Requests));
        Assert.Equal("1 ann@example.org The frog laughs.", Read("SELECT type || ' ' || email || ' ' || content FROM Feedback"));
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("https://lantern.example", 5)]
    public void PagesOnTheWebAreOfferedIfTheyHaveAnAddress(string address, int offered)
    {
        Use(address);
        Scene.Enter("Support");
        // Cleared ahead of the assertion, so that a failing one leaves no address behind in the
        // static settings.
        Use("");

        List<ButtonController> links = [];
        Scene.Root.GetAllBelow(links);
        Assert.Equal(offered, links.Count(static link => link.Object.IsActive));

        static void Use(string address) => (GameConfig.VIDEO_SITE_URL, GameConfig.FACEBOOK_URL, GameConfig.TIKTOK_URL, GameConfig.DISCORD_URL, GameConfig.PRIVACY_POLICY_URL) =
            (address, address, address, address, address);
    }

    private T Open<T>(Action<CustomerSupportController> open) where T : Component
    {
        open(Scene.Root.Find<CustomerSupportController>()!);
        // The pattern is false for a missing form as well as for a hidden one, so both are waited
        // out.
        Scene.WaitFor(() => Scene.Root.Find<T>() is { Object.IsActive: true });
        return Scene.Root.Find<T>()!;
    }
}
