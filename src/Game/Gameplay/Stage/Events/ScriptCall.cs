/*
 * Recognises a script call by the words in its line and maps it to the tag, name and values of an
 * event. ConvertStatement passes each line to Read, which gets the arguments from
 * GetCallArguments. The checks run from top to bottom and the first that applies decides, so
 * special words must stay above general ones.
 */
namespace LanternBeat.Gameplay;

/// <summary>Call in an event script, converted to the event that a stage listens for.</summary>
/// <param name="Tag">Its arguments keep their spaces, so that it looks as in the script.</param>
internal sealed record ScriptCall(string Tag, string Name, string First = "", string Second = "", string Third = "")
{
    /// <summary>Returns null if the statement isn't a call or lacks arguments.</summary>
    public static ScriptCall? Read(string statement)
    {
        var given = ScriptEventConverter.GetCallArguments(statement);
        // Missing arguments read as empty text, so an optional last value needs no check.
        string At(int index) => index < given.Count ? given[index] : "";
        bool Has(string word) => statement.Contains(word, StringComparison.Ordinal);
        string whole = statement.Trim();

        if (Has("setTextString"))
            return given.Count < 2 ? null : new($"makeLuaText-{At(0)}-{At(1)}", "Lyric", At(0), At(1));
        if (Has("makeLuaText"))
            return given.Count < 2 ? null : new($"makeLuaText-{At(1)}", "Lyric", At(0) is "set" or "sung" ? At(0) : "", At(1), At(2));
        if (Has("cameraShake"))
            return given.Count < 3 ? null : new($"Screen Shake-{At(1)}-{At(2)}", "Screen Shake", At(1), At(2));
        // Must come before the doTween check, because that word is part of this one. Zooms of
        // anything but camGame fall through to it.
        if (Has("doTweenZoom") && given.Count >= 4 && At(1).Trim() == "camGame")
            return new($"doTweenZoom-{At(1)}-{At(2)}", "Set Cam Zoom", At(2), At(3));
        if (Has("doTween"))
            return given.Count < 4 ? null : new(whole, NameOf(whole), At(1), At(2), At(3));
        if (Has("triggerEvent"))
            return ReadTrigger(whole, given, At);
        return Has("(") && Has(")") ? new(whole, NameOf(whole), At(0), At(1), At(2)) : null;
    }

    private static ScriptCall? ReadTrigger(string whole, List<string> given, Func<int, string> at) => at(0) switch
    {
        _ when given.Count == 0 => null,
        "Lyric" or "lyric" => given.Count < 3 ? null : new($"makeLuaText-{at(1)}-{at(2)}", "Lyric", at(1), at(2), at(3)),
        "Change Character" or "Play Animation" => given.Count < 3 ? null : new($"{at(0)}-{at(1)}-{at(2)}", at(0), AfterBlank(at(1)), AfterBlank(at(2))),
        var name => new(whole, name, at(1), at(2), at(3)),
    };

    private static string NameOf(string call) => call.Split('(')[0];

    /// <summary>
    /// Drops everything up to the first blank: " bf" becomes "bf". Without a blank, IndexOf gives
    /// -1, so the text is kept from 0.
    /// </summary>
    private static string AfterBlank(string argument) => argument[(argument.IndexOf(' ', StringComparison.Ordinal) + 1)..];
}
