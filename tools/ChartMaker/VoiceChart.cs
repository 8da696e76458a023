using System.Text.Json.Nodes;

namespace ChartMaker;

/// <summary>Chart of everything that is sung, for characters that sing with voices of their own. Nobody has to hit these notes, so none is left out.</summary>
internal static class VoiceChart
{
    public static JsonObject Make(SungSong song) => new()
    {
        ["bpm"] = Math.Round(song.Tempos[0].Bpm),
        ["num_note"] = song.Notes.Count,
        ["track_1"] = new JsonArray(new JsonObject
        {
            ["notes"] = new JsonArray(new JsonArray([.. song.Notes.Select(static note => new JsonObject
            {
                ["start_time"] = note.Time, ["length"] = note.Length, ["midi"] = note.Pitch, ["mustHitSection"] = note.IsPlayer,
            })])),
        }),
    };
}
