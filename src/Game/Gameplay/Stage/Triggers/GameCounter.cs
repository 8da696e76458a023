using System.Globalization;
using Engine;
using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

/// <summary>Counts something on a stage, and lets things happen at some numbers.</summary>
[ForStages]
public sealed class GameCounter : Component
{
    public string counterID = "";
    public Text? counterText;
    public Image? progressBar;

    /// <summary>Of the bar: empty and full.</summary>
    public float minCount, maxCount;

    public float currentCount;

    /// <summary>Around the number.</summary>
    public string prefixCounterText = "", afterFixCounterText = "";

    /// <summary>Is added to what is shown.</summary>
    public float offsetCountDisplay;

    /// <summary>The first that has the number counts.</summary>
    public List<GameCounterEvent> listEvents = [];

    /// <summary>Nothing happens because of it.</summary>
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

/// <summary>From <see cref="countMin"/> to <see cref="countMax"/>, both included.</summary>
public sealed class GameCounterEvent
{
    public float countMin, countMax;
    public DoTrigger? trigger;
}
