/*
 * Drives the panel on which a player sets the delay between sound and picture, and the dialog that
 * offers it. Open clones the panel into a canvas, activates it and lets it run briefly; tests then
 * move the note, tap, or press the panel's buttons. The note falls 350 units a second and the line
 * of an undelayed note is at height 0, so 70 units below it are 200 ms. Selected output and
 * current device are static and are put back after use.
 */
using System.Globalization;
using Engine;
using LanternBeat.Tools;
using Xunit;

namespace LanternBeat.Core;

public sealed class LatencyPanelTests : IDisposable
{
    private readonly TestScene scene = new(Assets.Folder);
    private SettingAdjustLatencyAudioController panel;

    public LatencyPanelTests() => Preferences.Close();

    /// <summary>
    /// The selected output is static; "bluetooth" would otherwise stay selected for the next test.
    /// </summary>
    public void Dispose() => Settings.CurrentAudioOutputDeviceSelected = "";

    [Theory]
    [InlineData(1500, 1000, 1000, 990)]
    [InlineData(-1000, -1000, -990, -1000)]
    [InlineData(40, 40, 50, 40)]
    public void TheDelayStaysWithinItsLimits(float stored, float shown, float more, float less)
    {
        // 1500 is limited to 1000 on opening. A step is 10, so one more stays at 1000 and one less
        // gives 990; at the lower end -1000 goes to -990 and back.
        Settings.SetTimeNoteDelay(stored, "");
        Open();
        Assert.Equal(shown, panel.offsetTime);

        panel.InCreaseOffsetTime();
        Assert.Equal(more, panel.offsetTime);
        panel.DecreaseOffsetTime();
        Assert.Equal(less, panel.offsetTime);
        // The buttons change only the panel; the setting keeps its old value until Done is
        // pressed.
        Assert.Equal(stored, Settings.GetTimeNoteDelay(""));

        panel.OnClickButtonDone();
        Assert.Equal((less, false), (Settings.GetTimeNoteDelay(""), panel.Object.IsActive));
    }

    [Fact]
    public void EachOutputHasItsDefault()
    {
        Settings.CurrentAudioOutputDeviceSelected = "bluetooth";
        Open();
        panel.InCreaseOffsetTime();

        panel.OnClickButtonResetOffsetTime();

        // The default for Bluetooth is 400 ms, which the note covers in 140 units, so the line
        // lies at -140.
        Assert.Equal((400, -140), (panel.offsetTime, panel.lineTransform.LocalPosition.Y));
    }

    /// <summary>A value halfway between two steps goes to the even one.</summary>
    [Theory]
    [InlineData(1.75f, 0)]
    [InlineData(5.25f, 7)]
    [InlineData(-3.5f, -4)]
    public void ATapShowsWhereTheNoteWas(float height, float marker)
    {
        Open();
        panel.noteTransform.LocalPosition.Y = height;

        // The numbers fit steps of 10 ms, or 3.5 units: 1.75 is half a step and goes to 0, 5.25 is
        // one and a half and goes to two steps, 7. A height of -3.5 is exactly one step, and its
        // marker lands on the whole unit -4.
        panel.OnClickButtonTouchNote();

        Assert.Equal(marker, panel.lineTouchTransform.LocalPosition.Y);
        Assert.Equal(0, panel.offsetTime);
    }

    /// <summary>How long a finger stays on the drum makes no difference.</summary>
    [Fact]
    public void ATapCountsWhenTheFingerGoesDown()
    {
        Open();
        var drum = panel.Object.Find<TapDrum>()!;
        for (int tap = 0; tap < 3; tap++)
        {
            // Waits for the note to be above the line first. Right after a tap it is still below,
            // and the next loop would end at once.
            while (panel.noteTransform.LocalPosition.Y is < 0 or > 300)
                scene.Step();
            while (panel.noteTransform.LocalPosition.Y > -70)
                scene.Step();
            scene.Move(TouchPhase.Began, TestScene.Middle(drum.Object));
            // The finger is lifted about 350 ms after the note passed the line, far outside the
            // tolerance around 200, so counting the release would fail.
            scene.Run(0.15f);
            scene.Move(TouchPhase.Ended, TestScene.Middle(drum.Object));
            scene.Step();
        }

        Assert.Equal(200, panel.offsetTime, 20f);
    }

    /// <summary>A single wrong tap doesn't matter. A value that is set by hand isn't changed by later taps.</summary>
    [Theory]
    [InlineData("-70 -70", 0)]
    [InlineData("-70 -70 -70 250", 200)]
    [InlineData("0 0 300 0 350", 0)]
    public void AFewTapsSetTheDelay(string heights, float expected)
    {
        Open();
        foreach (string height in heights.Split(' '))
        {
            panel.noteTransform.LocalPosition.Y = int.Parse(height, CultureInfo.InvariantCulture);
            // Two taps aren't enough to change the delay. With -70 three times and 250 once the
            // result stays 200, as a median would give; an average height of 10 would end near
            // -29.
            panel.OnClickButtonTouchNote();
        }

        Assert.Equal(expected, panel.offsetTime);
        panel.InCreaseOffsetTime();
        // The delay was just changed by hand, so this tap must leave it alone.
        panel.OnClickButtonTouchNote();
        Assert.Equal(expected + 10, panel.offsetTime);
    }

    [Fact]
    public void TheTickIsHeardWhenTheNoteIsOnTheLine()
    {
        // Each sample of the clip is at full level, so the first sample that isn't zero marks the
        // start of the tick.
        Open(p => p.clip = new Sound("Click", new([.. Enumerable.Repeat(short.MaxValue, 480)], 1, Mixer.Rate)));
        // The note has to keep moving while the game is paused; otherwise the loops below would
        // never end.
        Time.SetScale("pause", 0);
        for (int cycle = 0; cycle < 3; cycle++)
        {
            while (panel.noteTransform.LocalPosition.Y < 300)
                scene.Step();
            while (panel.noteTransform.LocalPosition.Y > 20)
                scene.Step();

            double untilLine = panel.noteTransform.LocalPosition.Y / 350;
            // Room for 0.2 seconds in stereo, more than the note needs for the last 20 units. The
            // index is halved below because each moment takes two samples.
            var heard = new float[Mixer.Rate / 5 * 2];
            Sounds.Mixer.Render(heard);

            Assert.Equal(untilLine, Array.FindIndex(heard, sample => sample != 0) / 2.0 / Mixer.Rate, 0.002);
            scene.Run(0.3f);   // catches up with what was rendered ahead
        }
    }

    [Fact]
    public void MusicWaitsUntilThePanelIsClosed()
    {
        var audio = AudioManager2.Instance;
        audio.PlayBGMusic(Resources.Load<Sound>("Music/menu"));
        Open();
        Assert.False(audio.IsPlayingBGM());

        panel.SetActive(false);
        Assert.True(audio.IsPlayingBGM());
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("Built-in Audio Analog Stereo", false)]
    [InlineData("Headset (Moon Buds Hands-Free)", true)]
    [InlineData("AirPods", true)]
    public void BluetoothIsKnownByItsName(string output, bool isBluetooth)
    {
        Device.Current = new Speaker(output);
        try
        {
            Assert.Equal(isBluetooth, AudioOutputDevice.HasBluetoothOutput());
            // The choice is remembered for the device's name, so "AirPods 2" is judged by its own
            // name again.
            AudioOutputDevice.Choose(isBluetooth ? "" : "bluetooth");   // the player corrects the guess, but only for this device
            Assert.Equal(isBluetooth ? "" : "bluetooth", AudioOutputDevice.Heard);
            Device.Current = new Speaker("AirPods 2");
            Assert.True(AudioOutputDevice.HasBluetoothOutput());
        }
        finally
        {
            Device.Current = new();
        }
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(9)]
    public void WhoHearsOverBluetoothIsOfferedThePanel(float seconds)
    {
        var dialog = Resources.Load<SceneObject>("maps/TutorialAdjustLatencyAudioCanvas")!.Clone(scene.Root).Find<RecommendAdjustLatencyDialog>()!;
        dialog.Load();
        scene.Run(seconds);
        // Kept because the dialog has to show another text once the panel is done.
        string question = dialog.Current!.Text;

        scene.Tap(dialog.buttonYes);
        Assert.True(dialog.panel.Object.IsActive);
        dialog.panel.OnClickButtonDone();

        Assert.NotEqual(question, dialog.Current!.Text);
        scene.Step();
        scene.Tap(dialog.buttonContinue);
        Assert.False(dialog.Object.IsActive);
    }

    private void Open(Action<SettingAdjustLatencyAudioController>? set = null)
    {
        var canvas = scene.Add<Canvas>();
        panel = Resources.Load<SceneObject>("Tools/LatencyPanel")!.Clone(canvas.Object).Find<SettingAdjustLatencyAudioController>()!;
        // Runs before the panel is activated, so that it starts with what the test has set, such
        // as the clip.
        set?.Invoke(panel);
        panel.SetActive(true);
        scene.Run(0.1f);
    }

    private sealed class Speaker(string name) : Device
    {
        public override string SoundOutput => name;
    }
}
