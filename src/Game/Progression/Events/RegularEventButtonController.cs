using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Leads to the event, while one runs.</summary>
public sealed class RegularEventButtonController : Component
{
    public SceneObject card;
    public Text? eventNameText;
    public Text? eventDescriptionText;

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

    protected override void OnDestroy() => RemoteConfig.ins?.onRemoteConfigLoad.Remove(UpdateButton);

    private void UpdateButton()
    {
        var running = Running;
        card.SetActive(running is not null);
        if (running is null)
            return;
        eventNameText?.Set(TextTranslator.Translate(running.eventName));
        eventDescriptionText?.Set(TextTranslator.Translate(running.eventDescription));
    }
}
