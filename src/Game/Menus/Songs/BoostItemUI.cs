using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Shortcuts from the song list to the cosmetics.</summary>
public sealed class BoostItemUI : Component
{
    /// <summary>The shortcut to the stages.</summary>
    public SceneObject stages;

    /// <summary>Opens one kind of cosmetics. When that screen closes, the songs are shown again.</summary>
    /// <param name="kind">Note, Map, Song, HealthBar, TouchEffect, ComboText, CountDownStartGame, or Player.</param>
    public void Open(string kind)
    {
        LevelController.ins.screenName = kind;
        ModeSelectController.ins?.OpenDetail(nameof(ModeSelectScreen.character));
    }

    /// <summary>Hidden in the character test, which uses no cosmetics.</summary>
    protected override void OnStart()
    {
        SetActive(PlaySetup.Current.Rules.CanFail);
        if (!PlaySetup.Current.Rules.TakesOtherStage)
            stages.SetActive(false);
    }
}
