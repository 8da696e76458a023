using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Lets the player colour the notes of each lane. Every theme has its own colours.</summary>
public sealed class ColorPicker : Component
{
    public Slider rSlider, gSlider, bSlider;
    public SceneObject container;

    /// <summary>One note for each lane, and one mark to show that it is chosen.</summary>
    public List<Image> listNotesIcon = [];
    public List<SceneObject> listNotesSelected = [];

    private int lane;
    private string key = "";

    /// <param name="theme">Theme whose notes are shown.</param>
    /// <param name="key">Prefix of the preference keys that store its colours.</param>
    public void OpenCustomNoteColorDetail(NoteThemeData theme, string key)
    {
        this.key = key;
        container.SetActive(true);
        var pictures = theme.shortNote.iconSpriteList;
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
