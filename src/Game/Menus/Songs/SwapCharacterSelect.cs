/*
 * Holds which of two singers is chosen and shows it through marks and icon opacity. Init has to
 * run first, because the lock check and the second singer's selection read the song it stores.
 * Taps end in Choose, directly or, for a locked second singer, by way of a film whose callback
 * unlocks and selects again.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Lets the player sing the part of the song's own singer or that of the opponent, who may have to be unlocked.</summary>
public sealed class SwapCharacterSelect : Component
{
    private const float Unchosen = 0.5f;

    public Image char1Image, char2Image;

    /// <summary>Marks on the chosen singer.</summary>
    public SceneObject gSelect1, gSelect2;
    public SceneObject? gLockChar2;
    public SceneEvent<bool> onChange = new();

    private Song song;

    public bool isSwapCharacter { get; private set; }

    public void Init(Song song) => Init(song, isSwapped: false);

    public void Init(Song song, bool isSwapped)
    {
        this.song = song;
        (char1Image.picture, char2Image.picture) = (song.myCharacterIcon, song.opCharacterIcon);
        // Show instead of Choose, so setting up a song doesn't raise onChange.
        Show(isSwapped);
        RefreshLock();
    }

    public void SelectChar1() => Choose(false);

    public void SelectChar2()
    {
        if (song.IsSwapCharacterUnlocked())
            Choose(true);
        else
            RewardFilm.Watch(OnUnlockAdWatched);
    }

    public void SwapCharacter()
    {
        if (isSwapCharacter)
            SelectChar1();
        else
            SelectChar2();
    }

    public void RefreshLock() => gLockChar2?.SetActive(!song.IsSwapCharacterUnlocked());

    private void OnUnlockAdWatched()
    {
        // Must come before SelectChar2, which checks the lock again and would otherwise start
        // another film.
        song.UnlockSwapCharacter();
        RefreshLock();
        SelectChar2();
        EventReporterHub.Instance.Game.ReportValueEvent("SwapCharacter:Unlock:" + song.id, 1);
    }

    private void Choose(bool isSwapped)
    {
        Show(isSwapped);
        // Raised after Show, so listeners already read the new isSwapCharacter, and raised even if
        // the choice is unchanged.
        onChange.Invoke(isSwapped);
    }

    private void Show(bool isSwapped)
    {
        isSwapCharacter = isSwapped;
        gSelect1.SetActive(!isSwapped);
        gSelect2.SetActive(isSwapped);
        char1Image.Object.Alpha = isSwapped ? Unchosen : 1;
        char2Image.Object.Alpha = isSwapped ? 1 : Unchosen;
    }
}
