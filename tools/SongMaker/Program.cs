/*
 * Makes the audio and note files of songs, as chosen by the command line. ScoreReader turns each
 * song into a Score, which then feeds up to three outputs: the band, the voices and the list of
 * sung notes. All three take their length from FramesOf, so they run side by side. Two further
 * commands need no song: one makes previews from finished voice files, the other the voices for
 * the game. Unknown arguments print the usage and return 1.
 */
using System.Globalization;
using MeltySynth;
using SongMaker;

// The named commands are tried before the font pattern, so "notes" followed by a folder is never
// taken for a font file.
switch (args)
{
    case ["voices", var folder]:
        MakeVoices(folder);
        return 0;
    case ["notes", var folder, .. var songs]:
        foreach (string song in songs)
            WriteNotes(ScoreReader.Read(song), folder);
        return 0;
    case ["sing", var folder, .. var songs]:
        foreach (string song in songs)
            Sing(ScoreReader.Read(song), folder);
        return 0;
    case ["previews", var folder]:
        foreach (string song in Directory.GetFiles(folder, "*.voices.ogg").Order(StringComparer.Ordinal))
            Previews.Make(folder, Path.GetFileName(song).Split('.')[0]);
        return 0;
    case [var fontFile, var folder, .. var songs] when songs.Length > 0:
        var font = new SoundFont(fontFile);
        foreach (string song in songs)
            MakeSong(ScoreReader.Read(song), font, folder);
        return 0;
    default:
        Console.Error.WriteLine("""
            usage: SongMaker <soundfont.sf2> <output folder> <file.song>...
                   SongMaker notes <output folder> <file.song>...    only the lists of sung notes
                   SongMaker sing <output folder> <file.song>...     only the voices of the songs
                   SongMaker previews <output folder>                what is heard of the finished songs in lists
                   SongMaker voices <output folder>                  the voices that sing inside the game
            """);
        return 1;
}

static void MakeSong(Score score, SoundFont font, string folder)
{
    new Band(font, score, FramesOf(score)).Play().Save(Path.Combine(folder, score.Id + ".inst"), quality: 5);
    Sing(score, folder);
    WriteNotes(score, folder);
}

static void Sing(Score score, string folder)
{
    var voices = new Sound(FramesOf(score));
    foreach (var (role, name) in new[] { ("opponent", score.Opponent), ("player", "fox") })
    {
        var notes = score.Sung.FindAll(note => note.Singer == role);
        // An empty list must not reach the singer: Singer.Sing divides by the peak of the voice,
        // which would be 0.
        if (notes.Count == 0)
            continue;
        var member = Cast.Find(name);
        member.Voice.VaryConsonants();
        var voice = member.Voice.Sing(member.InRange(notes), voices.Frames);
        Fader.Ride(voice, notes);
        // Measured before the opponent is ducked, so that this gain doesn't make up for the
        // ducking. A voice at -24 gets 6 dB, about double.
        float level = Sound.Gain(-18 - Mastering.Loudness(voice)); // both equally loud
        if (role == "opponent")
            Fader.Duck(voice, score.Sung.Where(note => note.Singer == "player"), score.OpponentDucking);
        voices.Add(voice, level);
    }

    // The reverb is worked out from both dry voices before Add changes them.
    voices.Add(Reverb.Of(voices, 0.75f), 0.35f);
    Mastering.Finish(voices, -15.8, -3);
    voices.Save(Path.Combine(folder, score.Id + ".voices"), quality: 5);
}

static void MakeVoices(string folder)
{
    foreach (var member in Cast.All)
    {
        var (clip, regions) = VoiceFont.Make(member.Voice, member.Lowest, member.Lowest + VoiceFont.Range);
        clip.Save(Path.Combine(folder, member.Name), quality: 4, isMono: true);
        File.WriteAllText(Path.Combine(folder, member.Name + ".json"), regions);
    }
}

static void WriteNotes(Score score, string folder)
{
    // Without the cast, the division would drop the fraction: 3,000,000 frames are 62.5 s, not 62.
    double seconds = (double)FramesOf(score) / Sound.Rate;
    NoteList.Save(score, seconds, Path.Combine(folder, score.Id + ".notes.json"));
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{score.Title}: {seconds:F1} s, {score.Sung.Count} sung notes"));
}

// Leaves time for the last chord to fade out.
static int FramesOf(Score score) => (int)((score.Length + 2.5) * Sound.Rate);
