using System.Collections;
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
            StartRoutine(BringSinger(charSprite));
        Play.mapData?.DisableAllInGameTextAnimation();
    }

    private void CloseAndOfferRevival()
    {
        SetActive(false);
        Play.CheckAndShowRevivalPopup();
        Play.mapData?.animCustomGameOver?.SetActive(false);
    }

    /// <summary>Moves the singer from its place on the stage into the spotlight, where it is larger, then shows the button that continues.</summary>
    private IEnumerator BringSinger(WorldView view)
    {
        var (light, singer) = (view.Object, Play.mapData?.CurrentMyPlayer);
        StageFigures.Show(light, singer, "lose");
        if (btnNext is not null)
            btnNext.LocalScale = new(0, 0, 1);
        yield return Wait.EndOfFrame;   // until the layout has placed the light

        float unit = light.Size.Y / 2 / view.size;
        float size = singer.Alive() is { } seen ? seen.Object.Scale.Y * Play.mapCamera.Zoom / unit : 1;
        var place = light.LocalPosition.AsVector2() - light.Shift;
        light.LocalScale = new(size, size, 1);
        light.Shift = Play.mapCamera.ToScreen(charPosStart) - place + view.middle * unit * size;
        light.ScaleTo(1, 1);
        light.ShiftTo(Vector2.Zero, 1, then: () => btnNext?.ScaleTo(1, ButtonSeconds, Ease.OutBack));
    }
}
