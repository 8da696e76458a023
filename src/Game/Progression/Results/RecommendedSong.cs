/*
 * Fills one song tile from a SongLine and, on a click, plays the song or sends the player through
 * PlayGate first.
 */
using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>A song that players may like to play next. A locked one shows what unlocks it.</summary>
public sealed class RecommendedSong : Component
{
    public Image cover;
    public Text txtName, txtSinger;
    public Pips stars;
    public SceneObject films, coins;
    public Text txtFilms, txtCoins;

    private SongLine line;

    private static GameResultSceneController Flow => GameResultSceneController.ins;

    public void Show(SongLine line)
    {
        // Kept for OnClick and Play, so Show has to run before the tile can be clicked.
        this.line = line;
        cover.picture = line.Cover;
        txtName.Set(line.Song.songName);
        txtSinger.Set(line.Song.singer);
        stars.Value = line.Song.Stars;
        stars.SetActive(line.Lock.IsOpen);
        films.SetActive(line.Lock.Films > 0);
        txtFilms.Set($"x{line.Lock.Films}");
        coins.SetActive(line.Lock.Coins > 0);
        txtCoins.Set($"{line.Lock.Coins}");
    }

    public void OnClick()
    {
        if (Flow.isLeaving)
            return;
        // Coins come before films: a lock with 2 films and 50 coins goes to Offer, and only one
        // without a coin price goes to Watch. Both receive Play as a callback.
        if (line.Lock.IsOpen)
            Play();
        else if (line.Lock.Coins > 0)
            PlayGate.Offer(line.Song, line.Mode, Play);
        else
            PlayGate.Watch(line.Song, line.Mode, Play);
    }

    private void Play() => Flow.Play(PlaySetup.Current.ForSong(line.Song.id));
}
