/*
 * Joins the list of note themes to a colour picker for the theme in the preview. Choosing an item
 * forgets the old theme and hides the tabs; OnPreviewCreated later keeps the new theme, paints it
 * and, if the item is unlocked and not the default, brings the tabs back. The picker and the
 * preview share the colours stored under chosenId, so closing the picker repaints the preview.
 */
using Engine;
using LanternBeat.Characters;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Lets the player choose a note theme. All themes except the default one can be coloured.</summary>
public sealed class ListNoteSelect : BaseObjectListController<ListNoteResourceCollection, NoteThemeDataResource>
{
    public ColorPicker colorPicker;

    /// <summary>Two tabs: the notes, and their colours.</summary>
    public TabGroup views;

    private NoteThemeData? previewTheme;

    protected override string EventOnly => TextTranslator.Translate("This note theme is received from event only!");

    /// <summary>Shows a tab: 0 for the notes, 1 for their colours.</summary>
    public void Show(int view)
    {
        if (view == 1)
            OpenColorPicker();
        else
            CloseColorPicker();
    }

    public void OpenColorPicker()
    {
        if (previewTheme.Alive() is not { } theme)
            return;
        tCharacterShow!.SetActive(false);
        colorPicker.OpenCustomNoteColorDetail(theme, chosenId);
    }

    public void CloseColorPicker()
    {
        tCharacterShow!.SetActive(true);
        colorPicker.CloseCustomNoteColorDetail();
        previewTheme.Alive()?.Object.Get<NotePreview>()?.Paint(chosenId);
    }

    protected override ListNoteResourceCollection GetCollection() => SelectedNoteResource.Instance.NoteCollection;

    protected override void OnChosen(SelectItem item)
    {
        // Comes before CloseColorPicker, which would otherwise paint the old preview with the
        // colours of the new chosenId.
        previewTheme = null;
        CloseColorPicker();
        views.SetActive(false);
    }

    protected override void OnPreviewCreated(SceneObject preview)
    {
        previewTheme = preview.Need<NoteThemeData>();
        preview.Add<NotePreview>().Paint(chosenId);
        if (Chosen is not { } item || item.Id == listSpriteDefault[0] || !IsUnlocked(item))
            return;
        views.SetActive(true);
        Show(views.chosen);
    }
}
