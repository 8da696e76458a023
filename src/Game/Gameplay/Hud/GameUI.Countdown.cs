using System.Collections;
using Engine;

namespace LanternBeat.Gameplay;

// The countdown before the song.
public partial class GameUI
{
    private const int AboveNotes = 200;

    /// <summary>Fallback for stages without a countdown of their own.</summary>
    public IntroData? gStartGameCountDown;

    /// <summary>The countdown in use; null before the first.</summary>
    public IntroData? introData { get; private set; }

    public Routine? countdownRoutine { get; private set; }

    /// <param name="wait">Seconds before the first count.</param>
    public virtual void StartGameCount(float wait = 0)
    {
        StopCount();
        countdownRoutine = StartRoutine(CountdownRoutine(wait));
    }

    public void StopCount()
    {
        countdownRoutine?.Stop();
        introData.Alive()?.Hide();
    }

    private IEnumerator CountdownRoutine(float wait)
    {
        introData = FindCountdown();
        if (introData is null)
            yield break;
        introData.SetActive(true);
        yield return introData.Count(wait, Play.musicController.SecondsPerBeat);
        introData.SetActive(false);
        countdownRoutine = null;
    }

    private IntroData? FindCountdown()
    {
        if (Play.mapData is not { introAsset: { } own } stage)
            return gStartGameCountDown;
        if (own.Object.Parent is null)
            stage.introAsset = own = own.Object.Clone(stage.Object).Need<IntroData>();
        own.SetActive(true);
        own.Object.Position = Play.StageMiddle;
        if (gStartGameCountDown is { Object: var usual })
            own.Object.Position = own.Object.Position with { X = usual.Position.X / Screen.UnitPixels };   // in wide windows, not every mode counts in the middle
        own.Object.LocalScale = own.originScale / stage.Object.LocalScale.X;
        (own.Object.Layer, own.Object.Order) = (Layers.Effects, AboveNotes);
        return own;
    }
}
