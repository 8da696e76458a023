/*
 * Fills the local stores with progress, sends it to the server through BackupClient and checks
 * what the stores hold after a backup and after a restore. A successful backup empties the local
 * progress, so coins fall back to 100; a restore merges the saved values into whatever has been
 * earned since. Play, Backup and Restore at the end of the class serve the tests that need no
 * screen, while two others click through the popups of the Settings scene. The stores, the
 * preferences and GameConfig.CONTENT_HOST are static, so a test must choose its server before it
 * sends anything.
 */
using System.Text;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Online;

/// <summary>Progress leaves for the server and comes back whole.</summary>
public sealed class BackupTests : OnlineWorld
{
    private static IPlayerStorage Profile => DataStores.Instance.ProfileStore;

    private static BackupClient Client => ApplicationClient.Instance.BackupClient;

    [Fact]
    public void NothingIsMissingOrLowerAfterTwoBackupsAndAMove()
    {
        Play(score: 900, coins: 400, week: 3, "a", "b");
        Profile.SetPlayerName("Ann Lee");
        PlayerProgressStore.SetNoteColor("seals-2", new(0.25f, 0.5f, 1));
        PlayerProgressStore.TrySetStars("song", 2);
        PlayerProgressStore.SetCharacterUnlock("", "star-burst", 1, "Weapon");
        DataStores.Instance.AchievementStore.SetAchievementCollected("first");
        DataStores.Instance.HardModeStore.SetHardModeUnlock("a", 1);
        DataStores.Instance.AchievementStore.AddNoMissedSong("", "1", "a");
        // The ids are read before the first backup because they are compared at the end. The
        // backup id has to outlive the clearing: the second backup asks for it anew, and
        // Restore(id) must still find song "c", which only that second backup contains.
        string id = Profile.GetBackupDataId(), known = Profile.GetPublicId(), hidden = Profile.GetDeviceId();
        Assert.True(Backup());
        // Success clears the local side, down to the name. The next round therefore starts from
        // 100 coins and week 0, and its save is poorer than the first in nearly everything.
        Assert.Equal((100, 0, false), (PlayerProgressStore.GetCoin(), Profile.CurrentWeekUnlock, Profile.HasPlayerName()));

        Play(score: 500, coins: 20, week: 1, "c");
        DataStores.Instance.AchievementStore.AddNoMissedSong("", "1", "c");
        Assert.True(Backup());

        ChangeComputer();
        Play(score: 950, coins: 0, week: 0, "d");
        PlayerProgressStore.SetLoginDay("spring", 2);
        Assert.True(Restore(id));

        // The higher value wins, and nothing is added up. The saves hold 100 + 400 = 500 and 100 +
        // 20 = 120 coins and the new computer has 100, so 500 remain. The score is the highest of
        // 900, 500 and 950, the week the highest of 3, 1 and 0.
        Assert.Equal((500, 950, 3), (PlayerProgressStore.GetCoin(), PlayerProgressStore.GetHighScore(GameMode.FreePlay, "song"), Profile.CurrentWeekUnlock));
        Assert.Equal(2, PlayerProgressStore.GetStars("song"));
        Assert.Equal(["a", "b", "c", "d"], PPRankingService.LoadSongPPList().listPlayerPP.Select(song => song.songId).Order());
        Assert.Equal(["a", "c"], DataStores.Instance.AchievementStore.GetNoMissedSongs("", "1"));
        Assert.True(DataStores.Instance.AchievementStore.IsAchievementCollected("first") && PlayerProgressStore.IsCharacterUnlocked("", "star-burst", "Weapon"));
        Assert.True(DataStores.Instance.HardModeStore.IsHardModeUnlocked("a"));
        Assert.Equal(new(0.25f, 0.5f, 1), PlayerProgressStore.GetNoteColor("seals-2"));
        Assert.Equal(("Ann Lee", known, 2), (Profile.GetPlayerName(), Profile.GetPublicId(), PlayerProgressStore.GetLoginDay("spring")));
        // The public id travels with the save, but the device id and the backup id do not: the new
        // computer keeps its own, so later backups from there go under another id.
        Assert.NotEqual(hidden, Profile.GetDeviceId());
        Assert.NotEqual(id, Profile.GetBackupDataId());
    }

    [Fact]
    public void TheIdThatWasCopiedBringsTheProgressToAnotherComputer()
    {
        Scene.Add<LevelController>();
        PlayerProgressStore.SetCoin(777);
        Scene.Enter("Settings");
        var backup = Scene.Root.Find<BackupGameDataPopup>()!;
        backup.Show();
        backup.OnCopyIdButtonClicked();
        backup.OnBackupDataButtonClicked(backup.Object.Find<Button>()!);
        // Coins back at 100 show that the server has answered and the local progress was cleared.
        // Changing the computer before that could leave nothing to restore.
        Scene.WaitFor(static () => PlayerProgressStore.GetCoin() == 100);

        ChangeComputer();
        Scene.Enter("Settings");
        var restore = Scene.Root.Find<RestoreGameDataPopup>()!;
        restore.Show();
        // Blanks around the id imitate careless pasting; the popup has to find the backup all the
        // same.
        restore.backupDataId.Content = $" {Clipboard.Text} ";
        restore.OnRestoreDataButtonClicked();
        Scene.WaitFor(static () => PlayerProgressStore.GetCoin() == 777);
    }

    /// <summary>
    /// A value that changes between sending and answer is kept whole, while untouched values are
    /// cleared. The coins are 100 + 50 when sent and 157 when the answer comes, so 157 stay rather
    /// than 107; the high score did not change and drops to 0.
    /// </summary>
    [Fact]
    public void WhatWasEarnedWhileTheBackupWasOnItsWayStays()
    {
        Play(score: 900, coins: 50, week: 1, "a");
        // Null means that no answer has come yet, which lets the wait below end on success as well
        // as on failure.
        bool? isDone = null;
        Client.Backup(Profile.GetBackupDataId(), _ => isDone = true, () => isDone = false);
        PlayerProgressStore.AddCoin(7);
        Scene.WaitFor(() => isDone is not null);

        Assert.Equal((true, 157, 0), (isDone, PlayerProgressStore.GetCoin(), PlayerProgressStore.GetHighScore(GameMode.FreePlay, "song")));
    }

    [Fact]
    public void TheChosenSingerLeavesAndComesBackWithTheProgress()
    {
        Scene.Add<LevelController>();
        var singers = SelectedCharacterResource.Instance;
        // First throws if the collection has no singer besides the usual one, so the test needs at
        // least two.
        string usual = singers.Player.Resource.Id, chosen = singers.GetCollection("players").characterResources.First(singer => singer.Id != usual).Id;
        Preferences.SetString("InUseCharacter", chosen);
        // The preference was written behind the back of the singers, so the selection is reset to
        // take it up before the backup.
        singers.ResetSelectedCharacter();

        Assert.True(Backup());
        Assert.Equal(usual, singers.Player.Resource.Id);
        Assert.True(Restore(Profile.GetBackupDataId()));
        Assert.Equal(chosen, singers.Player.Resource.Id);
    }

    /// <summary>
    /// Clearing may only follow a confirmed backup. The 100 + 50 coins must still be there after
    /// each kind of trouble, and a restore under the same trouble has to report failure too.
    /// </summary>
    [Theory]
    [InlineData("cut")]
    [InlineData("empty")]
    [InlineData("unknown")]
    public void AFailedBackupTakesNothing(string trouble)
    {
        Play(score: 900, coins: 50, week: 1, "a");
        MakeTrouble(trouble);

        Assert.False(Backup());
        Assert.Equal(150, PlayerProgressStore.GetCoin());
        Assert.False(Restore(Profile.GetBackupDataId()));
    }

    /// <summary>
    /// The answers are, in turn: no list, a list with an empty entry and a null key, a known key
    /// without data, the same property twice, and half of a surrogate pair, which is no valid text.
    /// Raw literals keep that last escape as typed, so it is the JSON reader that meets it.
    /// </summary>
    [Theory]
    [InlineData("""{ "backupDatas": null }""")]
    [InlineData("""{ "backupDatas": [null, { "key": null, "data": "5" }] }""")]
    [InlineData("""{ "backupDatas": [{ "key": "last-time-login", "data": null }] }""")]
    [InlineData("""{ "backupDatas": [], "backupDatas": [] }""")]
    [InlineData("""{ "backupDatas": [{ "key": "PlayerCoin", "data": "\ud800" }] }""")]
    public void AnAnswerWithoutProgressIsAFailure(string answer)
    {
        using var other = new LoopbackServer { Answer = Encoding.UTF8.GetBytes(answer) };
        GameConfig.CONTENT_HOST = other.Address;
        PlayerProgressStore.SetLoginDay("spring", 1);
        // Gives the third answer a stored value to meet, so that null is merged with something and
        // not just put into a gap.
        Preferences.SetString("last-time-login", "01/02/2026 10:00");

        Assert.False(Restore("id"));
    }

    /// <summary>
    /// Escape must end only the waiting. The loading screen is still up after one second without an
    /// answer, and after the key it is gone while the popup beneath stays open for another try.
    /// </summary>
    [Fact]
    public void EscapeGivesUpOnASilentServer()
    {
        using var silent = new SilentServer();
        GameConfig.CONTENT_HOST = silent.Address;
        Scene.Add<LevelController>();
        Scene.Enter("Settings");
        var popup = Scene.Root.Find<BackupGameDataPopup>()!;
        popup.Show();
        popup.OnBackupDataButtonClicked(popup.Object.Find<Button>()!);
        Scene.Run(1);
        Assert.NotNull(Scenes.Find<AlphaLoading>());

        Scene.Strike(Key.Escape);
        Scene.Run(1);
        Assert.Null(Scenes.Find<AlphaLoading>());
        Assert.True(popup.Object.IsActive);
    }

    /// <summary>Somebody may offer a backup with "free coins". It must not change or break anything else.</summary>
    [Fact]
    public void ASaveOfAStrangerBringsOnlyProgress()
    {
        string id = Profile.GetBackupDataId();
        // Mixes progress with things a save must not touch: a foreign backup id, a server address
        // and a setting. Other entries have permitted keys but useless data, such as coins that
        // are no number and a song list with null in it.
        List<BackupData> save =
        [
            new() { key = "PlayerCoin", data = "lots", typeCode = 18 },
            new() { key = "gachaItem_token", data = "5", typeCode = 18 },
            new() { key = "GetBackupDataIdKey", data = "stranger" },
            new() { key = "CONTENTHOST", data = "http://127.0.0.2" },
            new() { key = "volume_level", data = "10", typeCode = 9 },
            new() { key = PlayerStorage.PlayerTokenKey, data = "–\n" },
            new() { key = "listPlayerPP_pp10", data = """{ "listPlayerPP": [null, { "songId": null, "pp": 9 }] }""", typeCode = 18 },
        ];
        PlayerProgressStore.AddCoin(50);

        // The slice takes entries 2 to 4, the backup id, the address and the volume. None of them
        // is progress, so the restore reports failure; the whole save succeeds because it also
        // brings the five tokens.
        Assert.False(ProgressKeys.Restore(save[2..5]));
        Assert.True(ProgressKeys.Restore(save));
        Assert.Equal((id, 150, 5), (Profile.GetBackupDataId(), PlayerProgressStore.GetCoin(), PlayerProgressStore.GetGachaItemCount("token")));
        Assert.False(Preferences.Has("CONTENTHOST") || Preferences.Has("volume_level"));
        Assert.Equal(0, PPRankingService.TotalPP());
        // The save also held a player token with a line break and a dash outside ASCII. An
        // ordinary request must still get its answer afterwards.
        Assert.NotNull(Ask<GetSongLeaderboardResponse>((ok, no) => ApplicationClient.Instance.LeaderboardClient.GetSongLeaderboard(new("b", GameMode.FreePlay), ok, no)));
    }

    /// <summary>
    /// Coins are added to those already there, while the week is set outright. Each song is
    /// recorded with the same 100 points, so tests tell songs apart by id alone.
    /// </summary>
    private static void Play(int score, int coins, int week, params string[] songs)
    {
        PlayerProgressStore.TrySetHighScore(GameMode.FreePlay, "song", score);
        PlayerProgressStore.AddCoin(coins);
        Profile.SetCurrentWeekUnlock(week);
        foreach (string song in songs)
            PPRankingService.RecordSongPP(song, 100, 100, GameDifficultMode.normal, speed: 1);
    }

    private bool Backup() => Ask<GeneralResponse>((ok, no) => Client.Backup(Profile.GetBackupDataId(), ok, no)) is not null;

    /// <summary>
    /// The success callback of Restore brings no value, but Ask marks success by a result that is
    /// not null. The id is handed on to serve as that result.
    /// </summary>
    private bool Restore(string id) => Ask<string>((ok, no) => Client.Restore(id, () => ok(id), no)) is not null;
}
