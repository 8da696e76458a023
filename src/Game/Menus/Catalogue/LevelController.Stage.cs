using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

// The stage of the week that the player looks at, loaded in advance.
public sealed partial class LevelController
{
    private Routine? mapPreloadRoutine;

    /// <summary>Template of the preloaded stage. Its music is freed when another one takes its place, or the player would fill the memory by looking through the weeks.</summary>
    public SceneObject? mapPreload
    {
        get;
        set
        {
            if (field != value)
                Gameplay.MusicPlayer.Free(field?.Get<MapData>());
            field = value;
        }
    }

    /// <summary>Id of the song whose stage is preloaded.</summary>
    public string mapPreloadId { get; set; } = "";

    /// <summary>Loads the stage of the current week's first song and, if wanted, plays its music on the story screen.</summary>
    public void LoadMapData(bool isPlayMusic, Action<bool>? callback)
    {
        if (index.OfWeek(currentWeek).FirstOrDefault() is not { } song)
        {
            callback?.Invoke(true);
        }
        else if (mapPreload is not null && mapPreloadId == song.id)
        {
            PlayMusicOfStage(isPlayMusic);
            callback?.Invoke(true);
        }
        else
        {
            mapPreloadRoutine?.Stop();
            (mapPreload, mapPreloadId) = (null, "");
            mapPreloadRoutine = StartRoutine(PreloadMapRoutine(song, isPlayMusic, callback));
        }
    }

    public IEnumerator PreloadMapRoutine(Song song, bool isPlayMusic, Action<bool>? callback)
    {
        yield return Wait.Seconds(1);   // so that no stage is loaded while the player flicks through the weeks
        if (song.isIncludeInBuild)
        {
            var loading = Resources.LoadAsync<SceneObject>("maps/" + song.id);
            yield return loading;
            (mapPreload, mapPreloadId) = (loading.Result, song.id);
        }

        if (mapPreload is not null)
            PlayMusicOfStage(isPlayMusic);
        callback?.Invoke(mapPreload is not null);
    }

    private void PlayMusicOfStage(bool isWanted)
    {
        if (isWanted && WeekSelect.ins is { Object.ActiveInScene: true } && mapPreload?.Get<MapData>()?.musicInst is { } music)
            AudioManager2.Instance.PlayBGMusicTemp(music);
    }
}
