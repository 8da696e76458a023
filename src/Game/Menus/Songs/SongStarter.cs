using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Plays the songs of a list, and sells those that are locked.</summary>
public sealed class SongStarter : Component
{
    public ListSongController list;

    private GameMode Mode => list.gameMode;

    /// <summary>Whether the lanes can be arranged in several ways when this mode is played in the current window.</summary>
    public static bool HasLanes(GameMode mode) => ModeInfo.Of(mode).SceneIn(Screen.IsLandscape) == ModeInfo.Of(GameMode.FreePlayLandscape).Scene;

    /// <summary>Plays a song. Before the first play in a wide window, asks how to arrange the lanes.</summary>
    public void Play(SongLine line)
    {
        list.Remember(line.Song.id);   // so that it is still chosen when the player comes back
        if (line.Song.songType != SongType.ADS && HasLanes(Mode) && SelectTapAreaControlMode.IsNew && SelectTapAreaControlMode.ins is { } lanes)
            lanes.Show(() => PlayGate.Play(line.Song, SetupOf(line)));
        else
            PlayGate.Play(line.Song, SetupOf(line));
    }

    /// <summary>Buys a song and plays it at once.</summary>
    public void Buy(SongLine line) => PlayGate.Buy(line.Song, Mode, () => PlayOpened(line));

    public void Watch(SongLine line) => PlayGate.Watch(line.Song, Mode, () => PlayOpened(line));

    /// <summary>Plays the chosen song, or offers to unlock it.</summary>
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

    /// <summary>Plays a random unlocked song. If all are locked, offers the first one that the player can pay, or perhaps shows an advertised one.</summary>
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
            var any = Dice.Pick(list.Lines);
            if (any.Song.songType == SongType.ADS)
                Play(any);
            else
                Purse.SayTooLittle();
        }
    }

    public PlaySetup SetupOf(SongLine line) => new(line.Song.id)
    {
        Mode = Mode, Difficulty = PlaySetup.Current.Difficulty, IsSwapped = line.IsSwapped,
    };

    private void PlayOpened(SongLine line)
    {
        list.Refresh(line);
        Play(line);
    }

    private void AskToBuy(SongLine line) => PlayGate.Offer(line.Song, Mode, () => PlayOpened(line));
}
