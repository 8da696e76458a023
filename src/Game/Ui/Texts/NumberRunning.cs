using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows a number that counts from one value to another, with a ticking sound.</summary>
public sealed class NumberRunning : Component
{
    public Text text;
    public string prefix = "";
    public string suffix = "";

    /// <summary>Whether thousands are separated.</summary>
    public bool isDotFormat;

    /// <summary>Whether counting slows down to <see cref="slowDownOffset"/> a second, once the end is nearer than <see cref="slowDownRange"/>.</summary>
    public bool isSlowDownAtEnd;
    public float slowDownRange = 5;
    public float slowDownOffset = 50;

    public Sound? sound;

    /// <summary>Shortest time between two ticks, in seconds.</summary>
    public float soundTimeLength = 0.2f;

    private bool isKnown;
    private double numFrom;
    private double numTo;
    private double ratePerSecond;
    private bool isSlowingDown;
    private bool isRunning;
    private int? shown;
    private float soundTimer;
    private int lastSoundValue;
    private Action? onDone;

    /// <param name="duration">In seconds; 0 goes to the end at once.</param>
    /// <param name="onDone">Called once at the end; at once if there is nothing to count.</param>
    public void startRun(double from, double to, float duration, Action? onDone = null)
    {
        (numFrom, numTo, isSlowingDown, isRunning, isKnown, shown) = (duration > 0 ? from : to, to, isSlowDownAtEnd, true, true, null);
        ratePerSecond = duration > 0 ? (to - from) / duration : 0;
        DebugLogger.Log($"NumberRunning: {from} to {to} in {duration} s, {ratePerSecond} a second, frame {Time.Delta} s");
        if (ratePerSecond == 0)
        {
            this.onDone = null;
            onDone?.Invoke();
        }
        else
        {
            this.onDone = onDone;
        }
    }

    /// <summary>Counts from the number shown to a new one. The first number appears without counting.</summary>
    public void CountTo(double number, float duration = 0.6f, Action? onDone = null)
    {
        startRun(isKnown ? numFrom : number, number, duration, onDone);
        ShowNumber();
    }

    /// <summary>Shows the final number at once.</summary>
    public void Skip()
    {
        if (!isRunning)
            return;
        Finish();
        ShowNumber();
    }

    public void setText(string text) => this.text.Set(text);

    protected override void OnUpdate()
    {
        if (!isRunning)
            return;
        double step = ratePerSecond * Time.Delta;
        if (isSlowingDown && Math.Abs(numTo - numFrom) < slowDownRange)
        {
            ratePerSecond = Math.CopySign(slowDownOffset, ratePerSecond);
            isSlowingDown = false;
        }

        if (ratePerSecond > 0 ? numFrom < numTo - step : numFrom > numTo - step)
            numFrom += step;
        else
            Finish();
        ShowNumber();
        Tick();
    }

    private void Finish()
    {
        numFrom = numTo;
        isRunning = false;
        var done = onDone;
        onDone = null;
        done?.Invoke();
    }

    private void ShowNumber()
    {
        if ((int)numFrom == shown && isRunning)
            return;
        shown = (int)numFrom;
        if (isDotFormat)
            text.Set($"{prefix}{TextUtil.FormatThousands(numFrom)}{suffix}");
        else
            text.Set($"{prefix}{(int)numFrom}{suffix}");
    }

    private void Tick()
    {
        if (sound is null)
            return;
        if ((int)numFrom != lastSoundValue && soundTimer > soundTimeLength)
        {
            soundTimer = 0;
            lastSoundValue = (int)numFrom;
            AudioManager2.Instance.PlaySFX(sound);
        }

        soundTimer += Time.Delta;
    }
}
