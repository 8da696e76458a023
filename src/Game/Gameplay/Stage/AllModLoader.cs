using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Lets a song wander from stage to stage. Each comes at its time behind a short fade; those ahead are made while the song plays.</summary>
public sealed class AllModLoader : Component
{
    private const float FadeSeconds = 0.1f;

    /// <summary>In the order in which they come.</summary>
    public List<TimingMap> listMapId = [];

    /// <summary>So many are kept ready, with the one that is seen.</summary>
    public int mapPoolSize = 5;

    /// <summary>Lies over the stage, and below the notes.</summary>
    public SceneObject cover;

    // Those of this play: the template's own outlive it.
    private List<TimingMap> maps = [];

    /// <summary>As many are ready as should be.</summary>
    public bool isLoadMapDone { get; private set; }

    public int currentMapIndex { get; private set; }

    public bool isSwitching { get; private set; }

    private static IPlayerStorage Choices => DataStores.Instance.ProfileStore;

    public TimingMap? GetCurrentMap() => currentMapIndex < maps.Count ? maps[currentMapIndex] : null;

    /// <summary>Null at the end.</summary>
    public TimingMap? GetNextMap() => currentMapIndex + 1 < maps.Count ? maps[currentMapIndex + 1] : null;

    /// <summary>Makes the stages that come next, one after the other. A routine. What can't be found is left out.</summary>
    public IEnumerator LoadMaps()
    {
        isLoadMapDone = false;
        for (int i = currentMapIndex; i < Math.Min(currentMapIndex + mapPoolSize, maps.Count);)
        {
            if (maps[i].map is null)
            {
                var load = Resources.LoadAsync<SceneObject>("maps/" + maps[i].mapId);
                yield return load;
                if (load.Result is not { } template)
                {
                    Log.Error($"A medley lacks the stage {maps[i].mapId}.");
                    maps.RemoveAt(i);
                    continue;
                }

                yield return null;   // not in the frame in which it was read
                var made = maps[i].map = template.Clone(Object.Parent, active: false);
                Scenes.Prepare(made);
                yield return null;
                foreach (var singer in made.Get<MapData>()?.Everybody() ?? [])
                    yield return singer.LoadCharacterResource();
            }

            i++;
        }

        isLoadMapDone = true;
    }

    /// <summary>Puts the current stage before the player's eyes.</summary>
    public void SetCurrentMap()
    {
        if (GameController.THIS is not { mapData: { } stage } || GetCurrentMap() is not { map: { } map } current)
            return;
        Log.Info("All mod load map " + current.mapId);
        map.SetActive(true);
        if (map.Get<MapData>() is not { } own)
            return;
        Invite(own.myPlayer, Choices.IsCharacterChanged, stage, stage.ChangeMyPlayerInMap);
        Invite(own.opPlayer, Choices.IsOpponentChanged, stage, stage.ChangeOpPlayerInMap);
        Invite(own.companionPlayer, Choices.IsCompanionChanged, stage, stage.ChangeCompanionInMap);
        stage.textScoreBonusEffect = own.textScoreBonusEffect ?? stage.textScoreBonusEffect;
        stage.tapEffect = own.tapEffect ?? stage.tapEffect;
        stage.animCustomGameOver = own.animCustomGameOver ?? stage.animCustomGameOver;
    }

    protected override void OnCreate() => maps = [.. listMapId.Select(static entry => new TimingMap { time = entry.time, mapId = entry.mapId })];

    protected override void OnUpdate()
    {
        if (isSwitching || GameController.THIS?.musicController is not { } music || GetNextMap() is not { map: not null } next || music.GetCurrentTimePlay() <= next.time)
            return;
        isSwitching = true;
        StartRoutine(Switch());
    }

    /// <summary>The old stage only goes to sleep: to destroy it now would cost time that the song doesn't have.</summary>
    private IEnumerator Switch()
    {
        cover.FadeTo(1, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        var old = GetCurrentMap()?.map;
        currentMapIndex++;
        SetCurrentMap();
        old?.SetActive(false);
        cover.FadeTo(0, FadeSeconds);
        isSwitching = false;
        if (isLoadMapDone)
            yield return LoadMaps();
    }

    /// <summary>A stage's own singer takes the part, unless the player has chosen one. Whoever isn't replaced moves on with the song.</summary>
    private static void Invite(Character? guest, bool isChosen, MapData stage, Action<SceneObject> cast)
    {
        if (guest is null || isChosen)
        {
            guest?.SetActive(false);
            return;
        }

        Character?[] before = [stage.myPlayer, stage.opPlayer, stage.companionPlayer];
        guest.Object.SetParent(before.OfType<Character>().First().Object.Parent, stayInPlace: true);
        cast(guest.Object);
        foreach (var singer in before)
        {
            if (singer is null || singer == stage.myPlayer || singer == stage.opPlayer || singer == stage.companionPlayer)
                continue;
            GameController.THIS!.musicController.Remove(singer.Object);
            singer.SetActive(false);
        }
    }
}
