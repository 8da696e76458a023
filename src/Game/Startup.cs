using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat;

/// <summary>Creates the services that exist in all scenes. Each can use those that are created before it.</summary>
public static class Startup
{
    /// <summary>Returns the folder <c>assets</c>: beside the published program, or further up during development. Null if there is none.</summary>
    public static string? FindAssets()
    {
        for (string? folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "assets")))
                return Path.Combine(folder, "assets");
        return null;
    }

    /// <summary>Starts to read in the background what the services and the first scene will need, while the window opens.</summary>
    public static void ReadAhead(string scene)
    {
        Resources.LoadAsync<SongData>("SongData");
        Resources.LoadAsync<SceneObject>("Scenes/" + scene);
    }

    public static void CreateServices()
    {
        Preferences.Open(Application.DataFolder);
        Preferences.SavingFailed = static () =>
            ToastManager.Instance.showToast(TextTranslator.Translate("Your progress can't be saved. Is the disk full?"), mark: ToastMark.Error);
        Add<PreferenceSaver>();
        Add<TimeZoneReader>();
        PlayerProgressStore.BeginRun();
        FileFetch.DeleteLeftovers();

        // Settings: the remote values of the last run apply at once, those sent now from the first frame on.
        RemoteConfig.Source = new RemoteValueFile(Path.Combine(Application.DataFolder, "remote-config.json"));
        Add<RemoteConfig>();

        _ = AudioManager2.Instance;
        Settings.ApplySetting();
        _ = AdsManager.Instance;
        TextTranslator.TranslateTemplates();
        Overlay.PrepareAll();
        _ = PoolReturns.Instance;
        Coroutiner.StartRoutine(ReadLater());

        // Songs and progress. Newer catalogues arrive while the home screen is shown.
        Add<LevelController>();
        Add<ScorePost>();
        Add<SongDataLoaderController>();
        Add<AchievementEventHandler>();
        _ = AdAccumulateRewardController.Instance;
        _ = AdBannerRewardController.Instance;
    }

    /// <summary>Reads in the background what mode select, a first play and its end will need, while the player looks at the first scene.</summary>
    private static IEnumerator ReadLater()
    {
        yield return Wait.RealSeconds(1);
        yield return Resources.LoadAsync<GachaMasterCollection>(GachaMasterCollection.Path);
        yield return SelectedCharacterResource.ReadAhead();
        yield return Resources.LoadAsync<AchievementCollection>(AchievementCollection.Path);
    }

    private static void Add<T>() where T : Component, new() => new SceneObject(typeof(T).Name, Scenes.Permanent).Add<T>();
}
