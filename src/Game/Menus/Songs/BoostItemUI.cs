using Engine;

namespace LanternBeat.Menus;

/// <summary>Short ways from the songs to everything that decorates a play.</summary>
public sealed class BoostItemUI : Component
{
    /// <summary>Comes back to the songs when it is closed.</summary>
    /// <param name="kind">As the screen of cosmetics knows it: Note, Map, Song, HealthBar, TouchEffect, ComboText, CountDownStartGame, or Player.</param>
    public void Open(string kind)
    {
        LevelController.ins.screenName = kind;
        ModeSelectController.ins?.OpenDetail(nameof(ModeSelectScreen.character));
    }

    /// <summary>Who tries a character doesn't change it.</summary>
    protected override void OnStart() => SetActive(LevelController.ins.mode.CanFail);
}
