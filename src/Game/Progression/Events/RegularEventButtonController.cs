/*
 * Shows the first running regular event, or hides itself if there is none. UpdateButton works this
 * out at the start and whenever onRemoteConfigLoad fires, so the remaining time stands still in
 * between.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Leads to the event that runs, and says how long it does. Nothing is there while there is none.</summary>
public sealed class RegularEventButtonController : Component
{
    public Text eventNameText;
    public Text eventDescriptionText;

    private static EventDataMaster? Running => LevelController.ins.eventService.GetActiveEventByType(EventType.REGULAR);

    public void OnClick()
    {
        if (Running is not { } chosen)
            return;
        LevelController.ins.eventService.SelectEvent(chosen.eventId);
        ModeSelectController.ins?.OnClickRegularEvent();
    }

    protected override void OnStart()
    {
        UpdateButton();
        RemoteConfig.ins?.onRemoteConfigLoad.Add(UpdateButton);
    }

    /// <summary>
    /// Not done on hiding: UpdateButton hides the button itself, and a later load must still be
    /// able to show it.
    /// </summary>
    protected override void OnDestroy() => RemoteConfig.ins?.onRemoteConfigLoad.Remove(UpdateButton);

    private void UpdateButton()
    {
        var running = Running;
        SetActive(running is not null);
        if (running is null)
            return;
        eventNameText.Set(TextTranslator.Translate(running.eventName));
        // Without an end the difference is null, and the description takes its place.
        eventDescriptionText.Set(running.End - TimeUtil.GetNow() is { } left
            ? TextTranslator.Translate("Event ends in {0}", Format(left)) : TextTranslator.Translate(running.eventDescription));
    }

    /// <summary>
    /// Hours and Minutes are remainders: 49.5 hours give "2 d 1 h", 90 minutes give "1 h 30 min".
    /// </summary>
    private static string Format(TimeSpan time) => time.TotalDays >= 1 ? $"{(int)time.TotalDays} d {time.Hours} h" : $"{time.Hours} h {time.Minutes} min";
}
