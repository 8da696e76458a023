using System.Collections;
using System.Numerics;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Plays a song in landscape: both sides have lanes of their own, with the stage between them.</summary>
public partial class LandscapeGameController : GameController
{
    private const float NearestCamera = 3.5f;
    private const float FarthestCamera = 10;
    private const float Wide = 16f / 9;
    private const float CoverSeconds = 0.5f;
    private const float RevivalSeconds = 0.5f;
    private const float GradeBelow = 1.5f;
    private const float ColumnHalfWidth = 2.5f;   // half the width of the stage that the lanes leave visible
    private static readonly Vector2 FocusShare = new(0.25f, 0.15f);   // little vertically, since the stage ends just below the floor

    /// <summary>Half the height of the view that the scene is laid out for, in units.</summary>
    private float nearCameraSize;

    /// <summary>Half the width of the view, in units.</summary>
    public float halfViewWidth { get; private set; }

    private static int Scheme => LevelController.ins.tapAreaControlMode;

    /// <summary>Whether a banner may be shown. It must not lie under the thumbs.</summary>
    private static bool IsBannerAllowed =>
        Scheme == 2 && GameConfig.ENABLE_BANNER_IN_LANDSCAPE_CONTROL_2 > 0 || Scheme == 3 && GameConfig.ENABLE_BANNER_IN_LANDSCAPE_CONTROL_3 > 0;

    public override void OnLoadingDone()
    {
        base.OnLoadingDone();
        ApplyBannerRule();
    }

    public override void ResumeGame()
    {
        base.ResumeGame();
        ApplyBannerRule();
    }

    public override void Revival(bool half)
    {
        AdsManager.Instance.showBannerView(checkPlayScene: false);
        base.Revival(half);
        this.After(RevivalSeconds, static _ => ApplyBannerRule());
    }

    public override void ShowGameOver()
    {
        base.ShowGameOver();
        AdsManager.Instance.hideBannerView(force: true);
    }

    /// <summary>Does nothing, since the singers are close enough.</summary>
    public override IEnumerator PlayIntroZoom()
    {
        yield return null;
    }

    public override void GoToHome()
    {
        if (!Leave())
            return;
        AudioManager2.Instance.StopBGM();
        AdsManager.Instance.showBannerView(checkPlayScene: false);
        StartRoutine(GoToHomeRoutine());
    }

    /// <summary>Returns to the scene in which the song was chosen.</summary>
    public override IEnumerator GoToHomeRoutine()
    {
        SceneLoading.Instance.StartLoading();
        yield return Wait.RealSeconds(CoverSeconds);
        AfterAd(() => ChangeScene(Menu));
    }

    public override TextScoreBonusEffect? SpawnTextScoreEffect(TextScoreBonusEffect? look)
    {
        var text = base.SpawnTextScoreEffect(look);
        if (text is not null)
            (text.Object.Position, text.Object.LocalScale) = (hitEffects.textEffectPosition - new Vector3(0, GradeBelow * Growth, 0), gradeScale);
        return text;
    }

    public override void OnCameraSizeChanged(float oldSize, float newSize)
    {
        DebugLogger.Log($"onSizeChange {oldSize} -> {newSize}");
        layoutScale = newSize / oldSize;
        side.Spread(layoutScale);
        otherSide!.Spread(layoutScale);
        halfViewWidth = newSize * Camera.Aspect;
        UpdateTapAreaPosition(0);
        ReadLines();
        MoveColumn();
    }

    protected override void OnStart()
    {
        nearCameraSize = mainCamera.HalfHeight;
        mainCamera.size = Math.Clamp(nearCameraSize * Wide / Camera.Aspect, NearestCamera, FarthestCamera) * GameConfig.LANDSCAPE_CAMERA_ZOOM_OUT;
        SelectControlPositions();
        base.OnStart();
        (stageFocus.Share, stageFocus.HalfWidth) = (FocusShare, ColumnHalfWidth);
    }

    protected override (float LaidOutFor, float Seen) FitMainCamera() => (nearCameraSize, mainCamera.HalfHeight);

    private static void ApplyBannerRule() => AdsManager.Instance.hideBannerView(force: !IsBannerAllowed);
}
