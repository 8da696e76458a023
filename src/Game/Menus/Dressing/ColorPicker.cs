using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Gives the notes of each lane a colour of the player's own, for one theme at a time.</summary>
public sealed class ColorPicker : Component
{
    public Slider rSlider, gSlider, bSlider;
    public SceneObject container;

    /// <summary>By lane, with marks for the chosen one.</summary>
    public List<Image> listNotesIcon = [];
    public List<SceneObject> listNotesSelected = [];

    private int lane;
    private string key = "";

    /// <param name="theme">Whose notes are shown.</param>
    /// <param name="key">Under which its colours are stored.</param>
    public void OpenCustomNoteColorDetail(NoteThemeData theme, string key)
    {
        this.key = key;
        container.SetActive(true);
        var pictures = theme.shortNote.Need<BoxBase>().iconSpriteList;
        for (int i = 0; i < listNotesIcon.Count; i++)
            (listNotesIcon[i].picture, listNotesIcon[i].tint) = (pictures[i], PlayerProgressStore.GetNoteColor(KeyOf(i)));
        OnSelectNote(lane);
    }

    public void CloseCustomNoteColorDetail() => container.SetActive(false);

    public void OnSelectNote(int chosen)
    {
        lane = chosen;
        for (int i = 0; i < listNotesSelected.Count; i++)
            listNotesSelected[i].SetActive(i == chosen);
        Show(PlayerProgressStore.GetNoteColor(KeyOf(chosen)));
    }

    public void OnColorChangedSlider()
    {
        var colour = new Colour(rSlider.value, gSlider.value, bSlider.value);
        listNotesIcon[lane].tint = colour;
        PlayerProgressStore.SetNoteColor(KeyOf(lane), colour);
    }

    public void SetDefaultColor(Colour colour)
    {
        Show(colour);
        OnColorChangedSlider();
    }

    private void Show(Colour colour)
    {
        rSlider.Show(colour.R);
        gSlider.Show(colour.G);
        bSlider.Show(colour.B);
    }

    private string KeyOf(int of) => $"{key}_{of}";
}
