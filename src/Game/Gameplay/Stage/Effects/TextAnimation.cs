/*
 * Play sets the text and Finish decides about its removal, either once the typing is complete or
 * immediately when isPlayAnimation is off.
 */
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shows a text letter by letter, then removes it.</summary>
[ForStages]
public class TextAnimation : Component
{
    private const float SecondsPerLetter = 0.05f;

    public Text textUI;
    public bool isPlayAnimation = true;
    public bool autoHideWhenFinish = true;

    /// <summary>Seconds for which the complete text is shown.</summary>
    public int timeDisplayBeforeHide;

    public void Play(string text)
    {
        SetActive(true);
        Tweens.Stop(this);
        // Must come before the typing, whose duration depends on the new text's length: 40 letters
        // take 2 seconds.
        textUI.Set(text);
        if (isPlayAnimation)
            textUI.TypeOut(textUI.Length * SecondsPerLetter, then: Finish);
        else
            Finish();
    }

    private void Finish()
    {
        // The text then stays, and timeDisplayBeforeHide has no effect.
        if (!autoHideWhenFinish)
            return;
        if (timeDisplayBeforeHide > 0)
            this.After(timeDisplayBeforeHide, static c => c.textUI.Set(""));
        else
            textUI.Set("");
    }
}
