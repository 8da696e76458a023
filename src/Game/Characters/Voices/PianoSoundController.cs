using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>
/// Lets characters sing the notes of a chart: with a voice of their own, or on an instrument for each lane.
/// Length, loop and fade are left to the mixer, so notes keep time whatever the frames do.
/// </summary>
public sealed class PianoSoundController : SingletonComponent<PianoSoundController>
{
    private const int MostNotes = 24;
    private const int Octave = 12;
    private const int HighestStep = 6 * Octave;
    private const float ShortestNote = 0.01f;
    private const double Apart = 1.003;   // two singers with the same voice would melt into a single loud one
    private const float Legato = 0.03f;   // seconds in which a note gives way to the next

    /// <summary>Stands in where nothing better is there.</summary>
    public Sound? Instrument1;

    /// <summary>One for each lane.</summary>
    public List<Sound?> customInstruments = [];

    public List<int> defaultInstOffsets = [60, 62, 64, 66];

    /// <summary>The note that the instrument of each lane sounds.</summary>
    public List<int> InstOffsets = [48, 50, 52, 54];

    /// <summary>Seconds in which every note fades out, and the length of those that have none.</summary>
    public float minLength = 0.2f;

    /// <summary>Voices have the echoes of the room that songs are recorded in.</summary>
    public bool isInRoom = true;

    private VoicePool notes;
    private float singing = 1;
    private float speed = 1;

    /// <summary>Silences what sounds, and starts afresh.</summary>
    public void Init()
    {
        notes?.Stop();
        notes = new(Sounds.Mixer, MostNotes);
        singing = 1;
    }

    /// <summary>How loud characters sing from now on, also in the middle of a note.</summary>
    public void ChangeSingingVolume(float volume)
    {
        singing = volume;
        notes.SetVolume(singing * AudioManager2.Instance.OverallVolume);
    }

    /// <param name="offsets">The notes of the four instruments; the usual ones if there aren't four.</param>
    public void SetInstOffsets(List<int> offsets) => InstOffsets = [.. offsets.Count == 4 ? offsets : defaultInstOffsets];

    /// <param name="data">Its pitch and length count.</param>
    /// <param name="character">Sings it, if it has a voice.</param>
    /// <param name="lane">From 0 to 3: which instrument plays it otherwise.</param>
    /// <param name="atTick">Of the mixer, for notes that are known ahead; see <see cref="Voice.TickAt"/>.</param>
    public void PlaySound(BoxBaseData data, Character? character, int lane, long atTick = 0)
    {
        if (character.Alive() is { } singer && singer.IsVoiceEnabled())
            PlaySoundFont(data, singer, atTick);
        else if (lane < customInstruments.Count && customInstruments[lane]?.Clip is { } clip)
            Play(clip, 1, PitchOf(data.midi - InstOffsets[lane]), data.length, atTick);
    }

    public void PlaySoundFont(BoxBaseData data, Character character, long atTick = 0)
    {
        if (character.SoundFontData is { } font)
            Sing(data, font, character.soundFontSampleRate, atTick);
    }

    public void StopSound() => notes.Stop();

    /// <param name="data">Pitch and length.</param>
    /// <param name="font">The voice.</param>
    /// <param name="sampleRate">In which the places of the voice's regions are counted.</param>
    /// <param name="atTick">When.</param>
    internal void Sing(BoxBaseData data, SoundFontData font, int sampleRate, long atTick = 0)
    {
        int key = data.midi + font.offsetKey;
        if (font.FindItem(key) is not { } region || font.SfzClip.Clip is not { } clip)
            return;

        double frames = (double)clip.Rate / sampleRate;
        int FrameOf(int sample) => (int)Math.Clamp(sample * frames, 0, clip.Frames);
        int start = FrameOf(region.offset), end = region.end > region.offset ? FrameOf(region.end) : clip.Frames;
        int loopStart = FrameOf(region.loop_start), loopEnd = region.loop_end < 1 ? end : Math.Min(FrameOf(region.loop_end), end);

        float length = data.length > ShortestNote ? data.length : minLength;
        using (Sounds.Mixer.Hold())
        {
            float fade = Math.Max(Math.Min(data.rest, minLength), Legato);
            double pitch = PitchOf(Fold(key - region.GetPitchKey)) * (data.isOpVoice ? Apart : 1);
            var voice = Play(clip, singing, pitch, length, atTick, (double)start / clip.Rate, fade);
            (voice.End, voice.IsInRoom) = (end, isInRoom);
            if (loopStart >= start && loopStart < loopEnd)   // a loop that makes no sense is left out: the region plays once
                voice.Loop(loopStart, loopEnd);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Instrument1 ??= Resources.Load<Sound>("Sounds/instrument");
        Init();
    }

    protected override void OnUpdate()
    {
        if (Time.Scale == 0)
        {
            notes.Stop();   // nobody sings through a pause
            return;
        }

        // A song that plays faster is higher too. Its singers stay in tune.
        if (Time.Scale != speed)
            notes.ChangeSpeed(Time.Scale / speed);
        speed = Time.Scale;
    }

    /// <summary>Brings a distance from the recorded note within an octave, so that no voice growls or squeaks.</summary>
    private static int Fold(int semitones) => Math.Sign(semitones) * ((Math.Abs(semitones) - 1) % Octave + 1);

    private static double PitchOf(int semitones) => Math.Pow(2, (double)Math.Clamp(semitones, -HighestStep, HighestStep) / Octave);

    private Voice Play(Clip clip, float volume, double pitch, float seconds, long atTick, double from = 0, float? fade = null)
    {
        using (Sounds.Mixer.Hold())
        {
            var voice = notes.Play(clip, volume * AudioManager2.Instance.OverallVolume, pitch * speed, from, atTick);
            voice.Release(fade ?? minLength, Math.Max(atTick, Sounds.Mixer.Tick) + (long)(seconds / speed * Mixer.Rate));
            return voice;
        }
    }
}
