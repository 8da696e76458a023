using System.IO.Enumeration;
using System.Reflection;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Tools;
using Xunit;

namespace LanternBeat.Online;

/// <summary>Whoever stores something new learns here whether backups need it.</summary>
public sealed class StoredKeysTests : FreshStores
{
    // What nobody misses on another computer, or what would be wrong there. Settings don't have to be listed.
    private static readonly string[] StaysHere =
    [
        // Who this computer is, and what the server has heard from it
        "DeviceIdKey", "device-id", "GetBackupDataIdKey", "country_code", "post_high_score_*", "PostedAs", "Leaderboard*",

        // Copies of what can be downloaded again
        "Cached*", "SongAssetKey_*", "SongData*UrlDownloaded", "ListSongPPCached_*", "ListTotalPPCached_*",

        // The player's own singers, whose files stay here too
        "GifPlayers",

        // Starts of the game, and what counts for a day or less
        "number_time_play_game", "LogCurrentEngineVersion", "IsConvertHighScoreOldToNew", "last_time_*", "last_songs_unlock",
        "NumberAdAccumulateReward", "NumberTimeReceiveAdAccumulateReward", "LastTimeLoginAdAccumulate", "NumTimeGetMoreCoinByAdsInDay", "lastTimeGetMoreCoin",

        // What was shown, and how the menus were left
        "*subScene", "gameintro-*", "is-show-dialog-adjust-latency-audio", "IsPlayRandomMusic", "PlayRepeatMusicType",
        "BannerClickedKey_*", "GetBannerCounters_key", "AdsBannersCacheKey", "SaveBannerEventSubmittionDate_Key",

        // Switches for testers
        "is_enable_remote_config", "IsEnableRemoteConfig_*", "DEBUG_SONGDATAURL", "debug-offset-time",
    ];

    public override void Dispose()
    {
        Application.ForgetData();
        base.Dispose();
    }

    [Fact]
    public void WhatIsStoredIsInBackupsOrStaysHere()
    {
        WriteAll(typeof(Settings), null, "set_");
        string[] settings = [.. Preferences.Keys];
        Assert.Empty(ProgressKeys.Collect());   // a backup may come from a stranger
        Preferences.Close();
        Settings.ApplySetting();   // as they are by default

        PlayASongAndLookAround();
        WriteAll(typeof(PlayerProgressStore), null, "Set", "TrySet", "Add", "Increase");
        foreach (var store in typeof(DataStores).GetProperties().Select(static p => p.GetValue(DataStores.Instance)).OfType<PrefsStorage>())
            WriteAll(store.GetType(), store, "Set", "Add", "Increase", "Mark", "Count", "Save", "Unlock", "GetPublicId", "GetDeviceId", "GetBackupDataId");

        var progress = ProgressKeys.Collect();
        string[] forgotten = [.. Preferences.Keys.Except(settings).Except(progress.Select(static record => record.key)).Where(static key => !Array.Exists(StaysHere, pattern => FileSystemName.MatchesSimpleExpression(pattern, key, ignoreCase: false)))];
        Assert.True(forgotten.Length == 0, $"Backups don't contain {string.Join(", ", forgotten)}. If players would miss it on another computer, add the key to {nameof(ProgressKeys)}, otherwise to {nameof(StaysHere)} in this test.");

        // A backup with the wrong type for a key would lose its value.
        var before = progress.ConvertAll(static record => Read(record.key));
        progress.ForEach(static record => record.DeleteLocal());
        ProgressKeys.Restore(progress);
        Assert.Equal(before, progress.ConvertAll(static record => Read(record.key)));

        static (string, float, string) Read(string key) => (key, Preferences.GetFloat(key), Preferences.GetString(key));
    }

    /// <summary>Wins the last song of a week, buys a note theme, makes a singer, and looks at every menu.</summary>
    private static void PlayASongAndLookAround()
    {
        var play = new TestPlay(new PlaySetup("goldfish") { Mode = GameMode.StoryMode }, chart: TestPlay.Notes((0, 1, 0)));
        new SceneObject("Goals", Scenes.Permanent).Add<AchievementEventHandler>();
        play.Tap(Key.D, 1);
        play.Controller.EndSong();
        play.Load(static () => Scenes.ActiveName == SceneNames.Result, 1 / 60f);
        play.Scene.Run(1);

        PlayerProgressStore.SetCoin(500);
        play.Scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OpenPlace(1);
        play.Scene.Step();
        var wardrobe = Scenes.Find<SelectCharacterViewUI>()!;
        wardrobe.OpenKind(1);
        wardrobe.Shown!.OnCellClick(wardrobe.Shown.Items[3]);
        wardrobe.UnlockWithCoin();
        play.Scene.Step();
        Assert.Equal("seals", DataStores.Instance.ProfileStore.NoteInUse);
        PlayerProgressStore.SetItemInUse("", "star-burst", "Weapon");

        var builder = Resources.Load<SceneObject>("Menus/Screens/CharacterBuilder")!.Clone(play.Scene.Add<Canvas>().Object).Find<CharacterBuilderView>()!;
        play.Scene.Step();
        builder.inputFieldId.Content = "own";
        builder.OnSaveButtonClick();

        foreach (string menu in (string[])["Settings", "Support", SceneNames.EventRegular, SceneNames.Leaderboard, SceneNames.Home])
        {
            play.Scene.Enter(menu);
            play.Scene.Run(1);
        }
    }

    /// <summary>Calls all operations of a store whose names begin like this. New ones are found by themselves.</summary>
    private static void WriteAll(Type type, object? store, params string[] beginnings)
    {
        const BindingFlags Own = BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        foreach (var method in type.GetMethods(Own).Where(m => Array.Exists(beginnings, b => m.Name.StartsWith(b, StringComparison.Ordinal))))
            method.Invoke(store, [.. method.GetParameters().Select(static p => p.HasDefaultValue ? p.DefaultValue : Sample(p.ParameterType))]);
    }

    private static object? Sample(Type type) =>
        type == typeof(string) ? "1"
        : type == typeof(int) ? 1
        : type == typeof(DateTime?) ? new DateTime(2026, 12, 30)
        : type.IsAssignableFrom(typeof(string[])) ? new[] { "1" }
        : Activator.CreateInstance(type);
}
