/*
 * Lets one note per lane fall in a loop onto a copy of the theme's drums. OnCreate makes the drums
 * and notes, Paint tints both with the stored colours, and OnUpdate moves the notes by one shared
 * distance. A lane has the same index in the notes, drums, pictures and colour keys.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Shows the notes of a theme as they fall on its drums.</summary>
public sealed class NotePreview : Component
{
    private const float Height = 4.4f;
    private const float UnitsPerSecond = 2.2f;

    private readonly List<Sprite> notes = [];
    private TapAreaController drums;
    private float fallen;

    /// <param name="key">Prefix of the preference keys that store the player's colours for the theme.</param>
    public void Paint(string key)
    {
        for (int lane = 0; lane < notes.Count; lane++)
            notes[lane].tint = drums.sNotesLayer1[lane].tint = PlayerProgressStore.GetNoteColor($"{key}_{lane}");
    }

    protected override void OnCreate()
    {
        var theme = Object.Need<NoteThemeData>();
        drums = theme.tapArea.Clone(Object).Need<TapAreaController>();
        drums.SetActive(true);
        var pictures = theme.shortNote.iconSpriteList;
        for (int lane = 0; lane < drums.sNotesLayer1.Count; lane++)
        {
            var note = new SceneObject("Note", Object) { LocalScale = new(GameConfig.NOTE_SCALE_RATIO, GameConfig.NOTE_SCALE_RATIO, 1) }.Add<Sprite>();
            (note.picture, note.order) = (pictures[lane], 10);
            notes.Add(note);
        }
    }

    protected override void OnUpdate()
    {
        float before = fallen;
        fallen += UnitsPerSecond * Time.Delta;
        for (int lane = 0; lane < notes.Count; lane++)
        {
            // The lanes start one after the other.
            float ahead = lane * Height / notes.Count;
            float height = Height - (fallen + ahead) % Height;
            notes[lane].Object.LocalPosition = new(drums.sNotesLayer1[lane].Object.LocalPosition.X, height, 0);
            // The whole part counts finished falls, so it grows in the frame in which a note
            // lands. With 4 notes, lane 1 is 1.1 ahead: when fallen goes from 3.2 to 3.4, the sum
            // passes 4.4, the count becomes 1 and the note restarts at height 4.3.
            if ((int)((fallen + ahead) / Height) > (int)((before + ahead) / Height))
                drums.PlayTouchAnim(lane, secondArea: false);
        }
    }
}
