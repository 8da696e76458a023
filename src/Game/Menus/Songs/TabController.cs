using Engine;

namespace LanternBeat.Menus;

/// <summary>A row of headers of which one is chosen.</summary>
public class TabController : Component
{
    public List<TabHeader> tabs { get; } = [];

    public void DisableAllTab() => tabs.ForEach(static t => t.setActive(false));

    /// <summary>Finds its headers, sleeping ones too.</summary>
    public void Init()
    {
        tabs.Clear();
        Object.GetAllBelow(tabs);
    }

    protected override void OnStart() => Init();
}
