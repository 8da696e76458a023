using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Opens the lucky draw from a menu or a result.</summary>
public sealed class GachaController : Component
{
    /// <summary>Only shown while a draw is open.</summary>
    public SceneObject gachaButton;

    /// <summary>Shown while the player can pay for a draw.</summary>
    public SceneObject badge;

    /// <summary>Whether the draw opens by itself once, as soon as the player can pay for the first one.</summary>
    public bool opensByItself;

    private readonly Dictionary<string, GachaPopup> popups = [];
    private bool wasAnnouncing;

    /// <summary>Whether the player can pay for a draw now.</summary>
    public static bool CanDraw => OpenGachas.Exists(static g => g.IsAffordable);

    private static List<GachaMaster> OpenGachas => GameConfig.GACHA_SYSTEM_ENABLE > 0 ? GachaMasterCollection.Current.OpenGachas : [];

    public void OnClickGachaButton()
    {
        if (OpenGachas is [var only])
            Open(only);
        else
            Log.Error("More than one gacha is open, which is not supported");
    }

    protected override void OnEnable() => ShowBadge();

    // Tokens only change together with an announcement, so the badge is updated after each of them.
    protected override void OnUpdate()
    {
        bool isAnnouncing = RewardSystem.ins.IsAnnouncing;
        if (wasAnnouncing && !isAnnouncing)
            ShowBadge();
        wasAnnouncing = isAnnouncing;
    }

    protected override void OnStart()
    {
        var open = OpenGachas;
        gachaButton.SetActive(open.Count > 0);
        if (opensByItself && open.Find(g => !PlayerProgressStore.IsShowGacha(g.id)) is { IsAffordable: true })
            OpeningQueue.Instance.Add(this, Opening.Draw, OpenFirst);
    }

    private void ShowBadge() => badge.SetActive(CanDraw);

    private SceneObject? OpenFirst()
    {
        if (OpenGachas.Find(g => !PlayerProgressStore.IsShowGacha(g.id)) is not { IsAffordable: true } first)
            return null;
        PlayerProgressStore.SetShowGacha(first.id, true);
        return Open(first);
    }

    private SceneObject Open(GachaMaster gacha)
    {
        if (!popups.TryGetValue(gacha.id, out var popup))
        {
            string template = gacha.customGachaPopup.Length > 0 ? gacha.customGachaPopup : "Progression/GachaPopup";
            popups[gacha.id] = popup = Resources.Load<SceneObject>(template)!.Clone(Object.FindAbove<Canvas>()?.Object ?? Object, active: false).Need<GachaPopup>();
        }

        popup.Open(gacha);
        return popup.Object;
    }
}
