using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>The end of a lost play: the singer alone in the light.</summary>
public sealed class GameOverController : Component
{
    private const string Confirm = "Confirm";
    private const float ButtonSeconds = 0.5f;

    /// <summary>Hidden where the stage shows an end of its own.</summary>
    public List<SceneObject> listGameOverObject = [];

    public Animator? animator;

    /// <summary>Shows the singer.</summary>
    public WorldView? charSprite;

    public SceneObject? btnNext;

    /// <summary>An end of the stage's own brings its sounds with it.</summary>
    public Sound? music;

    /// <summary>In the world: where the singer stood.</summary>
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

    /// <summary>The singer walks from its place on the stage into the light; then the way on is shown.</summary>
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
