using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Counts seconds down to 0, in real time unless <see cref="Clock"/> is set.</summary>
public sealed class TimeCountDown : Component
{
    public Text text;

    /// <summary>Whether to write 1h 2m 5sec instead of 3725.</summary>
    public bool isTimeFormat;

    /// <summary>English texts before and after the number.</summary>
    public string prefixTxt = "";
    public string endTxt = "";

    /// <summary>Remaining seconds. If a template sets them, the countdown starts by itself.</summary>
    public float time;

    /// <summary>Seconds between two updates.</summary>
    public float updateInterval = 1;

    /// <summary>Returns the time in seconds; used instead of real time.</summary>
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

    /// <param name="onFinish">Called with true at the end. It may start the countdown again.</param>
    /// <param name="onSecond">Called with the remaining seconds whenever they change.</param>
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
            Write();   // it was started before the texts were translated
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
