using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Loads another stage or song that the player has chosen for this play. If that fails, the player is told and the song's own is used.
public partial class GameController
{
    private const string OwnSong = "default-song";

    /// <summary>The song's own stage while a chosen one is shown: it provides characters, music and chart. Null otherwise.</summary>
    private MapData? characterSource;

    public string customMapId { get; set; } = PlayerStorage.DefaultMap;
    public bool isUseCustomMap { get; set; }
    public bool isCustomSong { get; set; }

    private static bool IsAllowed(int kind) => GameConfig.CUSTOM_MAP_OR_SONG_ENABLE is var allowed && (allowed == GameConfig.ENABLE_ALL || allowed == kind);

    /// <summary>Returns a stored choice, or an empty text without one, and deletes it: it counts for one play and its replays.</summary>
    private static string TakeChoice(string kind, string own)
    {
        string chosen = PlayerProgressStore.GetItemInUse(kind, own);
        PlayerProgressStore.ClearItemInUse(kind);
        return chosen == own ? "" : chosen;
    }

    private static IEnumerator Fetch(string id, Action<MapData> use)
    {
        if (SongCatalogue.Current.Find(id) is { } song)
        {
            yield return AssetDeliveryDownload.Instance.CheckAndDownloadMap(song, autoUnloadAsset: false, unloadAllLoadedObjects: false);
            if (AssetDeliveryDownload.Instance.GetMap(song)?.Get<MapData>() is { } found)
            {
                use(found);
                yield break;
            }
        }

        ToastManager.Instance.showToast(TextTranslator.Translate("Download failed"));
    }

    private IEnumerator LoadCustomStage()
    {
        if (!IsAllowed(GameConfig.CUSTOM_MAP_ENABLE) || !mapData!.isAllowChangeCharacter)
            yield break;
        if (PlaySetup.Current.StageId.Length == 0)
            PlaySetup.Current = PlaySetup.Current with { StageId = TakeChoice("MAP-", PlayerStorage.DefaultMap) };
        if (PlaySetup.Current.StageId is not { Length: > 0 } id)
            yield break;
        customMapId = id;
        yield return Fetch(id, TakeStage);
    }

    private void TakeStage(MapData template)
    {
        characterSource = mapData!;
        characterSource.SetActive(false);
        mapData = template.Object.Clone(background).Need<MapData>();
        mapData.TakeSong(characterSource);
        mapData.TakeStory(characterSource);
        isUseCustomMap = true;
    }

    private IEnumerator LoadCustomSong(MapData stage, Action<Song> play)
    {
        if (PlaySetup.Current.Own is { } own)
        {
            stage.TakeSong(own.Chart);
            play(own.Song);
            isCustomSong = true;
            yield break;
        }

        if (!IsAllowed(GameConfig.CUSTOM_SONG_ENABLE) || !PlaySetup.Current.Rules.TakesOtherMusic)
            yield break;
        if (PlaySetup.Current.MusicId.Length == 0)
            PlaySetup.Current = PlaySetup.Current with { MusicId = TakeChoice("SONG-", OwnSong) };
        if (PlaySetup.Current.MusicId is not { Length: > 0 } id)
            yield break;
        yield return Fetch(id, found =>
        {
            stage.TakeSong(found);
            play(new(SongCatalogue.Current.Find(id)!));
            isCustomSong = true;
        });
    }
}
