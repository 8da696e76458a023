using LanternBeat.Core;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>The player's coins, wherever something is sold.</summary>
public static class Purse
{
    /// <summary>Pays, or says that it isn't enough.</summary>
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
