using Engine;
using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>Offers something of other songs for the next play. The first in the list leaves the song its own.</summary>
public abstract class SongBasedSelect : CharacterSelect
{
    /// <summary>Seen on the first.</summary>
    public Picture? ownPicture;

    protected List<SelectItem> Offer(string ownName, string ownDescription, IEnumerable<Song> songs) =>
    [
        new(listSpriteDefault[0]) { Name = ownName, Caption = ownName, Description = ownDescription, Icon = ownPicture },
        .. songs.Select(song => new SelectItem(song.id)
        {
            Name = song.singer, Caption = Caption(song), Description = Describe(song), Icon = song.Cover,
        }),
    ];

    /// <summary>A few short lines.</summary>
    protected abstract string Caption(Song song);

    protected abstract string Describe(Song song);
}
