namespace LanternBeat.Chart;

/// <summary>Gives the notes of a voice chart to the singers of the song's notes near them.</summary>
internal static class VoiceAssignment
{
    /// <param name="voices">By start time.</param>
    /// <param name="notes">Of the song, by start time.</param>
    /// <param name="before">Seconds before a note in which a voice belongs to it.</param>
    /// <param name="after">Seconds after it.</param>
    /// <param name="isSwapped">The user plays the opponent.</param>
    public static void Assign(List<BoxBaseData> voices, List<BoxBaseData> notes, float before, float after, bool isSwapped)
    {
        int from = 0, player = 0, opponent = 0;   // each has the voices before these already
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

        // Who sings alone goes on with the voices of the note before.
        var (playerSings, opponentSings) = (true, false);
        foreach (var voice in voices)
        {
            if (!voice.isPlayerVoice && !voice.isOpVoice)
                (voice.isPlayerVoice, voice.isOpVoice) = (playerSings, opponentSings);
            (playerSings, opponentSings) = (voice.isPlayerVoice, voice.isOpVoice);
        }
    }

    /// <summary>Leaves notes that both would sing to the one whose part they are in, if the voices have two parts.</summary>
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
        var (player, opponent) = (float.PositiveInfinity, float.PositiveInfinity);   // when each sings again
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
