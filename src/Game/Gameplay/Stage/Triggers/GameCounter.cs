using System.Globalization;
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>A counter on a stage, which fires triggers at certain numbers.</summary>
[ForStages]
public sealed class GameCounter : Component
{
    public string counterID = "";
    public Text? counterText;
    public Image? progressBar;

    /// <summary>Numbers at which the bar is empty and full.</summary>
    public float minCount, maxCount;

    public float currentCount;

    /// <summary>Texts before and after the number.</summary>
    public string prefixCounterText = "", afterFixCounterText = "";

    /// <summary>Added to the number that is shown.</summary>
    public float offsetCountDisplay;

    /// <summary>The first range that contains the number fires its trigger.</summary>
    public List<GameCounterEvent> listEvents = [];

    /// <summary>Sets the number without firing triggers.</summary>
    public void SetCount(float value)
    {
        currentCount = value;
        counterText?.Set(prefixCounterText + (value + offsetCountDisplay).ToString(CultureInfo.InvariantCulture) + afterFixCounterText);
        if (progressBar is null)
            return;
        if (minCount < maxCount)
            progressBar.fill = Math.Clamp((value - minCount) / (maxCount - minCount), 0, 1);
        else
            progressBar.Object.SetActive(false);
    }

    public void Count(float delta)
    {
        SetCount(currentCount + delta);
        listEvents.Find(range => range.countMin <= currentCount && currentCount <= range.countMax)?.trigger.Alive()?.Trigger();
    }

    protected override void OnStart()
    {
        if (progressBar is not null)
            progressBar.fill = 0;
    }
}

/// <summary>A trigger for all numbers from <see cref="countMin"/> to <see cref="countMax"/>, both included.</summary>
public sealed class GameCounterEvent
{
    public float countMin, countMax;
    public DoTrigger? trigger;
}
