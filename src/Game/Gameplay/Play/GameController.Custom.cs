using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// A stage or a song that the player has chosen for this play. What can't be had is said, and the song's own takes its place.
public partial class GameController
{
    private const string SongKey = "SONG-InUseCharacter";
    private const string OwnSong = "default-song";

    /// <summary>The song's stage, while a chosen one stands in its place: its characters, music and chart are played.</summary>
    private MapData? characterSource;

    public string customMapId { get; set; } = PlayerStorage.DefaultMap;
    public bool isUseCustomMap { get; set; }
    public bool isCustomSong { get; set; }

    private static bool IsAllowed(int kind) => GameConfig.CUSTOM_MAP_OR_SONG_ENABLE is var allowed && (allowed == GameConfig.ENABLE_ALL || allowed == kind);

    /// <summary>Each choice holds for one play.</summary>
    private static string TakeChoice(string key, string own)
    {
        string chosen = Preferences.GetString(key, own);
        Preferences.Delete(key);
        return chosen.Length > 0 ? chosen : own;
    }

    private static IEnumerator Fetch(string id, Action<MapData> use)
    {
        if (LevelController.ins.GetSong(id) is { } song)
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

    private static void TakeSong(MapData from, MapData into)
    {
        (into.musicInst, into.musicVoice, into.noteDatas, into.voiceData) = (from.musicInst, from.musicVoice, from.noteDatas, from.voiceData);
        into.noteMappingData = from.noteMappingData;
    }

    private IEnumerator LoadCustomStage()
    {
        if (!IsAllowed(GameConfig.CUSTOM_MAP_ENABLE) || !mapData!.isAllowChangeCharacter || !Preferences.Has(PlayerStorage.MapKey))
            yield break;
        customMapId = TakeChoice(PlayerStorage.MapKey, PlayerStorage.DefaultMap);
        if (customMapId != PlayerStorage.DefaultMap)
            yield return Fetch(customMapId, TakeStage);
    }

    private void TakeStage(MapData template)
    {
        characterSource = mapData!;
        characterSource.SetActive(false);
        mapData = template.Object.Clone(background).Need<MapData>();
        TakeSong(characterSource, mapData);
        isUseCustomMap = true;
    }

    private IEnumerator LoadCustomSong(MapData stage, Action<Song> play)
    {
        DataTransaction.Instance.hasCustomSong = false;
        if (!IsAllowed(GameConfig.CUSTOM_SONG_ENABLE) || !LevelController.ins.CanCustomMusicSong() || !Preferences.Has(SongKey))
            yield break;
        string id = TakeChoice(SongKey, OwnSong);
        if (id == OwnSong)
            yield break;
        yield return Fetch(id, found =>
        {
            TakeSong(found, stage);
            play(new(LevelController.ins.GetSong(id)!));
            isCustomSong = DataTransaction.Instance.hasCustomSong = true;
        });
    }
}
