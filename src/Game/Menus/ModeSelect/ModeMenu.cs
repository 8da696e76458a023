using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Fills the large cards of the menu: the next week of the story, and the number of songs.</summary>
public sealed class ModeMenu : Component
{
    public Text night, songs;
    public Image week;

    /// <summary>Has the keyboard focus when the menu opens.</summary>
    public Button first;

    private SongCatalogue shown;

    protected override void OnStart() => first.OfferFocus();

    protected override void OnEnable() => Show();

    protected override void OnUpdate()
    {
        if (shown != SongCatalogue.Current)
            Show();   // a newer catalogue has come into use
    }

    private void Show()
    {
        shown = SongCatalogue.Current;
        songs.Set(TextTranslator.Translate("{0} songs", SongCatalogue.Current.Show(SongSet.All).Count));

        int next = LevelController.ins.GetMaxWeekUnlocked(GameMode.StoryMode);
        if (SongCatalogue.Current.Weeks.Find(w => w.week == next) is { } info)
        {
            string number = TextTranslator.Translate("Week {0}", next + 1);
            night.Set($"{number} · {info.weekName}");
            week.picture = Resources.Load<Picture>("Weeks/" + info.weekId) ?? week.picture;
        }
    }
}
