namespace SongMaker;

/// <summary>The voices of all characters. Their syllables begin with b, d, w or y. A longer mouth has lower formants, a narrow one sharper ones.</summary>
internal static class Cast
{
    public static IEnumerable<Member> All =>
    [
        new("fox", 51, Singer.Player()),
        new("mochi", 56, new("ya ba", Mouth(1.16, ('a', [(860, 0, 70), (1300, -6, 80), (2900, -14, 110), (3800, -18, 130), (5000, -24, 150)])))
        { Grit = 0.9, Breath = 0.05, Presence = 3, Width = 0.2, Seed = 31, Chest = -6 }),
        new("bram", 44, new("ba da", Mouth(0.93, ('a', [(680, 0, 70), (1080, -4, 80), (2500, -15, 120), (3300, -19, 130), (4500, -28, 140)])))
        { Grit = 2, Breath = 0.02, Presence = 2, Width = 0.2, Seed = 41 }),

        // Hardly more than breath.
        new("spirit", 56, new("wu", Mouth(1.05, ('u', [(340, 0, 30), (740, -14, 50), (2300, -30, 100), (3200, -34, 130), (4600, -40, 150)])))
        { Grit = 0.4, Breath = 0.16, Presence = -2, Width = 0.2, Seed = 53 }),

        // Like glass: a few narrow resonances that are far apart.
        new("wisp", 58, new("di", Mouth(1.2, ('i', [(300, 0, 22), (2300, -12, 26), (3300, -18, 40), (4800, -22, 60), (6100, -26, 80)])))
        { Grit = 0.3, Breath = 0.02, Presence = 1, Width = 0.2, Seed = 61 }),
        new("lion", 39, Singer.Opponent()),

        // A nasal voice.
        new("parasol", 51, new("ye", Mouth(1.04, ('e', [(300, -2, 90), (620, -2, 70), (1750, -7, 80), (2500, -10, 90), (3400, -15, 120)])))
        { Grit = 1.6, Breath = 0.01, Presence = 3, Width = 0.2, Seed = 71 }),
        new("tanuki", 41, new("bo", Mouth(0.9, ('o', [(430, 0, 50), (820, -3, 60), (2350, -24, 100), (2700, -24, 110), (3300, -32, 130)])))
        { Grit = 1.1, Breath = 0.05, Presence = -1, Width = 0.2, Seed = 83 }),
        new("frog", 44, new("wa", Mouth(0.97, ('a', [(640, 0, 50), (1340, -3, 60), (1950, -8, 70), (2900, -14, 120), (3900, -20, 140)])))
        { Grit = 4.5, Croak = 0.2, Breath = 0.02, Presence = 3, Width = 0.2, Seed = 97 }),
        new("dragon", 32, new("do", Mouth(0.72, ('o', [(520, 0, 60), (900, -3, 80), (3200, -24, 120), (3600, -26, 130), (4400, -30, 140)])))
        { Grit = 4, Croak = 0.15, Breath = 0.06, Presence = 4, Width = 0.2, Seed = 101 }),
    ];

    public static Member Find(string name) => All.FirstOrDefault(member => member.Name == name) ?? throw new FormatException($"nobody is called {name}");

    private static Dictionary<char, Formant[]> Mouth(double size, (char Vowel, (double Hz, double Db, double Width)[] Formants) sung) => new()
    {
        [sung.Vowel] = Formant.Vowel([.. sung.Formants.Select(f => (f.Hz * size, f.Db, f.Width))]),
    };

    /// <param name="Name">Name of its files.</param>
    /// <param name="Lowest">Lowest note that is recorded.</param>
    public sealed record Member(string Name, int Lowest, Singer Voice)
    {
        private const int Octave = 12;

        /// <summary>Moves a melody by whole octaves into the range of this voice, as the game does.</summary>
        public List<SungNote> InRange(List<SungNote> notes)
        {
            int middle = Lowest + (VoiceFont.Range / 2), up = (middle - (int)notes.Average(note => note.Pitch)) / Octave * Octave;
            return [.. notes.Select(note => note with { Pitch = note.Pitch + up })];
        }
    }
}
