using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>The way to the draw. It opens by itself once, as soon as the player can pay for the first one.</summary>
public sealed class GachaController : Component
{
    /// <summary>Only seen while there is a draw.</summary>
    public SceneObject gachaButton;

    /// <summary>Calls whoever can pay.</summary>
    public SceneObject badge;

    private readonly Dictionary<string, GachaPopup> popups = [];
    private bool wasAnnouncing;

    private static List<GachaMaster> OpenGachas => GameConfig.GACHA_SYSTEM_ENABLE > 0 ? GachaMasterCollection.Current.OpenGachas : [];

    public void OnClickGachaButton()
    {
        if (OpenGachas is [var only])
            Open(only);
        else
            Log.Error("More than one gacha is open, which is not supported");
    }

    protected override void OnEnable() => ShowBadge();

    // Whatever brings or costs tokens here ends with an announcement.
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
        if (open.Find(g => !PlayerProgressStore.IsShowGacha(g.id)) is { IsAffordable: true })
            OpeningQueue.Instance.Add(this, Opening.Draw, OpenFirst);
    }

    private void ShowBadge() => badge.SetActive(OpenGachas.Exists(g => g.IsAffordable));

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
