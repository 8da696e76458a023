/*
 * Shows the game version and a frame rate computed from Time.Real at the moment of each refresh,
 * not averaged since the last one. The saved setting decides at the start whether it is visible,
 * and GameUI.ApplySetting applies later changes through ins.
 */
using System.Globalization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Shows the version and the frames per second, for players who want to see them.</summary>
public sealed class FpsCounter : Component
{
    private static FpsCounter? current;

    public Text _fpsText;

    /// <summary>Seconds between two updates.</summary>
    public float _hudRefreshRate = 1;

    private bool isShown = true;
    private double nextRefresh;
    private int shownFrames;

    public static FpsCounter? ins => current.Alive();

    public void ShowFPS(bool on)
    {
        isShown = on;
        _fpsText.visible = on;
    }

    protected override void OnCreate() => current = this;

    protected override void OnStart() => ShowFPS(Settings.IsShowFPSStatus);

    protected override void OnUpdate()
    {
        // A Time.Real of zero would break the division below, so such a frame is skipped without
        // moving nextRefresh.
        if (!isShown || Time.SinceStart < nextRefresh || Time.Real <= 0)
            return;
        nextRefresh = Time.SinceStart + _hudRefreshRate;
        int frames = (int)MathF.Round(1 / Time.Real);
        // An unchanged number, such as 50 again from 0.02 seconds, needs no new string.
        if (frames == shownFrames)
            return;
        shownFrames = frames;
        string between = CanvasHelper.isLandscape ? "\n" : " ";
        _fpsText.Set(string.Create(CultureInfo.InvariantCulture, $"v{GameConfig.GAME_VERSION_STR}{between}FPS: {frames}"));
    }
}
