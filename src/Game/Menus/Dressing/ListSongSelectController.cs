using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Lets the player choose a song whose music and notes are used in the next play, whichever song that is.</summary>
public sealed class ListSongSelectController : SongBasedSelect
{
    private const float RestSeconds = 0.3f;

    protected override string Guide => TextTranslator.Translate("Use custom song will not submit score to leaderboard");

    protected override List<SelectItem> FindItems() => Offer(
        TextTranslator.Translate("Default Song"), TextTranslator.Translate("Use default song!"), SongCatalogue.Current.MusicChoices);

    protected override string Origin(Song song) => TextTranslator.Translate("Week {0}", song.week + 1);

    protected override string Describe(Song song) =>
        TextTranslator.Translate("The music of song <color=#FF9800>{0}</color> will be used for any other songs!", song.songName);

    /// <summary>Plays the song's preview if the player stays on it for a moment.</summary>
    protected override IEnumerator LoadPreviewRoutine(SelectItem item)
    {
        ShowAvatar(item);
        SongPreview.Instance.Stop();
        yield return Wait.Seconds(RestSeconds);
        if (SongCatalogue.Current.Find(item.Id) is { } song)
            SongPreview.Instance.Play(song);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        SongPreview.Instance?.Stop();
    }
}
