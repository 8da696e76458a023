using LanternBeat.Core;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Pays with the player's coins wherever something is sold.</summary>
public static class Purse
{
    /// <summary>Spends coins and returns true. If there are too few, the player is told and nothing is spent.</summary>
    public static bool Pay(int price)
    {
        if (PlayerProgressStore.TrySpendCoin(price))
        {
            PlayerInfoController.Instance.UpdatePlayerCoin();
            return true;
        }

        SayTooLittle();
        return false;
    }

    public static void SayTooLittle()
    {
        ToastManager.Instance.showToast(TextTranslator.Translate("Not enough coin!"), mark: ToastMark.Warning);
        PlayerInfoController.Instance.ShakeHeads();
    }
}
