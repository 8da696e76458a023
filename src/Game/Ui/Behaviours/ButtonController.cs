using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Lets the button on its object open a web address. Without an address the button is hidden.</summary>
public sealed class ButtonController : Component
{
    public string url = "";

    /// <summary>Name of the setting that has the address, for example DISCORD_URL. It replaces <see cref="url"/>.</summary>
    public string gameConfigNameUrl = "";

    private string Address => ConfigTable.FindText(gameConfigNameUrl) ?? url;

    protected override void OnStart()
    {
        Object.Need<Button>().onClick.Add(() => Application.OpenLink(Address));
        SetActive(Application.IsLink(Address));
    }
}
