/*
 * Turns the text of an event script into timed events by searching it for patterns. Convert
 * rewrites step tests to beats, then collects the calls below step conditions, below beat
 * conditions and in onSongStart, in that order. ConvertBlocks gathers the moments of a condition
 * and hands them with each following line to ConvertStatement, which lets ScriptCall read the call
 * and creates one event per moment. Each event asks DataEventHandler.ins for its time, so that has
 * to be set before.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace LanternBeat.Gameplay;

/// <summary>Converts the calls in an event script to timed events. The script itself is never run.</summary>
public static partial class ScriptEventConverter
{
    private const string SongStart = "function onSongStart()";

    // No song has more steps. A longer range is a mistake, or an attempt to make the game hang.
    private const int LongestRange = 100_000;
    private const int MaxEvents = 100_000;

    /// <summary>Returns all events of a script.</summary>
    public static List<NoteEventData> Convert(string text)
    {
        string inBeats = RewriteStepsToBeats(text);
        return [.. ConvertStepBlocks(inBeats), .. ConvertBeatBlocks(inBeats), .. ConvertSongStart(inBeats)];
    }

    public static string RewriteStepsToBeats(string text)
    {
        // The division rounds down: curStep == 66 becomes curBeat == 16. Comparisons with < or >
        // aren't matched and stay in steps, which is why Convert still looks for step blocks.
        text = StepTest().Replace(text, match => $"curBeat == {ToBeats(match)}");
        return StepRemainder().Replace(text, match => $"curBeat % {ToBeats(match)}");
    }

    /// <summary>Reduces spaces between words to one. Line breaks stay.</summary>
    public static string CollapseBlanks(string text) => Blanks().Replace(text.Trim(), " ");

    public static List<NoteEventData> ConvertStepBlocks(string text) => ConvertBlocks(text, byBeat: false);

    public static List<NoteEventData> ConvertBeatBlocks(string text) => ConvertBlocks(text, byBeat: true);

    /// <summary>Returns the calls below conditions on the step or the beat.</summary>
    public static List<NoteEventData> ConvertBlocks(string text, bool byBeat)
    {
        var events = new List<NoteEventData>();
        string script = CollapseBlanks(text), key = byBeat ? "if curBeat" : "if curStep";
        // The script's length closes the last block, so a block lasts from one condition to the
        // next or to the end. An "elseif" starts one too, since the pattern matches inside it.
        int[] starts = [.. Condition().Matches(script).Select(static match => match.Index), script.Length];
        for (int i = 0; i + 1 < starts.Length; i++)
        {
            string block = script[starts[i]..starts[i + 1]];
            if (!block.StartsWith(key, StringComparison.Ordinal))
                continue;
            var marks = new List<int>();
            foreach (string line in block.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            {
                bool isCondition = line.Contains(key, StringComparison.Ordinal);
                bool hasRemainder = line.Contains('%', StringComparison.Ordinal);
                bool isRange = line.Contains("and", StringComparison.Ordinal) && line.Contains('>', StringComparison.Ordinal)
                    && line.Contains('<', StringComparison.Ordinal);
                // Only the first line of a block can be a condition. A test with == gives single
                // moments and a range gives all in it. A condition with just a remainder gives
                // none, so the calls below it yield no events.
                if (isCondition && !hasRemainder && line.Contains("==", StringComparison.Ordinal))
                    AddMissing(marks, ReadMoments(line));
                else if (isCondition && isRange)
                    AddMissing(marks, ReadRange(line));
                else if (!isCondition || !hasRemainder)
                    events.AddRange(ConvertStatement(line, byBeat ? null : marks, byBeat ? marks : null));
                // Checked after every line, because each call is multiplied by the marks: below a
                // range of 3000 steps, the 34th call passes the limit.
                if (events.Count > MaxEvents || marks.Count > MaxEvents)
                    throw new InvalidOperationException($"it has more than {MaxEvents} events");
            }
        }

        return events;
    }

    /// <summary>Returns the calls that the script makes when the song starts.</summary>
    public static List<NoteEventData> ConvertSongStart(string text)
    {
        int start = text.IndexOf(SongStart, StringComparison.Ordinal);
        int end = start < 0 ? -1 : text.IndexOf("end", start + SongStart.Length, StringComparison.Ordinal);
        // Skips the heading and puts the calls on step 0. They are read up to the first "end"
        // after it.
        return end < 0 ? [] : [.. text[start..end].Split('\n').Skip(1).SelectMany(line => ConvertStatement(line, [0], null))];
    }

    /// <summary>Returns the arguments between the first brackets, without quotes.</summary>
    public static List<string> GetCallArguments(string statement)
    {
        int open = statement.IndexOf('(', StringComparison.Ordinal), close = statement.IndexOf(')', StringComparison.Ordinal);
        // Empty brackets still give one empty argument, so the count is zero only without a proper
        // pair of brackets.
        if (open < 0 || close < open)
            return [];
        string arguments = statement[(open + 1)..close].Replace("\"", "", StringComparison.Ordinal).Replace("'", "", StringComparison.Ordinal);
        return [.. arguments.Split(',')];
    }

    /// <summary>Returns an event for each step and each beat, or none if the statement isn't a call that can be converted.</summary>
    public static List<NoteEventData> ConvertStatement(string statement, List<int>? steps, List<int>? beats)
    {
        if (ScriptCall.Read(statement) is not { } call)
            return [];
        // The unused one of step and beat is -1, so the time is looked up by the other.
        NoteEventData At(int step, int beat) => new(-1, call.Tag, call.Name, call.First, call.Second, call.Third, mustHitSection: true, step, beat);
        return [.. (steps ?? []).Select(step => At(step, -1)), .. (beats ?? []).Select(beat => At(-1, beat))];
    }

    private static int ToBeats(Match match) => TryRead(match.Groups[1].Value, out int steps) ? steps / 4 : 0;

    private static bool TryRead(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);

    /// <summary>
    /// Except also drops repeats among the new moments: steps 64 and 66 both become beat 16, which
    /// is marked once.
    /// </summary>
    private static void AddMissing(List<int> marks, IEnumerable<int> moments) => marks.AddRange(moments.Except(marks).ToList());

    private static string[] ConditionTerms(string line, string separator)
    {
        // Without "then" on the same line, end is -1 and no term is read.
        int start = line.IndexOf("if", StringComparison.Ordinal) + 2, end = line.IndexOf("then", StringComparison.Ordinal);
        return end < start ? [] : line[start..end].Replace(" ", "", StringComparison.Ordinal).Split(separator);
    }

    private static IEnumerable<int> ReadMoments(string line)
    {
        foreach (string term in ConditionTerms(line, "or"))
            if (term.Split("==") is [_, var moment, ..] && TryRead(moment, out int number))
                yield return number;
    }

    private static IEnumerable<int> ReadRange(string line)
    {
        string above = line.Contains(">=", StringComparison.Ordinal) ? ">=" : ">", below = line.Contains("<=", StringComparison.Ordinal) ? "<=" : "<";
        int low = 0, high = 0;
        foreach (string term in ConditionTerms(line, "and"))
        {
            // A bound that isn't a plain number voids the whole range, whereas ReadMoments skips
            // just the term.
            if ((term.Split(above) is [_, var from, ..] && !TryRead(from, out low)) || (term.Split(below) is [_, var to, ..] && !TryRead(to, out high)))
                return [];
        }

        // Makes both bounds inclusive: curStep >= 10 and curStep < 20 gives 10 to 19, which is ten
        // steps.
        low += above == ">" ? 1 : 0;
        high -= below == "<" ? 1 : 0;
        return high < low || high - low > LongestRange ? [] : Enumerable.Range(low, high - low + 1);
    }

    [GeneratedRegex("if cur(Beat|Step)")]
    private static partial Regex Condition();

    [GeneratedRegex(@"curStep\s*==\s*(\d+)")]
    private static partial Regex StepTest();

    [GeneratedRegex(@"curStep\s*%\s*(\d+)")]
    private static partial Regex StepRemainder();

    [GeneratedRegex(@"[^\S\r\n]+")]
    private static partial Regex Blanks();
}
