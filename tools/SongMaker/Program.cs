using System.Globalization;
using MeltySynth;
using SongMaker;

switch (args)
{
    case ["voices", var folder]:
        MakeVoices(folder);
        return 0;
    case ["notes", var folder, .. var songs]:
        foreach (string song in songs)
            WriteNotes(ScoreReader.Read(song), folder);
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
                   SongMaker voices <output folder>                  the voices that sing inside the game
            """);
        return 1;
}

static void MakeSong(Score score, SoundFont font, string folder)
{
    int frames = FramesOf(score);
    new Band(font, score, frames).Play().Save(Path.Combine(folder, score.Id + ".inst"), quality: 5);

    var voices = new Sound(frames);
    foreach (var (name, singer) in new[] { ("opponent", Singer.Opponent()), ("player", Singer.Player()) })
    {
        var notes = score.Sung.FindAll(note => note.Singer == name);
        if (notes.Count == 0)
            continue;
        var voice = singer.Sing(notes, frames);
        voices.Add(voice, Sound.Db(-18 - Mastering.Loudness(voice))); // both equally loud
    }

    voices.Add(Reverb.Of(voices, 0.75f), 0.35f);
    Mastering.Finish(voices, -16.5, -3);
    voices.Save(Path.Combine(folder, score.Id + ".voices"), quality: 5);
    WriteNotes(score, folder);
}

static void MakeVoices(string folder)
{
    foreach (var member in Cast.All)
    {
        var (clip, regions) = VoiceFont.Make(member.Voice, member.Lowest, member.Lowest + 21);
        clip.Save(Path.Combine(folder, member.Name), quality: 4, isMono: true);
        File.WriteAllText(Path.Combine(folder, member.Name + ".json"), regions);
    }
}

static void WriteNotes(Score score, string folder)
{
    double seconds = (double)FramesOf(score) / Sound.Rate;
    NoteList.Save(score, seconds, Path.Combine(folder, score.Id + ".notes.json"));
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{score.Title}: {seconds:F1} s, {score.Sung.Count} sung notes"));
}

// The last chord rings out.
static int FramesOf(Score score) => (int)((score.Length + 2.5) * Sound.Rate);
