using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Plays keys and touches from a text, so that a game can be tried without a player. Each line has seconds, a key or a position,
/// and an action: <c>12.25 D down</c>, <c>3 540,960 tap</c>, <c>3.2 540,700 move</c>, <c>3.3 540,700 up 2</c>.
/// Positions are pixels of the layout from its upper left. A number at the end is the finger; 0 is the mouse.
/// </summary>
public sealed class InputScript
{
    private const double TapSeconds = 0.05;

    private readonly List<ScriptedInput> inputs = [];
    private readonly bool isOnSong;
    private int next;

    /// <param name="text">One action a line. Everything after a # is ignored.</param>
    /// <param name="onSong">Whether seconds count in the song that is playing instead of from the start of the run.</param>
    public InputScript(string text, bool onSong)
    {
        isOnSong = onSong;
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            string[] words = line.Split('#')[0].Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && !Add(words))
                throw new FormatException($"line {number}: '{line.Trim()}' is no seconds, key or place, and down, up, move or tap");
        }

        inputs.Sort(static (a, b) => a.Seconds.CompareTo(b.Seconds));
    }

    /// <summary>Plays all actions that are due. Must be called before every frame.</summary>
    /// <param name="seconds">Seconds since the start of the run.</param>
    public void Advance(double seconds)
    {
        var song = Sounds.Playing;
        double now = isOnSong ? song?.Time ?? double.NegativeInfinity : seconds;
        for (; next < inputs.Count && inputs[next].Seconds <= now; next++)
        {
            var input = inputs[next];
            // In a song, the input gets exactly the time that the line says, not that of the frame.
            double moment = isOnSong ? song!.MomentOf(input.Seconds) : Sounds.Now;
            if (input.Key != Key.None)
                Input.AddKey(new(input.Key), input.Phase == TouchPhase.Began, moment);
            else
                Input.Add(new Touch(input.Finger, input.Phase, new(input.Place.X - Screen.Layout.X / 2, Screen.Layout.Y / 2 - input.Place.Y), moment));
        }
    }

    private bool Add(string[] words)
    {
        int finger = 1;
        if (words.Length is < 3 or > 4 || !Number(words[0], out double seconds))
            return false;
        if (words.Length == 4 && !int.TryParse(words[3], CultureInfo.InvariantCulture, out finger))
            return false;
        string[] sides = words[1].Split(',');
        bool isPlace = sides.Length == 2;
        double x = 0, y = 0;
        var key = Key.None;
        if (isPlace ? !Number(sides[0], out x) || !Number(sides[1], out y) : !Enum.TryParse(words[1], ignoreCase: true, out key) || key == Key.None)
            return false;

        var input = new ScriptedInput(seconds, key, new((float)x, (float)y), finger, TouchPhase.Began);
        if (words[2] is "down" or "tap")
            inputs.Add(input);
        if (words[2] is "up" or "tap")
            inputs.Add(input with { Seconds = seconds + (words[2] == "tap" ? TapSeconds : 0), Phase = TouchPhase.Ended });
        if (words[2] == "move" && isPlace)
            inputs.Add(input with { Phase = TouchPhase.Moved });
        return words[2] is "down" or "up" or "tap" || words[2] == "move" && isPlace;
    }

    private static bool Number(string text, out double number) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    private sealed record ScriptedInput(double Seconds, Key Key, Vector2 Place, int Finger, TouchPhase Phase);
}
