using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Lets the player choose the stage of the next play. A curtain hides each stage until the player asks for its preview.</summary>
public sealed class MapSelect : SongBasedSelect
{
    // Draws the preview above the stage behind the menu.
    private const int PreviewOrder = 2000;

    /// <summary>The curtain, with a card that names the stage.</summary>
    public SceneObject previewContainer;
    public Image iconChar;
    public Text textSinger, textInfo;
    public SceneObject buttonPreview;

    private bool isAsked;

    protected override string EventOnly => TextTranslator.Translate("This map is received from event only!");

    /// <summary>Loads the chosen stage and opens the curtain.</summary>
    public void PreviewMap()
    {
        if (isAsked || Chosen is null)
            return;
        isAsked = true;
        ShowPreview(Chosen);
    }

    protected override List<SelectItem> FindItems() =>
        Offer(TextTranslator.Translate("Default Map"), TextTranslator.Translate("Every song has its own stage."), SongCatalogue.Current.StageChoices);

    protected override string Origin(Song song) => song.singer;

    protected override string Describe(Song song) =>
        TextTranslator.Translate("The stage of <color=#FF9800>{0}</color> is there for your next song!", song.songName);

    protected override void OnChosen(SelectItem item)
    {
        isAsked = false;
        bool isOwn = item.Id == listSpriteDefault[0];
        previewContainer.SetActive(!isOwn);
        buttonPreview.SetActive(!isOwn);
        iconChar.picture = item.Icon;
        textSinger.Set(item.Heading);
        textInfo.Set(item.Caption);
    }

    protected override IEnumerator LoadPreviewRoutine(SelectItem item)
    {
        if (!isAsked || SongCatalogue.Current.Find(item.Id) is not { } song)
            yield break;
        buttonPreview.SetActive(false);
        yield return AssetDeliveryDownload.Instance.CheckAndDownloadMap(song, autoUnloadAsset: true, unloadAllLoadedObjects: true);
        if (AssetDeliveryDownload.Instance.GetMap(song) is not { } template)
        {
            ToastManager.Instance.showToast(TextTranslator.Translate("Can not preview this map, please try again later!"), mark: ToastMark.Warning);
            isAsked = false;
            buttonPreview.SetActive(true);
            yield break;
        }

        var stage = template.Clone(tCharacterShow, active: false);
        Gameplay.MusicPlayer.Free(template.Get<MapData>());   // only the stage is needed
        HideSingers(stage.Need<MapData>());
        stage.Order += PreviewOrder;
        stage.SetActive(true);
        previewContainer.SetActive(false);
        yield return stage;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        previewContainer.Alive()?.SetActive(false);   // the other lists use the same window
    }

    private static void HideSingers(MapData stage)
    {
        stage.myPlayer?.SetActive(false);
        stage.companionPlayer?.SetActive(false);
        stage.opPlayer?.SetActive(false);
    }
}
