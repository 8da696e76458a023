namespace SongMaker;

/// <summary>Position of the mouth at the moment when a consonant opens.</summary>
/// <param name="Formants">The lowest three formants in Hz.</param>
/// <param name="Seconds">Duration of the transition to the vowel.</param>
/// <param name="Before">Loudness before the vowel.</param>
/// <param name="Noise">Loudness of its puff of air.</param>
internal sealed record Consonant(double[] Formants, double Seconds, double Before, double Noise)
{
    private static readonly Dictionary<char, Consonant> All = new()
    {
        ['b'] = new([250, 800, 2200], 0.035, 0, 0.15),
        ['d'] = new([250, 1750, 2650], 0.03, 0, 0.35),
        ['w'] = new([290, 620, 2200], 0.07, 0.4, 0),
        ['y'] = new([270, 2250, 2950], 0.07, 0.4, 0),
    };

    public static Consonant Of(char letter) => All[letter];
}
