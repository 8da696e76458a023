using Engine;
using LanternBeat.Characters;
using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

// Finds the singers of notes. Returned lists are reused by the next call for the same side.
public sealed partial class MapData
{
    private readonly List<Character?> mine = [], theirs = [], companions = [];

    public List<Character?> GetMyPlayer(string tag) => Find(tag, myPlayers, myPlayer, mine);

    public List<Character?> GetOpPlayer(string tag) => Find(tag, opPlayers, opPlayer, theirs);

    public List<Character?> GetCompanionPlayer(string tag) => Find(tag, companionPlayers, companionPlayer, companions);

    /// <summary>Returns the characters who sing a note. The first becomes the current character of its side.</summary>
    public List<Character?> GetPlayers(BoxBaseData note)
    {
        if (isUseGfSection && note.gfSection && companionPlayer is not null)
        {
            var singing = GetCompanionPlayer(note.note_tag);
            activeCompanionPlayer = singing[0];
            return note.isMainNote ? singing : GetSubPlayers(singing);
        }

        var singers = note.mustHitSection ? GetMyPlayer(note.note_tag) : GetOpPlayer(note.note_tag);
        if (note.mustHitSection)
            activeMyPlayer = singers[0];
        else
            activeOpPlayer = singers[0];
        return note.isMainNote ? singers : GetSubPlayers(singers);
    }

    /// <summary>Returns the characters of a side that have a tag; without any, a list with its main character, which may be null.</summary>
    private static List<Character?> Find(string tag, List<Character> all, Character? main, List<Character?> found)
    {
        found.Clear();
        for (int i = 0; tag.Length > 0 && i < all.Count; i++)
            if (all[i].Alive() is { Object.ActiveInScene: true } character && (character.tag == tag || Array.IndexOf(character.tags, tag) >= 0))
                found.Add(character);
        if (found.Count == 0)
            found.Add(main);
        return found;
    }
}
