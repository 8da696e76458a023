/*
 * Plays the calibration screen as a player would: strikes the space key at chosen moments of its
 * song and checks which delay is measured and saved. Open has to come first in each test, as it
 * creates the screen and waits for the song. Strike then moves the scene forward up to the moment
 * it is given. Saved delays and the chosen output are static, so the constructor closes the
 * preferences and Dispose resets the output.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Tools;

public sealed class CalibrationTests : IDisposable
{
    private readonly TestScene scene = new(Assets.Folder);
    private SettingMusicDelayController screen;

    public CalibrationTests() => Preferences.Close();

    public void Dispose() => Settings.CurrentAudioOutputDeviceSelected = "";

    /// <summary>Three of twelve taps may go wrong.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(40, false)]
    [InlineData(180, false)]
    [InlineData(400, false)]
    [InlineData(-30, false)]
    [InlineData(40, true)]
    [InlineData(400, true)]
    public void FindsHowLateThePlayerHears(int late, bool isWild)
    {
        Settings.CurrentAudioOutputDeviceSelected = "bluetooth";
        Open();
        scene.Tap(screen.ready.Find<Button>()!.Object);
        // A wild run puts taps 2, 6 and 10 off by another 0.55 seconds. A plain average would then
        // be wrong by 3 * 550 / 12 = 137.5 ms, far more than the 1 ms allowed below.
        for (int i = 0; i < 12; i++)
            Strike(screen.Notes[i].startTime + late / 1000f + (isWild && i % 4 == 2 ? 0.55f : 0));

        scene.Tap(screen.earlySave);

        Assert.Equal(late, Settings.GetTimeNoteDelay("bluetooth"), 1f);
        // The delay belongs to the chosen output alone.
        Assert.Equal(0, Settings.GetTimeNoteDelay(""));
    }

    [Fact]
    public void WhatIsSetByHandHoldsUntilTheAverageIsWanted()
    {
        Open();
        Assert.Equal(29, screen.Notes.Count);
        screen.StartChecking();
        Strike(screen.Notes[0].startTime + 0.03f);
        Strike(screen.Notes[1].startTime + 0.05f);
        Strike(screen.Notes[1].startTime + 0.2f);   // hits nothing: the next note is too far away
        // The average of 30 and 50. The third strike doesn't count.
        Assert.Equal("OffsetTime: 40ms", screen.offsetText.Written);

        // Moving the slider replaces the measured 40 until ApplyOffsetTimeToSlider brings it back.
        screen.offsetTimeSlider.Value = -13;
        screen.SaveOffsetTime();
        Assert.Equal(-13, Settings.GetTimeNoteDelay(""));
        screen.ApplyOffsetTimeToSlider();
        screen.SaveOffsetTime();
        Assert.Equal(40, Settings.GetTimeNoteDelay(""));

        screen.OnReplay();
        // Replaying clears the measurement, but the saved delay stays.
        Assert.Equal((GameState.PREPARING, 40, "OffsetTime: 0ms"), (screen.state, screen.offsetTime, screen.offsetText.Written));
        Assert.DoesNotContain(screen.Notes, static note => note.isTouched);

        screen.StartChecking();
        screen.OnClose();
        screen.SetActive(true);
        // Nothing is compared: the input just must not throw before the notes exist.
        screen.HandleTouchInput(0);   // the song is still being loaded again
    }

    [Fact]
    public void ADelayThatIsOnlySetByHandCanBeSavedWithoutTheSong()
    {
        Open();
        Assert.False(screen.earlySave.IsActive);
        screen.offsetTimeSlider.Value = 25;
        scene.Tap(screen.earlySave);
        Assert.Equal(25, Settings.GetTimeNoteDelay(""));
    }

    private void Open()
    {
        var canvas = scene.Add<Canvas>();
        screen = Resources.Load<SceneObject>("Tools/Calibration")!.Clone(canvas.Object).Need<SettingMusicDelayController>();
        scene.WaitFor(() => screen.isLoaded && !Sound.IsAnyPending);
    }

    /// <summary>Presses the space key at a moment of the song, whatever frame that falls into.</summary>
    private void Strike(float heard)
    {
        // Stops when the moment lies within the coming frame. With the song at 1.990 and a strike
        // at 2.000, the key is stamped 10 ms from now.
        while (screen.SongTime + 1 / 60f < heard)
            scene.Step();
        scene.Press(Key.Space, isDown: true, Time.SinceStart + heard - screen.SongTime);
        scene.Step();
        // Without the release the next strike would be no new press.
        scene.Press(Key.Space, isDown: false, Time.SinceStart);
        scene.Step();
    }
}
