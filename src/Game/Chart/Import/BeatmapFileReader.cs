/*
 * Goes through a beatmap file once and stores what it finds in the BeatmapFile that it was given.
 * Read walks the lines, and ReadLine remembers the current section in a field and uses it to pick
 * the method for each line; notes go on to HitObjectReader. The order within the file matters,
 * since a header decides how the lines after it are read and notes need a timing point before
 * them. Numbers that can't be read become 0 through BeatmapValues, whereas a line of the wrong
 * shape can raise a FormatException, which ends the reading.
 */
using System.Text.RegularExpressions;

namespace LanternBeat.Chart.Import;

/// <summary>Reads beatmap files, which begin with "osu file format v" and a number, line by line.</summary>
public sealed partial class BeatmapFileReader(string path, BeatmapFile target, bool readHitObjects)
{
    /// <summary>
    /// The initial value matches no case in ReadLine, so text before the format line or the first
    /// header is ignored.
    /// </summary>
    private string section = "version";

    /// <summary>Whether to read the notes as well, and not only what comes before them.</summary>
    public bool ReadHitObjects { get; set; } = readHitObjects;

    public void Read()
    {
        // Lines are fetched lazily, so returning early also leaves the rest of the file unread.
        foreach (var (number, written) in File.ReadLines(path).Index())
        {
            // The header itself was handled in the previous round, so this stops before the first
            // note is parsed.
            if (!ReadHitObjects && section == "[hitobjects]")
                return;
            string line = written.Replace("\r", "", StringComparison.Ordinal);
            if (string.IsNullOrWhiteSpace(line) || line.TrimStart().StartsWith("//", StringComparison.Ordinal))
                continue;
            try
            {
                ReadLine(line);
            }
            catch (FormatException wrong)
            {
                // Adds the place to the message. The index counts from 0 and editors count from 1,
                // hence the addition.
                throw new FormatException($"{path}, line {number + 1}: {wrong.Message}", wrong);
            }
        }
    }

    private void ReadLine(string line)
    {
        if (line.StartsWith('['))
        {
            // Lower case lets "[TimingPoints]" match the case "[timingpoints]" below, however the
            // file writes it.
            section = line.Trim().ToLowerInvariant();
            return;
        }

        // The format line has no header above it, so it opens a section of its own and then falls
        // through to ReadValue.
        if (line.StartsWith("osu file", StringComparison.Ordinal))
            section = "osu";
        switch (section)
        {
            case "osu" or "[general]" or "[metadata]" or "[difficulty]":
                ReadValue(line);
                break;
            case "[events]":
                ReadEvent(line.Trim().Split(','));
                break;
            case "[timingpoints]":
                target.TimingPoints.Add(ReadTimingPoint(line.Split(',')));
                break;
            case "[hitobjects]":
                HitObjectReader.Read(line.Split(','), target);
                break;
            // Sections without a case, such as "[colours]", are skipped line by line until the
            // next header.
            default:
                break;
        }
    }

    private void ReadValue(string line)
    {
        // Has to come before the split, because the format line has no colon and would raise the
        // exception below.
        if (line.StartsWith("osu file", StringComparison.OrdinalIgnoreCase))
        {
            // "osu file format v14" gives "14". Without a match the group is empty, and so is the
            // version.
            target.FormatVersion = FormatLine().Match(line).Groups[1].Value;
            return;
        }

        // Only the first colon counts, since titles may contain others.
        if (line.Split(':', 2) is not [var key, var value])
            throw new FormatException($"'{line}' has no colon");
        value = value.Trim();
        switch (key.Trim().ToLowerInvariant())
        {
            case "audiofilename": target.AudioFileName = value; break;
            case "audioleadin": target.AudioLeadIn = BeatmapValues.Int(value); break;
            case "mode": target.Mode = BeatmapValues.Int(value); break;
            case "title": target.Title = value; break;
            case "artist": target.Artist = value; break;
            case "creator": target.Creator = value; break;
            case "version": target.Version = value; break;
            case "source": target.Source = value; break;
            case "tags": target.Tags = [.. value.Split(' ')]; break;
            case "hpdrainrate": target.HPDrainRate = BeatmapValues.Float(value); break;
            case "circlesize": target.CircleSize = BeatmapValues.Float(value); break;
            case "overalldifficulty": target.OverallDifficulty = BeatmapValues.Float(value); break;
            case "approachrate": target.ApproachRate = BeatmapValues.Float(value); break;
            case "slidermultiplier": target.SliderMultiplier = BeatmapValues.Float(value); break;
            case "slidertickrate": target.SliderTickRate = BeatmapValues.Float(value); break;
            default: break;
        }
    }

    private void ReadEvent(string[] parts)
    {
        // The branches below read up to the third value, so shorter events are skipped.
        if (parts.Length < 3)
            return;
        string file = parts[2].Replace("\"", "", StringComparison.Ordinal);
        // An event of type 0 with any other extension matches no branch and is ignored.
        if (parts[0] == "0" && Path.GetExtension(file).ToLowerInvariant() is ".jpg" or ".png")
            target.Background = file;
        else if (parts[0] == "Video")
            (target.Video, target.VideoStartUp) = (file, BeatmapValues.Int(parts[1]));
        else if (parts[0] == "2")
            target.Breaks.Add(new(BeatmapValues.Int(parts[1]), BeatmapValues.Int(parts[2])));
    }

    private static TimingPoint ReadTimingPoint(string[] parts)
    {
        // Two values are the short form with only time and beat length. The long form needs at
        // least six, because the values up to index 5 are read without further checks.
        if (parts.Length is not (2 or >= 6))
            throw new FormatException($"a timing point has {parts.Length} values");
        // The time loses its decimals, so "1234.7" becomes 1234. A beat length of 1e9 or more
        // counts as 0, or as 1 if it is written with "1E+".
        var point = new TimingPoint { Offset = BeatmapValues.Int(parts[0]), BeatLength = BeatmapValues.Coordinate(parts[1]) };
        if (parts.Length == 2)
            return point;

        point.Meter = BeatmapValues.Int(parts[2]);
        point.SampleSet = BeatmapValues.Int(parts[3]);
        point.SampleIndex = BeatmapValues.Int(parts[4]);
        point.Volume = BeatmapValues.Int(parts[5]);
        // Without a seventh value the sign decides: a beat length of 500 sets a tempo, while -50
        // only changes the speed relative to it.
        point.Uninherited = parts.Length > 6 ? BeatmapValues.Flag(parts[6]) : point.BeatLength > 0;
        point.Kiai = parts.Length > 7 && BeatmapValues.Flag(parts[7]);
        return point;
    }

    [GeneratedRegex(@"osu file format v(\d+)", RegexOptions.IgnoreCase)]
    private static partial Regex FormatLine();
}
