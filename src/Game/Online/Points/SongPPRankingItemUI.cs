/*
 * Fills one row of a player's best-song list and opens the song when the row is clicked. SetInfo
 * works out the row's figures and also keeps the id and the panel that OnClick needs, so it has to
 * run before a click can be handled.
 */
using System.Globalization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>A row with one of a player's best songs.</summary>
public sealed class SongPPRankingItemUI : ListCell
{
    public Text? rankingIndexTxt;
    public Image cover;
    public Text songNameTxt;
    public Text songInfoTxt;
    public Text ppTxt;
    public Text completedTxt;
    public Text weightTxt;

    /// <summary>A bar that shows how much of the possible points the play has earned.</summary>
    public Image completed;

    private string songId = "";
    private SongPPRankingController panel;

    /// <param name="position">Starts at 0.</param>
    public void SetInfo(LeaderboardSongPP entry, int position, SongPPRankingController panel)
    {
        int weight = PPRankingService.WeightOf(position);   // percent of its points that count
        (songId, this.panel) = (entry.PlayerId, panel);
        // A maximum of zero counts as no progress, which avoids dividing by it.
        float share = entry.MaxScore > 0 ? entry.score / entry.MaxScore : 0;
        rankingIndexTxt?.Set($"{position + 1}");
        // A song that the catalogue lacks clears the picture, so no earlier cover stays in the
        // row.
        cover.picture = SongCatalogue.Current.Find(songId)?.Cover;
        songNameTxt.Set(entry.Name);
        songInfoTxt.Set(string.Concat(DifficultyOf(entry), " - ", TextTranslator.Translate("Speed"), ":x", entry.Speed));
        // Weighted points stand before the full ones: a score of 200 at a weight of 95 gives
        // 190pp/200pp.
        ppTxt.Set($"{MathF.Ceiling(entry.score * weight / 100)}pp/{entry.score}pp");
        string percent = (share * 100).ToString("0.00", CultureInfo.CurrentCulture);
        completedTxt.Set(TextTranslator.Translate("COMPLETE: {0}% PP MAX", percent));
        weightTxt.Set(TextTranslator.Translate("WEIGHT: {0}%", weight));
        // Only the bar is limited. The text above shows the share as it is, even beyond 100%.
        completed.fill = Math.Clamp(share, 0, 1);
    }

    public void OnClick() => panel.FindSong(songId);

    /// <summary>
    /// Any value other than the three named ones is shown as HELL.
    /// </summary>
    private static string DifficultyOf(LeaderboardSongPP entry) => entry.GameDifficult switch
    {
        GameDifficultMode.easy => $"<color=#8EEA74>{TextTranslator.Translate("EASY")}</color>",
        GameDifficultMode.normal => $"<color=#FFD95A>{TextTranslator.Translate("NORMAL")}</color>",
        GameDifficultMode.hard => $"<color=#FF7A86>{TextTranslator.Translate("HARD")}</color>",
        _ => $"<color=#E79BFF>{TextTranslator.Translate("HELL")}</color>",
    };
}
