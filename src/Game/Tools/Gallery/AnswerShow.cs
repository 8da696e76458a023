using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Shows in the gallery how screens react: coins that are won fly and are counted, and locked things shake.</summary>
public sealed class AnswerShow : Component
{
    private const int Prize = 50, Flying = 5;

    public Text amount;
    public CoinAnimationController flyingCoins;

    private int coins = 1240;

    public void Win()
    {
        flyingCoins.Skip();
        flyingCoins.PlayAnimation(Flying);
    }

    public void Land() => amount.CountTo(coins += Prize / Flying, 0.2f);

    public void Refuse(SceneObject locked) => locked.ShakeHead();

    protected override void OnStart() => amount.CountTo(coins);
}
