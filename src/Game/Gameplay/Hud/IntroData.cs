using System.Collections;
using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>The pictures and sounds that count down to a song.</summary>
[ForStages]
public sealed class IntroData : Component
{
    /// <summary>Three, two, one, go.</summary>
    public const int Beats = Go;

    private const float PreviewSeconds = 0.5f;
    private const int Go = 4;
    private const float PopSize = 1.3f, PopSeconds = 0.14f;   // as the words at a hit

    /// <summary>Without it the first step is only heard.</summary>
    public SceneObject? firstSprite;

    public SceneObject? readySprite, setSprite, goSprite;
    public Sound? intro3Clip, intro2Clip, intro1Clip, introGoClip;

    /// <summary>As its template has it.</summary>
    public Vector3 originScale { get; private set; } = Vector3.One;

    /// <summary>Counts in steps of a fixed length, for screens where it is chosen. The last picture stays.</summary>
    public void Preview() => StartRoutine(Count(firstSprite is null ? 0 : PreviewSeconds, PreviewSeconds, isPreview: true));

    /// <summary>Counts once. A routine.</summary>
    /// <param name="wait">Seconds before the first step.</param>
    /// <param name="beat">Seconds for each step.</param>
    /// <param name="isPreview">Leaves the last picture where it is.</param>
    public IEnumerator Count(float wait, float beat, bool isPreview = false)
    {
        double due = Time.SinceScene + wait;   // one clock for all steps: each begins within the frame of its time
        for (int step = 1; step <= Go; step++, due += beat)
        {
            yield return Wait.Seconds((float)(due - Time.SinceScene));
            Show(step, beat, stays: isPreview && step == Go);
        }

        yield return Wait.Seconds(beat);
        if (!isPreview)
            Hide();
    }

    public void Hide()
    {
        for (int step = 1; step <= Go; step++)
            PictureOf(step)?.SetActive(false);
    }

    protected override void OnCreate()
    {
        originScale = Object.LocalScale;
        Hide();
    }

    private SceneObject? PictureOf(int step) => step switch
    {
        1 => firstSprite,
        2 => readySprite,
        3 => setSprite,
        Go => goSprite,
        _ => null,
    };

    private Sound? SoundOf(int step) => step switch
    {
        1 => intro3Clip,
        2 => intro2Clip,
        3 => intro1Clip,
        Go => introGoClip,
        _ => null,
    };

    private void Show(int step, float beat, bool stays)
    {
        Hide();
        if (SoundOf(step) is { } sound)
            AudioManager2.Instance.PlaySFX(sound);
        if (PictureOf(step) is not { } picture)
            return;
        picture.SetActive(true);
        picture.Alpha = 1;
        picture.LocalScale = new(PopSize, PopSize, 1);
        picture.ScaleTo(1, PopSeconds, Ease.OutQuad);
        if (!stays)
            picture.FadeTo(0, beat, Ease.InOutCubic);
    }
}
