/*
 * Fills the cards each time the menu is enabled, from the level controller, the player's profile
 * and the event service; nothing here refreshes them while it stays open. OnEnable ends with
 * ShowEvent, which hides the event card or writes its name and the time left, taken from EndOf. A
 * picture that can't be found leaves the present one in place.
 */
using System.Globalization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Tells what waits behind the large cards: the next night of the story, how many songs, which event.</summary>
public sealed class ModeMenu : Component
{
    public Text night, songs, player, eventName, eventEnd;
    public Image face, week;

    /// <summary>Hidden while there is no event.</summary>
    public SceneObject eventCard;

    protected override void OnEnable()
    {
        var catalogue = LevelController.ins;
        var profile = DataStores.Instance.ProfileStore;
        player.Set(profile.HasPlayerName() ? profile.GetPlayerName() : "Kit");
        face.picture = catalogue.SongData?.CharacterIcons.Find(icon => Path.GetFileName(icon.Path) == profile.GetPlayerAvatarId()) ?? face.picture;
        songs.Set(TextTranslator.Translate("{0} songs", catalogue.allSongs.Count));

        int next = catalogue.GetMaxWeekUnlocked(GameMode.StoryMode);
        if (catalogue.weeksInfo.Find(w => w.week == next) is { } info)
        {
            // The story's week numbers are one lower than those shown: if next is 2, the card
            // reads "Week 3".
            string number = TextTranslator.Translate("Week {0}", next + 1);
            night.Set($"{number} · {info.weekName}");
            week.picture = Resources.Load<Picture>("Weeks/" + info.weekId) ?? week.picture;
        }

        ShowEvent(catalogue.eventService.GetActiveEventByType(EventType.REGULAR));
    }

    private void ShowEvent(EventDataMaster? running)
    {
        eventCard.SetActive(running is not null);
        if (running is null)
            return;
        eventName.Set(TextTranslator.Translate(running.eventName));
        var left = EndOf(running) - TimeUtil.GetNow();
        // Hours leaves out whole days, so 30 hours give "1 d 6 h".
        string time = left.TotalDays >= 1 ? $"{(int)left.TotalDays} d {left.Hours} h" : $"{left.Hours} h {left.Minutes} min";
        eventEnd.Set(TextTranslator.Translate("Event ends in {0}", time));
    }

    /// <summary>Those without an end come anew every Monday.</summary>
    private static DateTime EndOf(EventDataMaster running)
    {
        var today = TimeUtil.GetNow().Date;
        // An end that can't be parsed gives the coming Monday at midnight: Wednesday is (3 + 6) %
        // 7 = 2 days past Monday, so 5 are added. On a Monday it is 7, never 0.
        return DateTime.TryParse(running.endTime, CultureInfo.InvariantCulture, out var end) ? end : today.AddDays(7 - ((int)today.DayOfWeek + 6) % 7);
    }
}
