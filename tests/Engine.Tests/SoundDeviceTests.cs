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

    /// <summary>While a busy machine silences the device for a second, players aren't told that it has changed.</summary>
    [Fact]
    public unsafe void AHitchIsNoOtherDevice()
    {
        SDL3.SDL_PauseAudioStreamDevice(device.Stream);
        Assert.True(Becomes(() => device.HasChanged() || device.IsLost));
        Assert.False(device.HasChanged());
        SDL3.SDL_ResumeAudioStreamDevice(device.Stream);
        Assert.True(Becomes(() => !device.IsLost));
        Assert.False(device.HasChanged());
    }

    /// <summary>The game was started before any headphones were plugged in.</summary>
    [Fact]
    public void AFirstDeviceIsHeardWithoutARestart()
    {
        device.Dispose();
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none"u8);
        using var late = new SoundDevice(mixer, 256);
        Assert.NotNull(late.Problem);
        Assert.False(late.HasChanged());
        Assert.True(Becomes(() => mixer.Tick > 1000));   // songs go on

        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        Assert.True(Becomes(late.HasChanged));
        Assert.True(Becomes(() => !late.IsLost));
        Assert.NotEqual("", late.Name);
    }

    public void Dispose() => device.Dispose();

    private static bool Becomes(Func<bool> condition) => SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(20));
}
