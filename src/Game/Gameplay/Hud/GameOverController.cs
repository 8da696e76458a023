using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>The game over screen: the singer alone in a spotlight.</summary>
public sealed class GameOverController : Component
{
    private const string Confirm = "Confirm";
    private const float ButtonSeconds = 0.5f;

    /// <summary>Hidden if the stage has a game over animation of its own.</summary>
    public List<SceneObject> listGameOverObject = [];

    public Animator? animator;

    /// <summary>Shows the singer.</summary>
    public WorldView? charSprite;

    public SceneObject? btnNext;

    /// <summary>Isn't played if the stage has a game over animation of its own, which brings its sounds along.</summary>
    public Sound? music;

    /// <summary>World position at which the singer stood on the stage.</summary>
    public Vector3 charPosStart { get; set; }

    private static GameController Play => GameStatic.ins!.gameController;

    private static bool HasCustomEnd => Play.mapData?.animCustomGameOver is not null;

    public void OnClickNextBtn()
    {
        if (!HasCustomEnd)
        {
            CloseAndOfferRevival();
            return;
        }

        animator?.SetTrigger(Confirm);
        this.After(1, static c => c.CloseAndOfferRevival());
    }

    protected override void OnEnable()
    {
        foreach (var piece in listGameOverObject)
            piece.SetActive(!HasCustomEnd);
        if (!HasCustomEnd)
            AudioManager2.Instance.PlayBGMusicTemp(music);
        if (!HasCustomEnd && charSprite is not null)
            BringSinger(charSprite.Object);
        Play.mapData?.DisableAllInGameTextAnimation();
    }

    private void CloseAndOfferRevival()
    {
        SetActive(false);
        Play.CheckAndShowRevivalPopup();
        Play.mapData?.animCustomGameOver?.SetActive(false);
    }

    /// <summary>Moves the singer from its place on the stage into the spotlight, then shows the button that continues.</summary>
    private void BringSinger(SceneObject light)
    {
        StageFigures.Show(light, Play.mapData?.CurrentMyPlayer, "lose");
        var start = Play.mapCamera.ToScreen(charPosStart);
        light.Shift = new(start.X, start.Y + light.Size.Y / 2);
        if (btnNext is not null)
            btnNext.LocalScale = new(0, 0, 1);
        light.ShiftTo(Vector2.Zero, 1, then: () => btnNext?.ScaleTo(1, ButtonSeconds, Ease.OutBack));
    }
}
