using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Tells what waits behind the large cards: the next night of the story, how many songs.</summary>
public sealed class ModeMenu : Component
{
    public Text night, songs;
    public Image week;

    /// <summary>Where keys begin.</summary>
    public Button first;

    protected override void OnStart() => first.OfferFocus();

    protected override void OnEnable()
    {
        var catalogue = LevelController.ins;
        var ofEvents = catalogue.eventService.GetEventWeekIds();
        songs.Set(TextTranslator.Translate("{0} songs", catalogue.allSongs.Count(s => !ofEvents.Contains(s.weekId))));

        int next = catalogue.GetMaxWeekUnlocked(GameMode.StoryMode);
        if (catalogue.weeksInfo.Find(w => w.week == next) is { } info)
        {
            string number = TextTranslator.Translate("Week {0}", next + 1);
            night.Set($"{number} · {info.weekName}");
            week.picture = Resources.Load<Picture>("Weeks/" + info.weekId) ?? week.picture;
        }
    }
}
