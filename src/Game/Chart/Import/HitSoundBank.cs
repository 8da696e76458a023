/*
 * Finds out which sound file belongs to a combination of sample set, hit sound and index. Load
 * scans a folder and passes each file name to Add, which sorts it into nested dictionaries by the
 * parts of the name. Lookup then returns a number for a combination, and FileOf turns that number
 * back into the file name. Callers must check for NoSample in between, because FileOf has no entry
 * for it.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;

namespace LanternBeat.Chart.Import;

/// <summary>Sound files in the folder of a beatmap, such as "soft-hitclap2.wav".</summary>
public sealed partial class HitSoundBank
{
    public const int NoSample = 0;

    private static readonly string[] Endings = ["*.wav", "*.mp3", "*.ogg"];
    private static readonly EnumerationOptions AnyCase = new() { MatchCasing = MatchCasing.CaseInsensitive };
    /// <summary>
    /// The position is the number of the set in timing points, so the order must stay: 2 is "soft".
    /// </summary>
    private static readonly string[] Sets = ["default", "normal", "soft", "drum"];
    private static readonly string[] Sounds = ["hitnormal", "hitwhistle", "hitfinish", "hitclap"];

    /// <summary>
    /// All pairs of set and sound are created in advance, so Lookup can index them without
    /// checking.
    /// </summary>
    private readonly Dictionary<string, Dictionary<string, Dictionary<int, int>>> samplesBySet =
        Sets.ToDictionary(set => set, _ => Sounds.ToDictionary(sound => sound, _ => new Dictionary<int, int>()));

    /// <summary>
    /// Sample numbers are positions in this list plus 1, which keeps 0 free for NoSample.
    /// </summary>
    private readonly List<string> files = [];

    public static HitSoundBank Load(string folder)
    {
        var bank = new HitSoundBank();
        // Sorted because the first file for a combination wins: a .wav comes before an .mp3 of the
        // same name, whatever order the system lists them in.
        foreach (string file in Endings.SelectMany(ending => Directory.GetFiles(folder, ending, AnyCase).Order(StringComparer.Ordinal)))
            bank.Add(Path.GetFileName(file));
        return bank;
    }

    /// <summary>Returns the number of a sample, or <see cref="NoSample"/> if there is none.</summary>
    public int Lookup(int set, int hitSound, int index)
    {
        // Only these exact values choose a special sound; a sum such as 10 gives "hitnormal".
        string sound = hitSound switch { 2 => "hitwhistle", 4 => "hitfinish", 8 => "hitclap", _ => "hitnormal" };
        return samplesBySet[set is > 0 and < 4 ? Sets[set] : Sets[0]][sound].GetValueOrDefault(index, NoSample);
    }

    /// <summary>Returns the file name of a sample.</summary>
    public string FileOf(int sample) => files[sample - 1];

    private void Add(string file)
    {
        if (SampleFile().Match(file) is not { Success: true } match)
            return;
        string set = match.Groups["set"].Value.ToLowerInvariant(), sound = match.Groups["sound"].Value.ToLowerInvariant(), index = match.Groups["index"].Value;
        if (!samplesBySet.TryGetValue(set, out var sounds) || !sounds.TryGetValue(sound, out var samples) || !TryReadIndex(index, out int number))
        {
            if (sound != "sliderslide")
                Log.Warning("Error loading sample: " + file);
            return;
        }

        files.Add(file);
        // The count after adding is the number of this file. TryAdd keeps an earlier sample, so
        // "soft-hitclap1.wav" doesn't replace "soft-hitclap.wav", as both have index 1.
        samples.TryAdd(number, files.Count);
    }

    // The first sample of each sound has no number in its file name.
    private static bool TryReadIndex(string text, out int index)
    {
        index = 1;
        // Digits too large for an int make this false, and Add then skips the file with a warning.
        return text.Length == 0 || int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out index);
    }

    [GeneratedRegex(@"^(?<set>[A-Za-z]+)-(?<sound>[A-Za-z]+)(?<index>[0-9]*)\.(wav|mp3|ogg)$", RegexOptions.IgnoreCase)]
    private static partial Regex SampleFile();
}
