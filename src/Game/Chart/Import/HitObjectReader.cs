/*
 * Turns one line of the notes section into a HitCircle, Slider or Spinner and appends it to the
 * beatmap file. Read picks the kind from the bits of the type, fills in what all kinds share and
 * widens the bounds of the positions; ReadSlider handles both curves and held notes. Timing points
 * must have been read already, since each slider keeps the one that applies at its start.
 */
using System.Numerics;

namespace LanternBeat.Chart.Import;

/// <summary>Reads the lines of a beatmap file that contain notes.</summary>
internal static class HitObjectReader
{
    /// <summary>
    /// Bits of the type, which can be combined: 5 is a circle that begins a new combo, and 6 a
    /// slider that does.
    /// </summary>
    private const int Circle = 1;
    private const int Curve = 2;
    private const int NewCombo = 4;
    private const int Spin = 8;
    private const int Hold = 128;

    // Files write lengths with more digits than are meant, so the rest is cut off.
    private const int LengthDigits = 6;

    public static void Read(string[] parts, BeatmapFile target)
    {
        if (parts.Length < 5)
            return;
        // ReadSlider falls back to the first timing point, so there has to be one.
        if (target.TimingPoints.Count == 0)
            throw new FormatException("notes come before any timing point");

        int type = BeatmapValues.Int(parts[3]), start = BeatmapValues.Int(parts[2]);
        // The first matching bit wins. A type with none of the four kinds, such as 4 alone, gives
        // null and the line is skipped.
        HitObject? read =
            (type & Circle) != 0 ? new HitCircle()
            : (type & Curve) != 0 ? ReadSlider(parts, target, start, isHold: false)
            : (type & Spin) != 0 ? new Spinner { EndTime = parts.Length > 5 ? BeatmapValues.Int(parts[5]) : 0 }
            : (type & Hold) != 0 ? ReadSlider(parts, target, start, isHold: true)
            : null;
        if (read is null)
            return;

        read.Position = new(BeatmapValues.Coordinate(parts[0]), BeatmapValues.Coordinate(parts[1]));
        read.StartTime = start;
        read.HitSound = BeatmapValues.Int(parts[4]);
        read.NewCombo = (type & NewCombo) != 0;
        target.MaxX = Math.Max(target.MaxX, read.Position.X);
        target.MaxY = Math.Max(target.MaxY, read.Position.Y);
        target.MinX = Math.Min(target.MinX, read.Position.X);
        target.MinY = Math.Min(target.MinY, read.Position.Y);
        target.HitObjects.Add(read);
    }

    private static Slider ReadSlider(string[] parts, BeatmapFile target, int start, bool isHold)
    {
        // Takes the last point at or before the start, or the first point for a slider that begins
        // earlier than all of them.
        var slider = new Slider { TimingPoint = target.TimingPoints.FindLast(point => point.Offset <= start) ?? target.TimingPoints[0] };
        if (parts.Length > 5)
        {
            string[] curve = parts[5].Split('|');
            slider.CurveType = isHold ? CurveType.LONGNOTE : Slider.ReadCurve(curve[0]);
            // A held note has its end time before the first colon, so "1500:0:0:0" ends at 1500.
            if (isHold)
                slider.EndTime = BeatmapValues.Int(parts[5].Split(':')[0]);
            foreach (string point in curve[1..])
                if (point.Split(':') is [var x, var y])
                    slider.CurvePoints.Add(new(new Vector2(BeatmapValues.Coordinate(x), BeatmapValues.Coordinate(y))));
        }

        if (parts.Length > 6)
            slider.Repeats = BeatmapValues.Int(parts[6]);
        // "123.456789" is cut to "123.45", as the point counts as one of the six characters.
        if (parts.Length > 7)
            slider.PixelLength = BeatmapValues.Coordinate(parts[7].Length > LengthDigits ? parts[7][..LengthDigits] : parts[7]);
        return slider;
    }
}
