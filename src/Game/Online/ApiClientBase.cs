using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Base of all that speaks to a server for the game.</summary>
/// <param name="host">Runs the routines.</param>
public abstract class ApiClientBase(Component host)
{
    protected Component Host { get; } = host;

    protected IHttpClient Http { get; } = new AppHttpClient();
}
