using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Plays the songs of a list, and sells those that aren't the player's yet.</summary>
public sealed class SongStarter : Component
{
    public ListSongController list;

    private GameMode Mode => list.gameMode;

    /// <summary>Plays in such a window have lanes that can lie in several places.</summary>
    public static bool HasLanes(GameMode mode) => ModeInfo.Of(mode).SceneIn(Screen.IsLandscape) == ModeInfo.Of(GameMode.FreePlayLandscape).Scene;

    /// <summary>Before the first wide play it asks where the lanes shall be.</summary>
    public void Play(SongLine line)
    {
        list.Remember(line.Song.id);   // the player comes back to it, whichever was chosen
        if (line.Song.songType != SongType.ADS && HasLanes(Mode) && SelectTapAreaControlMode.IsNew && SelectTapAreaControlMode.ins is { } lanes)
            lanes.Show(() => PlayGate.Play(line.Song, SetupOf(line)));
        else
            PlayGate.Play(line.Song, SetupOf(line));
    }

    /// <summary>What is bought is played at once.</summary>
    public void Buy(SongLine line) => PlayGate.Buy(line.Song, Mode, () => PlayOpened(line));

    public void Watch(SongLine line) => PlayGate.Watch(line.Song, Mode, () => PlayOpened(line));

    /// <summary>Plays the chosen song, or buys it.</summary>
    public void PlayChosen()
    {
        if (list.Chosen is not { } line)
            return;
        if (line.Lock.IsOpen)
            Play(line);
        else if (line.Lock.Coins > 0)
            AskToBuy(line);
        else if (line.Lock.Films > 0)
            Watch(line);
    }

    /// <summary>Plays any song that is open; if none is, offers one that the player can pay.</summary>
    public void OnClickPlayRandomSong()
    {
        if (list.Lines.Where(static l => l.Lock.IsOpen && l.Song.songType != SongType.ADS).ToList() is { Count: > 0 } open)
        {
            list.Choose(Dice.Pick(open));
            list.Reveal();
            Play(list.Chosen!);
        }
        else if (list.Lines.FirstOrDefault(static l => l.Lock.Coins > 0 && l.Lock.Coins <= PlayerProgressStore.GetCoin()) is { } affordable)
        {
            AskToBuy(affordable);
        }
        else if (list.Lines.Count > 0)
        {
            Purse.SayTooLittle();
        }
    }

    public PlaySetup SetupOf(SongLine line) => new(line.Song.id)
    {
        Mode = Mode, Difficulty = LevelController.ins.gameDifficultMode, IsSwapped = line.IsSwapped,
    };

    private void PlayOpened(SongLine line)
    {
        list.Refresh(line);
        Play(line);
    }

    private void AskToBuy(SongLine line) => PlayGate.Offer(line.Song, Mode, () => PlayOpened(line));
}
