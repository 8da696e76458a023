/*
 * Shows one singer's icon and a row for each of their songs that the test song list contains. Show
 * also stores the singer's index in LevelController, from which the sound check loads the singer.
 * The rows stay until another singer is shown.
 */
using Engine;
using LanternBeat.Characters;
using LanternBeat.Menus;

namespace LanternBeat.Modes;

/// <summary>The sheet with the songs for trying out a singer.</summary>
public sealed class CharacterDetailUI : Component
{
    private static CharacterDetailUI? current;

    public Image icon;

    /// <summary>The sheet itself, which opens and closes.</summary>
    public SceneObject container;
    public SceneObject listSongContainer;
    public CharacterTestSongUI songUIPrefab;

    private int charId = -1;

    public static CharacterDetailUI? ins => current.Alive();

    /// <param name="position">Index in the list of singers.</param>
    public void Show(int position, CharacterData character)
    {
        // Set before the early return, so that reopening the same singer also selects them for the
        // sound check.
        LevelController.ins.currentCharacterIndex = position;
        container.SetActive(true);
        if (position == charId)
            return;
        charId = position;
        icon.picture = character.characterIcon;
        // Ends only because DestroyNow shrinks the child list at once; a delayed removal would
        // loop forever.
        while (listSongContainer.Children.Count > 0)
            listSongContainer.Children[0].DestroyNow();
        // Ids without a matching song are skipped, and without a song list there are no rows.
        foreach (string id in character.songIds)
            if (LevelController.ins.songDataCharacterTest?.listSong.Find(song => song.id == id) is { } song)
                songUIPrefab.Object.Clone(listSongContainer).Need<CharacterTestSongUI>().SetInfo(song, character);
    }

    public void Hide() => container.Need<Animator>().SetTrigger("close");

    protected override void OnCreate() => current = this;
}
