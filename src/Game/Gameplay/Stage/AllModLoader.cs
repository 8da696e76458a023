using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Shows several stages during one song, with short fades between them. The next ones are loaded while the song plays.</summary>
public sealed class AllModLoader : Component
{
    private const float FadeSeconds = 0.1f;

    /// <summary>Stages in the order in which they appear.</summary>
    public List<TimingMap> listMapId = [];

    /// <summary>Number of stages that are kept loaded. The current one and the next always are.</summary>
    public int mapPoolSize = 5;

    /// <summary>Covers the stage, but not the notes, while it changes.</summary>
    public SceneObject cover;

    // Copies for this play, since the template's own entries outlive it.
    private List<TimingMap> maps = [];

    /// <summary>Whether all stages that should be ready are loaded.</summary>
    public bool isLoadMapDone { get; private set; }

    public int currentMapIndex { get; private set; }

    public bool isSwitching { get; private set; }

    private static IPlayerStorage Choices => DataStores.Instance.ProfileStore;

    public TimingMap? GetCurrentMap() => currentMapIndex < maps.Count ? maps[currentMapIndex] : null;

    /// <summary>Returns null if no stage follows.</summary>
    public TimingMap? GetNextMap() => currentMapIndex + 1 < maps.Count ? maps[currentMapIndex + 1] : null;

    /// <summary>Loads the next stages one after the other, and leaves out those that can't be found. A loading screen names them. A routine.</summary>
    public IEnumerator LoadMaps()
    {
        isLoadMapDone = false;
        int pool = Math.Max(2, mapPoolSize);
        for (int i = currentMapIndex; i < Math.Min(currentMapIndex + pool, maps.Count);)
        {
            if (maps[i].map is null)
            {
                if (SceneLoading.IsShown)
                    SceneLoading.Instance.ShowCustomLoadingText(TextTranslator.Translate(
                        "Loading map {0} - progress {1}", Path.GetFileName(maps[i].mapId), 100 * i / Math.Min(pool, maps.Count)));
                var load = Resources.LoadAsync<SceneObject>("maps/" + maps[i].mapId);
                yield return load;
                if (load.Result is not { } template)
                {
                    Log.Error($"A medley lacks the stage {maps[i].mapId}.");
                    maps.RemoveAt(i);
                    continue;
                }

                yield return null;   // cloned one frame after it was read, to spread the work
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

    /// <summary>Shows the current stage and gives its characters their parts.</summary>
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

    /// <summary>Changes to the next stage. The old one is only deactivated, since destroying it would take too long during the song.</summary>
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

    /// <summary>Gives a part to the new stage's character, unless the player has chosen one. Without a new character the old one stays.</summary>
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
