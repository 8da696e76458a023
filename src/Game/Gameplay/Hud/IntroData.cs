using System.Collections;
using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Pictures and sounds of the countdown before a song.</summary>
[ForStages]
public sealed class IntroData : Component
{
    /// <summary>Number of counts: three, two, one, go.</summary>
    public const int Beats = Go;

    private const float PreviewSeconds = 0.5f;
    private const int Go = 4;
    private const float PopSize = 1.3f, PopSeconds = 0.14f;   // same as for the words at a hit

    /// <summary>Null if the first count is only heard.</summary>
    public SceneObject? firstSprite;

    public SceneObject? readySprite, setSprite, goSprite;
    public Sound? intro3Clip, intro2Clip, intro1Clip, introGoClip;

    /// <summary>Scale in the template.</summary>
    public Vector3 originScale { get; private set; } = Vector3.One;

    /// <summary>Plays the countdown at a fixed speed, for screens where it can be chosen. The last picture stays.</summary>
    public void Preview() => StartRoutine(Count(firstSprite is null ? 0 : PreviewSeconds, PreviewSeconds, isPreview: true));

    /// <summary>Plays the countdown once. A routine.</summary>
    /// <param name="wait">Seconds before the first count.</param>
    /// <param name="beat">Seconds between two counts.</param>
    /// <param name="isPreview">Whether the last picture stays.</param>
    public IEnumerator Count(float wait, float beat, bool isPreview = false)
    {
        double due = Time.SinceScene + wait;   // absolute times, so that the delays of single frames don't add up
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
