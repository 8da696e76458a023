namespace Engine;

/// <summary>Schroeder reverb for voices: for each side, eight comb filters in parallel and four all-pass filters in series.</summary>
internal sealed class Reverb
{
    private const float WetLevel = 0.35f;
    private const float Feedback = 0.75f;
    private const float Damping = 0.35f;   // high frequencies fade first
    private const float Silence = 1e-5f;   // under half a step of 16 bits
    private const int TailFrames = 2 * Mixer.Rate;

    private readonly Side left = new(0), right = new(31);
    private int framesLeft;   // until the tail has faded; then the reverb costs no time

    /// <summary>Adds a sound and its reverb to the output; both are interleaved stereo.</summary>
    public void Mix(ReadOnlySpan<float> sound, Span<float> output)
    {
        foreach (float sample in sound)
            if (Math.Abs(sample) > Silence)
            {
                framesLeft = TailFrames;
                break;
            }

        if (framesLeft <= 0)
            return;
        framesLeft -= sound.Length / 2;
        for (int i = 0; i < sound.Length; i += 2)
        {
            float mono = (sound[i] + sound[i + 1]) * 0.03f;
            mono = float.IsFinite(mono) ? mono : 0;   // else it would stay in the feedback for ever
            output[i] += sound[i] + WetLevel * left.Next(mono);
            output[i + 1] += sound[i + 1] + WetLevel * right.Next(mono);
        }
    }

    /// <param name="spread">Frames by which its delays are longer, so that both sides sound different.</param>
    private sealed class Side(int spread)
    {
        private readonly DelayLine[] combs = Delays(spread, 1214, 1293, 1390, 1476, 1548, 1623, 1695, 1760);
        private readonly DelayLine[] allPasses = Delays(spread, 605, 480, 371, 245);
        private float low, band;

        public float Next(float input)
        {
            float wet = 0;
            foreach (var comb in combs)
            {
                float delayed = comb.Output;
                wet += delayed;
                comb.LowPassed += (delayed - comb.LowPassed) * (1 - Damping);
                comb.Write(input + comb.LowPassed * Feedback);
            }

            foreach (var allPass in allPasses)
            {
                float delayed = allPass.Output;
                allPass.Write(wet + delayed * 0.5f);
                wet = delayed - wet;
            }

            // Band-pass from 220 to 8500 Hz, against rumble and hiss.
            low += (wet - low) * 0.0284f;
            band += (wet - low - band) * 0.67f;
            return band;
        }

        private static DelayLine[] Delays(int spread, params ReadOnlySpan<int> frames)
        {
            var delays = new DelayLine[frames.Length];
            for (int i = 0; i < frames.Length; i++)
                delays[i] = new(frames[i] + spread);
            return delays;
        }
    }

    private sealed class DelayLine(int frames)
    {
        private readonly float[] buffer = new float[frames];
        private int index;

        /// <summary>State of the low-pass filter in the feedback of a comb filter.</summary>
        public float LowPassed;

        public float Output => buffer[index];

        public void Write(float sample)
        {
            buffer[index] = sample;
            index = index + 1 < buffer.Length ? index + 1 : 0;
        }
    }
}
