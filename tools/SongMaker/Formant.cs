namespace SongMaker;

/// <summary>Resonance of the vocal tract, with its bandwidth in Hz.</summary>
internal readonly record struct Formant(double Hz, double Db, double Width)
{
    /// <summary>Returns the formants of a vowel. To the measured ones it adds two weak ones above them, which give the voice air.</summary>
    public static Formant[] Vowel(params (double Hz, double Db, double Width)[] measured) =>
        [.. measured.Select(f => new Formant(f.Hz, f.Db, f.Width)), new(6300, -27, 400), new(8200, -31, 600)];
}
