/*
 * Shows one song for one singer and offers either playing it or watching films until it opens.
 * SetInfo must come first, as the other methods read the song and singer it stores. The count of
 * films and the unlock are kept in PlayerProgressStore per song and singer, and Refresh derives
 * the buttons from them.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Online;

namespace LanternBeat.Modes;

/// <summary>A song for trying out a singer. Rewarded ads unlock it for this singer only.</summary>
public sealed class CharacterTestSongUI : Component
{
    public Text songName, adsLeft;
    public SceneObject playButton, filmButton;

    private Song song;
    private string singer = "";

    private int AdsNeeded => song.IsOnline ? song.costAds : GameConfig.NUMBER_ADS_TO_UNLOCK_SONG;

    /// <summary>
    /// A song that is unlocked anyway needs no films. Otherwise, with 3 needed and 1 watched, 2 are
    /// left; surplus films give 0, not a negative number.
    /// </summary>
    private int AdsLeft => song.unlock ? 0 : Math.Max(0, AdsNeeded - PlayerProgressStore.GetCharacterTestAdsSongCount(song.id, singer));

    /// <summary>
    /// The saved unlock keeps the song open even if the number of films needed rises later.
    /// </summary>
    private bool IsOpen => AdsLeft == 0 || PlayerProgressStore.IsCharacterTestSongUnlocked(song.id, singer);

    public void SetInfo(Song shown, CharacterData character)
    {
        (song, singer) = (shown, character.characterID);
        songName.Set(song.songName);
        Refresh();
    }

    /// <summary>
    /// Doesn't check IsOpen, because WatchAds also starts songs that still need more films.
    /// </summary>
    public void Play() => PlayGate.Play(song, new PlaySetup(song.id) { Mode = GameMode.CharacterTest, Difficulty = PlaySetup.Current.Difficulty });

    /// <summary>After each film the song can be played once.</summary>
    public void WatchAds() => RewardFilm.Watch(this.IfHere(() =>
    {
        // Must be stored before AdsLeft is read below, which takes the count from the store again.
        PlayerProgressStore.SetCharacterTestAdsSongCount(song.id, singer, PlayerProgressStore.GetCharacterTestAdsSongCount(song.id, singer) + 1);
        if (AdsLeft == 0)
        {
            PlayerProgressStore.SetCharacterTestSongUnlock(song.id, singer, 1);
            PlayGate.AnnounceUnlock(song);
        }

        EventReporterHub.Instance.Game.ReportValueEvent($"{ModeInfo.Of(GameMode.CharacterTest).FilmLabel}:WatchAds:{singer}:{song.id}", 1);
        Refresh();
        Play();
    }));

    private void Refresh()
    {
        playButton.SetActive(IsOpen);
        filmButton.SetActive(!IsOpen);
        adsLeft.Set($"×{AdsLeft}");
    }
}
