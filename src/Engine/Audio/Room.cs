namespace Engine;

/// <summary>Adds the echoes of a room to a voice: eight for each side that ring on, and four short ones that blur them.</summary>
internal sealed class Room
{
    private const float Level = 0.35f;
    private const float Ringing = 0.75f;
    private const float Damping = 0.35f;   // high tones fade first
    private const float Quiet = 1e-5f;   // under half a step of 16 bits
    private const int RingFrames = 2 * Mixer.Rate;

    private readonly Side left = new(0), right = new(31);
    private int framesLeft;   // until no echo is left; then the room costs no time

    /// <summary>Adds a sound and its echoes to the output; both have left and right in turn.</summary>
    public void Mix(ReadOnlySpan<float> sound, Span<float> output)
    {
        foreach (float sample in sound)
            if (Math.Abs(sample) > Quiet)
            {
                framesLeft = RingFrames;
                break;
            }

        if (framesLeft <= 0)
            return;
        framesLeft -= sound.Length / 2;
        for (int i = 0; i < sound.Length; i += 2)
        {
            float both = (sound[i] + sound[i + 1]) * 0.03f;
            both = float.IsFinite(both) ? both : 0;   // else it would ring for ever
            output[i] += sound[i] + Level * left.Next(both);
            output[i + 1] += sound[i + 1] + Level * right.Next(both);
        }
    }

    private sealed class Side(int longer)
    {
        private readonly Echo[] rings = Make(longer, 1214, 1293, 1390, 1476, 1548, 1623, 1695, 1760);
        private readonly Echo[] blurs = Make(longer, 605, 480, 371, 245);
        private float deep, soft;

        public float Next(float sound)
        {
            float echoes = 0;
            foreach (var ring in rings)
            {
                float heard = ring.Heard;
                echoes += heard;
                ring.Low += (heard - ring.Low) * (1 - Damping);
                ring.Take(sound + ring.Low * Ringing);
            }

            foreach (var blur in blurs)
            {
                float heard = blur.Heard;
                blur.Take(echoes + heard * 0.5f);
                echoes = heard - echoes;
            }

            // Keeps 220 to 8500 Hz, without rumble and hiss.
            deep += (echoes - deep) * 0.0284f;
            soft += (echoes - deep - soft) * 0.67f;
            return soft;
        }

        private static Echo[] Make(int longer, params ReadOnlySpan<int> frames)
        {
            var echoes = new Echo[frames.Length];
            for (int i = 0; i < frames.Length; i++)
                echoes[i] = new(frames[i] + longer);
            return echoes;
        }
    }

    private sealed class Echo(int frames)
    {
        private readonly float[] line = new float[frames];
        private int at;

        public float Low;

        public float Heard => line[at];

        public void Take(float sound)
        {
            line[at] = sound;
            at = at + 1 < line.Length ? at + 1 : 0;
        }
    }
}
