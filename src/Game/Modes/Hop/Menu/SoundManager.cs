/*
 * Applies the stored sound switch at the start, where no stored value counts as on, and plays
 * effects in a repeating pattern.
 */
using Engine;
using LanternBeat.Core;

namespace Plinkrow;

/// <summary>The sounds of the small menu.</summary>
public sealed class SoundManager : SingletonComponent<SoundManager>
{
    public const string Key = "Sound";
    private const int Bar = 4;

    public Sound? blip, blop;

    public int beepCount { get; private set; }

    public void Sounds(bool on) => AudioManager2.Instance.Mute(!on);

    /// <summary>The first of four sounds higher.</summary>
    public void BitSound()
    {
        AudioManager2.Instance.PlaySFX(beepCount == 0 ? blip : blop);
        // Wraps from 3 to 0, so calls play blip, blop, blop, blop, then blip again.
        beepCount = (beepCount + 1) % Bar;
    }

    protected override void OnStart() => Sounds(Preferences.GetInt(Key, 1) == 1);
}
