using Engine;
using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>Lets the player borrow something from another song for the next play. The first item keeps what the song itself has.</summary>
public abstract class SongBasedSelect : CharacterSelect
{
    /// <summary>Icon of the first item.</summary>
    public Picture? ownPicture;

    protected List<SelectItem> Offer(string ownName, string ownDescription, IEnumerable<Song> songs) =>
    [
        new(listSpriteDefault[0]) { Name = ownName, Caption = ownName, Description = ownDescription, Icon = ownPicture },
        .. songs.Select(song => new SelectItem(song.id)
        {
            Name = song.singer, Heading = Origin(song), Caption = song.songName, Description = Describe(song), Icon = song.Cover,
        }),
    ];

    /// <summary>Returns the heading of a song's cell, such as its week or its singer.</summary>
    protected abstract string Origin(Song song);

    protected abstract string Describe(Song song);
}
