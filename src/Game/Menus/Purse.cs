using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>The player's coins, wherever something is sold.</summary>
public static class Purse
{
    /// <summary>Pays, or says that it isn't enough.</summary>
    public static bool Pay(int price)
    {
        if (PlayerProgressStore.TrySpendCoin(price))
            return true;
        ToastManager.Instance.showToast(TextTranslator.Translate("Not enough coin!"), mark: ToastMark.Warning);
        return false;
    }
}
