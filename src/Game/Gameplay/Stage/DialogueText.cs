/*
 * Turns the text of a conversation into DialogueLine records. Read takes a text starting with a
 * brace as JSON, and splits anything else at line breaks and colons. Malformed JSON is logged and
 * gives an empty list.
 */
using System.Text.Json;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Reads conversations, written as lines of <c>:speaker:expression:text</c>, or as JSON.</summary>
public static class DialogueText
{
    private static readonly JsonSerializerOptions Format = new() { PropertyNameCaseInsensitive = true, AllowTrailingCommas = true };

    /// <param name="hasExpression">Whether the lines name expressions. Either all of them do, or none.</param>
    public static List<DialogueLine> Read(string text, out bool hasExpression)
    {
        if (text.StartsWith('{'))
        {
            hasExpression = true;
            return ReadJson(text);
        }

        // Empty entries are removed first, so line[0] exists. Lines without a separating colon are
        // dropped.
        var lines = text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => (line[0] == ':' ? line[1..] : line).Split(':')).Where(static fields => fields.Length > 1).ToList();
        // A single line with just two fields makes all lines count as unnamed: "bf:happy:Hi" then
        // has the text "happy:Hi". Otherwise "bf:happy:Hi: you" keeps its later colon and gives
        // "Hi: you".
        bool named = hasExpression = lines.Count > 0 && lines.TrueForAll(static fields => fields.Length > 2);
        return lines.ConvertAll(fields => named
            ? new DialogueLine(fields[0], fields[1], string.Join(':', fields[2..]))
            : new(fields[0], "", string.Join(':', fields[1..])));
    }

    private static List<DialogueLine> ReadJson(string text)
    {
        try
        {
            var lines = JsonSerializer.Deserialize<Conversation>(text, Format)?.Dialogue ?? [];
            // OfType skips null entries, and missing fields become empty strings.
            return [.. lines.OfType<Line>().Select(static l => new DialogueLine(l.Portrait ?? "", l.Expression ?? "", l.Text ?? "", l.BoxState ?? "", l.Sound ?? ""))];
        }
        catch (JsonException wrong)
        {
            Log.Error($"A conversation can't be read: {wrong.Message}");   // the song must still begin after it
            return [];
        }
    }

    private sealed record Conversation(List<Line?>? Dialogue);

    private sealed record Line(string? Portrait, string? Expression, string? Text, string? BoxState, string? Sound);
}
