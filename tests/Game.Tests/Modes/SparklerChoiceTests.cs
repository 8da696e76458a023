/*
 * Walks through the sheet that sells sparklers, starting with 100 coins. It steps with PrevGun and
 * NextGun, buys or uses the chosen one through the list, and compares the saved sparkler and coins
 * after each step.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Modes;

/// <summary>The sheet with sparklers, over the songs of the range.</summary>
public class SparklerChoiceTests
{
    [Fact]
    public void ASparklerIsBoughtOnceAndUsed()
    {
        Preferences.Close();
        var scene = new TestScene(Assets.Folder);
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        PlayerProgressStore.SetCoin(100);
        var sheet = scene.Add("Modes/Range/Sparklers").Need<SelectGunController>();
        scene.Step();
        sheet.Show();
        scene.Step();
        Assert.Equal("sparkler-tube", sheet.list.chosenId);

        sheet.PrevGun();   // round to the last, which costs 120
        Assert.Equal("lantern-slingshot", sheet.list.chosenId);
        // 100 coins don't reach for 120, so neither the sparkler in use nor the coins may change.
        sheet.list.OnUnlockWithCoin();
        Assert.Equal(("sparkler-tube", 100), (PlayerProgressStore.CurrentGunId, PlayerProgressStore.GetCoin()));

        sheet.PrevGun();
        sheet.list.OnUnlockWithCoin();
        // The second press must cost nothing: 100 - 80 leaves 20.
        sheet.list.OnUnlockWithCoin();
        Assert.Equal(("confetti-cannon", 20), (GunsConfig.Current.Chosen.gunID, PlayerProgressStore.GetCoin()));

        // From the last but one, two steps pass the last and come round to the first.
        sheet.NextGun();
        sheet.NextGun();
        sheet.list.OnPreviewUse();
        Assert.Equal("sparkler-tube", PlayerProgressStore.CurrentGunId);
    }
}
