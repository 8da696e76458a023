using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Counts seconds down to 0, in real time unless told otherwise.</summary>
public sealed class TimeCountDown : Component
{
    public Text text;

    /// <summary>Writes 1h 2m 5sec instead of 3725.</summary>
    public bool isTimeFormat;

    /// <summary>English, around the number.</summary>
    public string prefixTxt = "";
    public string endTxt = "";

    /// <summary>Seconds. With some the countdown starts by itself.</summary>
    public float time;

    /// <summary>Seconds from one look at the clock to the next.</summary>
    public float updateInterval = 1;

    /// <summary>Another clock to go by, in seconds.</summary>
    public Func<double>? Clock { get; set; }

    private string prefixText = "";
    private string suffixText = "";
    private bool isRunning;
    private bool updateText;
    private int lastWholeSeconds;
    private double lastUpdateTime;
    private Action<bool>? onFinish;
    private Action<int>? onSecond;

    private double Now => Clock?.Invoke() ?? Time.SinceStart;

    private int WholeSeconds => Math.Max(0, (int)MathF.Ceiling(time));

    /// <param name="seconds">Shown at once.</param>
    /// <param name="onFinish">Called with true at the end; may start anew.</param>
    /// <param name="onSecond">Called with each new number.</param>
    public void StartRun(int seconds, Action<bool>? onFinish = null, Action<int>? onSecond = null)
    {
        (time, lastWholeSeconds, lastUpdateTime) = (seconds, seconds, Now);
        (this.onFinish, this.onSecond) = (onFinish, onSecond);
        isRunning = updateText = true;
        Write();
    }

    public void Stop() => isRunning = false;

    public void setText(string text) => this.text.Set(text);

    public int GetTime() => (int)time;

    protected override void OnStart()
    {
        prefixText = Translate(prefixTxt);
        suffixText = Translate(endTxt);
        if (isRunning)
            Write();   // somebody was faster than the translation
        else if (time > 0)
            StartRun((int)time, onFinish, onSecond);
    }

    protected override void OnUpdate()
    {
        if (!isRunning)
            return;
        if (time <= 0)
        {
            isRunning = false;
            onFinish?.Invoke(true);
            return;
        }

        double now = Now;
        if (now < lastUpdateTime + updateInterval)
            return;
        time = Math.Max(0, time - (float)(now - lastUpdateTime));
        lastUpdateTime = now;
        if (WholeSeconds >= lastWholeSeconds)
            return;
        lastWholeSeconds = WholeSeconds;
        onSecond?.Invoke(WholeSeconds);
        Write();
    }

    private static string Translate(string text) =>
        text.Length == 0 ? "" : TextTranslator.Translate(text);

    private void Write()
    {
        if (!updateText)
            return;
        if (isTimeFormat)
            text.Set($"{prefixText}{TextUtil.FormatDuration(WholeSeconds)}{suffixText}");
        else
            text.Set($"{prefixText}{WholeSeconds}{suffixText}");
    }
}
