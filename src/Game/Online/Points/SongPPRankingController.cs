/*
 * Lists one player's best songs, from the cache first and then from the server. The public Open
 * notes whose songs are wanted, and the override without parameters loads them if that player
 * isn't shown already. Requests remember their key, so an answer that arrives after a switch to
 * another player can't replace the list. FindSong leads from a row to the search in Free Play.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>The best songs of one player by performance points, shown over the ranking.</summary>
public sealed class SongPPRankingController : BoardList
{
    public SongPPRankingItemUI row;
    public Text playerNameTxt;
    public Image playerAvatarImg;
    public PlayerPPRankingController playerPPRankingController;

    private LeaderboardSongPP[] songs = [];
    private string playerKey = "";
    /// <summary>
    /// Key of the player whose songs were last requested, or empty after a failure.
    /// </summary>
    private string shownKey = "";

    protected override int Count => songs.Length;

    protected override float RowSize => 200;

    protected override string EmptyText => TextTranslator.Translate("No songs here yet");

    protected override ListCell GetRow(ListView list, int index)
    {
        var cell = list.Take(row);
        cell.SetInfo(songs[index], index, this);
        return cell;
    }

    /// <param name="playerKey">Public id of the player.</param>
    public void Open(string playerKey, string playerName, Picture? face)
    {
        // Set before the panel is activated, because loading reads the key.
        this.playerKey = playerKey;
        playerNameTxt.Set(playerName);
        playerAvatarImg.picture = face;
        SetActive(true);
    }

    public void Hide() => Object.Dissolve();

    /// <summary>Leaves the ranking and searches for the song in Free Play.</summary>
    public void FindSong(string songId)
    {
        // A song missing from the catalogue gives an empty screen name, so no search is requested.
        string screen = SongCatalogue.Current.Find(songId) is { } song ? "search_" + song.songName : "";
        if (ModeSelectController.ins is not { } menu)
        {
            // Without a menu in this scene, a static field carries the target over, so it must be
            // set before the scene loads.
            ModeSelectController.preSubscene = screen;
            Scenes.Root.Find<SceneController>()?.LoadScene(SceneController.SCENE_MODE_SELECT);
            return;
        }

        menu.OpenSubScreen(screen);
        Hide();
        playerPPRankingController.SetActive(false);
    }

    protected override void Open()
    {
        if (playerKey == shownKey)
            return;
        shownKey = playerKey;
        // Without a readable cache, an empty response clears the rows of the previous player.
        Show(GameUtils.FromJson<GetPlayerPPLeaderboardResponse>(PlayerProgressStore.GetListSongPPCached(playerKey), "The kept best songs") ?? new());
        Load();
    }

    protected override void Fetch()
    {
        // A local copy, since playerKey can change before the answer arrives.
        string key = playerKey;
        ApplicationClient.Instance.LeaderboardClient.GetPlayerPPLeaderboard(
            new(key), this.IfHere<GetPlayerPPLeaderboardResponse>(answer => Keep(key, answer)), this.IfHere(() => Fail(key)));
    }

    protected override void ShowOwn()
    {
        // The local list holds this player's songs, so for others nothing changes. MakeKey builds
        // the same joined text as the server's entries, which lets rows read both alike.
        if (playerKey == DataStores.Instance.ProfileStore.GetPublicId())
            Show(new() { board = [.. PPRankingService.LoadSongPPList().listPlayerPP.Select(static song => new LeaderboardSongPP
            {
                playerId = LeaderboardSongPP.MakeKey(song.songId, song.mostPP, song.difficulty, song.speed),
                score = song.pp,
            })] });
    }

    private void Keep(string key, GetPlayerPPLeaderboardResponse answer)
    {
        // Cached under the requested key even if the player has moved on: A's late answer is kept
        // for A while B stays on screen.
        PlayerProgressStore.SetListSongPPCached(key, GameUtils.ToPrettyJson(answer));
        if (key == playerKey)
            Show(answer);
    }

    private void Fail(string key)
    {
        if (key != playerKey)
            return;
        shownKey = "";   // so that the next look tries again
        ShowFailure();
    }

    private void Show(GetPlayerPPLeaderboardResponse answer)
    {
        songs = Array.FindAll(answer.board, static entry => SafePath.IsInside(entry.PlayerId));   // strangers can send any text as an id
        // Songs that the catalogue lacks show their id as title.
        foreach (var entry in songs)
            entry.Name = SongCatalogue.Current.Find(entry.PlayerId)?.songName ?? entry.PlayerId;
        ShowRows();
    }
}
