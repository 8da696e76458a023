using System.Globalization;
using System.Text;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>A song with everything that its row shows. Lists have thousands, so this is read once, and again only after a change.</summary>
public sealed class SongLine
{
    private readonly string title, singer, id;

    public SongLine(Song song, GameMode mode)
    {
        (Song, Mode, Cover, IsNew) = (song, mode, song.Cover, song.IsNew);
        (title, singer, id) = (Fold(song.songName), Fold(song.singer), Fold(song.id));
        HasPreview = GameConfig.SONG_MUSIC_PREVIEW_ENABLE >= 1 && (Song.IsAudioUrl(song.musicPreviewAssetUrl) || Song.IsAudioUrl(song.musicPreviewAssetBackupUrl));
        Read();
    }

    public Song Song { get; }

    public GameMode Mode { get; }

    public Picture? Cover { get; }

    public bool IsNew { get; }

    public bool HasPreview { get; }

    public SongLock Lock { get; private set; }

    public bool IsLiked { get; private set; }

    /// <summary>The high score, and the grade of that play from 0 to 5.</summary>
    public int Best { get; private set; }

    public int Grade { get; private set; }

    /// <summary>The most stars won in the song, from 0 to 3. Always 0 in modes without stars.</summary>
    public int WonStars { get; private set; }

    /// <summary>Whether the player wants to sing the opponent's part.</summary>
    public bool IsSwapped { get; set; }

    /// <summary>Returns the text in lower case and without accents. Searches compare texts in this form.</summary>
    public static string Fold(string text)
    {
        var plain = new StringBuilder(text.Length);
        foreach (char letter in TextUtil.RemoveVietnameseMarks(text).Normalize(NormalizationForm.FormKD))
            if (char.GetUnicodeCategory(letter) != UnicodeCategory.NonSpacingMark)
                plain.Append(char.ToLowerInvariant(letter));
        return plain.ToString();
    }

    /// <summary>Reads what is stored about the song. Call it again after a change.</summary>
    public void Read()
    {
        Lock = SongLock.Of(Song, Mode);
        IsLiked = PlayerProgressStore.IsFavoriteSong(Mode, Song.id);
        Best = PlayerProgressStore.GetHighScore(ModeInfo.Of(Mode).CountsFor, Song.id);
        Grade = Best > 0 ? GameStatic.getHighScoreStar(Song.id) : 0;
        WonStars = ModeInfo.Of(Mode).HasStars ? PlayerProgressStore.GetStars(Song.id) : 0;
    }

    public void Like(bool isLiked)
    {
        PlayerProgressStore.SetFavoriteSong(Mode, Song.id, isLiked);
        IsLiked = isLiked;
    }

    /// <summary>Returns where a folded text was found: 0 in the title, 1 in the singer, 2 in the id, 3 nowhere.</summary>
    public int Rank(string text) =>
        title.Contains(text, StringComparison.Ordinal) ? 0 : singer.Contains(text, StringComparison.Ordinal) ? 1 : id.Contains(text, StringComparison.Ordinal) ? 2 : 3;
}
