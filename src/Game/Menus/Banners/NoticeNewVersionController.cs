using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Offers another build of the game if that has a newer version of a song.</summary>
public static class NoticeNewVersionController
{
    public static bool HasNewVersionOfWeek(string weekId) => weekId.Length > 0 && GameConfig.WEEK_ID_HAS_NEW_VERSION.Split(',').Contains(weekId);

    public static bool HasNewVersionOfSong(Song song) => HasNewVersionOfWeek(song.weekId);

    /// <param name="song">The song that would be played now.</param>
    /// <param name="url">Link to the other build. If it is no link, nothing is offered.</param>
    /// <param name="then">Continues with this version: at once if nothing is offered, else when the player declines.</param>
    public static void CheckAndShowNewGameVersionPopup(Song? song, string url, Action? then)
    {
        if (song is null || !HasNewVersionOfSong(song) || !Application.IsLink(url))
        {
            then?.Invoke();
            return;
        }

        var popup = CommonPopup.ins;
        string message = TextTranslator.Instance.GetCurrentLanguageTextByContentDefault(GameConfig.NEW_VERSION_GAME_DIALOG_MESSAGE)
            .Replace("{song_name}", Mark(song.songName), StringComparison.Ordinal).Replace("{week_name}", Mark(song.singer), StringComparison.Ordinal);
        popup.Show(
            TextTranslator.Translate("New Version"), message,
            TextTranslator.Translate("Yes"), () => Application.OpenLink(url),
            TextTranslator.Translate("No"), () =>
            {
                popup.Hide();
                then?.Invoke();
            }, closeWhenTouchOut: false);
    }

    private static string Mark(string name) => $"<color=#FF8000>{name}</color>";
}
