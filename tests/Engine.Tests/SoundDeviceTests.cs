using SDL;
using Xunit;

namespace Engine.Tests;

public sealed class SoundDeviceTests : IDisposable
{
    private readonly Mixer mixer = new();
    private readonly SoundDevice device;

    public SoundDeviceTests()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        device = new(mixer, 256);
    }

    /// <summary>Headphones are pulled out in the middle of a song, and plugged in again.</summary>
    [Fact]
    public unsafe void ASongGoesOnWithoutItsDevice()
    {
        Assert.False(device.HasChanged());

        SDL3.SDL_PauseAudioStreamDevice(device.Stream);
        Assert.True(Becomes(device.HasChanged));
        Assert.True(device.IsLost);
        long tick = mixer.Tick;
        Assert.True(Becomes(() => mixer.Tick > tick + 1000));
        Assert.False(device.HasChanged());

        SDL3.SDL_ResumeAudioStreamDevice(device.Stream);
        Assert.True(Becomes(() => !device.IsLost));
    }

    public void Dispose() => device.Dispose();

    private static bool Becomes(Func<bool> condition) => SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(20));
}
