namespace LanternBeat.Chart;

/// <summary>Assigns the notes of a voice chart to the characters that sing the song's notes near them.</summary>
internal static class VoiceAssignment
{
    /// <param name="voices">Notes of the voice chart, sorted by start time.</param>
    /// <param name="notes">Notes of the song, sorted by start time.</param>
    /// <param name="before">How many seconds before a note a voice may start to belong to it.</param>
    /// <param name="after">How many seconds after a note a voice may start to belong to it.</param>
    /// <param name="isSwapped">Whether the user plays the opponent.</param>
    public static void Assign(List<BoxBaseData> voices, List<BoxBaseData> notes, float before, float after, bool isSwapped)
    {
        int from = 0, player = 0, opponent = 0;   // voices before these indices are already assigned
        foreach (var note in notes)
        {
            while (from < voices.Count && voices[from].start_time <= note.start_time - before)
                from++;
            bool isPlayer = note.mustHitSection != isSwapped;
            if (from < voices.Count && voices[from].start_time < note.start_time + after)
                (note.isPlayerVoice, note.isOpVoice) = (isPlayer, !isPlayer);
            ref int next = ref isPlayer ? ref player : ref opponent;
            for (next = Math.Max(next, from); next < voices.Count && voices[next].start_time < note.start_time + after; next++)
            {
                voices[next].isPlayerVoice |= isPlayer;
                voices[next].isOpVoice |= !isPlayer;
                voices[next].isMapped = true;
            }
        }

        // Voices that are near no note belong to whoever sang the voice before.
        var (playerSings, opponentSings) = (true, false);
        foreach (var voice in voices)
        {
            if (!voice.isPlayerVoice && !voice.isOpVoice)
                (voice.isPlayerVoice, voice.isOpVoice) = (playerSings, opponentSings);
            (playerSings, opponentSings) = (voice.isPlayerVoice, voice.isOpVoice);
        }
    }

    /// <summary>Gives notes that both would sing to the one whose part they are in. Does nothing if the voice chart has only one part.</summary>
    public static void KeepParts(List<BoxBaseData> voices, bool isSwapped)
    {
        if (voices.TrueForAll(static v => v.mustHitSection) || !voices.Exists(static v => v.mustHitSection))
            return;
        foreach (var voice in voices)
            if (voice.isPlayerVoice && voice.isOpVoice)
                (voice.isPlayerVoice, voice.isOpVoice) = (voice.mustHitSection != isSwapped, voice.mustHitSection == isSwapped);
    }

    public static void FindRests(List<BoxBaseData> voices)
    {
        var (player, opponent) = (float.PositiveInfinity, float.PositiveInfinity);   // start of each singer's next voice
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            var voice = voices[i];
            float next = Math.Min(voice.isPlayerVoice ? player : float.PositiveInfinity, voice.isOpVoice ? opponent : float.PositiveInfinity);
            voice.rest = next - voice.end_time;
            player = voice.isPlayerVoice ? voice.start_time : player;
            opponent = voice.isOpVoice ? voice.start_time : opponent;
        }
    }
}
