using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>
/// Sings the notes of a chart with the voices of the characters, or plays them on an instrument for each lane.
/// The mixer handles length, loop and fade, so notes keep time even if frames are late.
/// </summary>
public sealed class PianoSoundController : SingletonComponent<PianoSoundController>
{
    private const int MaxNotes = 24;
    private const int Octave = 12;
    private const int HighestStep = 6 * Octave;
    private const float ShortestNote = 0.01f;
    private const double Apart = 1.003;   // pitch factor for the opponent, because two equal voices would sound like one loud voice
    private const float UsualLength = 0.2f;
    private const float Legato = 0.03f;   // shortest fade in seconds, for notes that follow each other without a rest

    /// <summary>Instrument for lanes that have none of their own.</summary>
    public Sound? Instrument1;

    /// <summary>Instrument of each lane.</summary>
    public List<Sound?> customInstruments = [];

    public List<int> defaultInstOffsets = [60, 62, 64, 66];

    /// <summary>For each lane, the note at which its instrument sounds as recorded.</summary>
    public List<int> InstOffsets = [48, 50, 52, 54];

    /// <summary>Longest fade of a note in seconds, and the length of notes that have none.</summary>
    public float minLength = UsualLength;

    /// <summary>Whether voices get the reverb that songs are recorded with.</summary>
    public bool isInRoom = true;

    private VoicePool notes;
    private float singing = 1;
    private float speed = 1;

    /// <summary>Stops all notes, and resets their volume and length.</summary>
    public void Init()
    {
        notes?.Stop();
        notes = new(Sounds.Mixer, MaxNotes);
        (singing, minLength) = (1, UsualLength);
    }

    /// <summary>Sets the volume of all singing, including notes that are already sounding.</summary>
    public void ChangeSingingVolume(float volume)
    {
        singing = volume;
        notes.SetVolume(singing * AudioManager2.Instance.OverallVolume);
    }

    /// <param name="offsets">Notes of the four instruments. The default ones are used if there aren't four.</param>
    public void SetInstOffsets(List<int> offsets) => InstOffsets = [.. offsets.Count == 4 ? offsets : defaultInstOffsets];

    /// <param name="character">Sings the note if it has a voice and may use it.</param>
    /// <param name="lane">Lane from 0 to 3, whose instrument plays the note otherwise.</param>
    /// <param name="atTick">Mixer tick at which the note begins, if it is known in advance; see <see cref="Voice.TickAt"/>. 0 starts it at once.</param>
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

    /// <param name="sampleRate">Sample rate in which the regions of the voice are measured.</param>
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
            (voice.End, voice.HasReverb) = (end, isInRoom);
            if (loopStart >= start && loopStart < loopEnd)   // an invalid loop is left out, so the region plays once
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
            notes.Stop();   // no singing during a pause
            return;
        }

        // A song that plays faster also sounds higher. The voices must follow to stay in tune.
        if (Time.Scale != speed)
            notes.ChangeSpeed(Time.Scale / speed);
        speed = Time.Scale;
    }

    /// <summary>Reduces the distance to the recorded note to one octave, because a voice sounds unnatural beyond that.</summary>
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
