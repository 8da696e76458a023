/*
 * Walks a rating popup, made from its template under a canvas, through its whole path: shown,
 * answered with yes, shown again with other content, answered with no and hidden.
 */
using Engine;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Core;

public sealed class PopupTests
{
    private readonly TestScene scene = new(Assets.Folder);
    private readonly SceneObject canvas;

    public PopupTests()
    {
        Preferences.Close();
        canvas = scene.Add<Canvas>().Object;
    }

    [Fact]
    public void APlayerWhoLikesTheGameIsAskedForARating()
    {
        var popup = Add("Ui/Popups/RatePopup").Find<RatePopup>()!;
        popup.SetActive(false);   // as some scenes keep it
        popup.showPopup();
        // Half a second must be enough for the move to end, as the positions are compared exactly.
        scene.Run(0.5f);
        Assert.Equal(popup.showPos.LocalPosition, popup.Object.LocalPosition);

        scene.Tap(popup.btnYes.Object);
        Assert.False(popup.isShow());
        // Yes hides the popup first; it comes back by itself, now with the content for those who
        // like the game.
        scene.Run(0.6f);
        Assert.Equal((true, RatePopup.like), (popup.isShow(), popup.status.content));

        scene.Tap(popup.btnNo.Object);
        scene.Run(0.5f);
        Assert.Equal((false, 0), (popup.isShow(), Preferences.GetInt("Rated")));
        Assert.Equal(popup.hidePos.LocalPosition, popup.Object.LocalPosition);
    }

    private SceneObject Add(string template) => Resources.Load<SceneObject>(template)!.Clone(canvas);
}
