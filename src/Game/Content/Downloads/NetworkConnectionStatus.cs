using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

/// <summary>Regularly checks whether an address answers. After too many failures in a row, the connection counts as lost.</summary>
public sealed class NetworkConnectionStatus : Component
{
    public string checkNetworkURL = "";

    /// <summary>Seconds between two checks.</summary>
    public float checkNetworkTime;

    /// <summary>Number of failures in a row after which the connection counts as lost.</summary>
    public int checkNetworkCount;

    /// <summary>Whether the checks start when the component is enabled.</summary>
    public bool activeOnEnable;

    private static NetworkConnectionStatus? current;

    private readonly AppHttpClient http = new();
    private float currentTime;

    /// <summary>The instance that was started last; null if there is none.</summary>
    public static NetworkConnectionStatus? ins => current.Alive();

    public bool isChecking { get; private set; }

    /// <summary>Number of failures in a row.</summary>
    public int numberError { get; private set; }

    /// <summary>Whether there was a connection at the last check.</summary>
    public bool isConnected { get; private set; } = true;

    /// <summary>Starts or stops the checks. The object itself stays as it is.</summary>
    public new void SetActive(bool on) => isChecking = on;

    protected override void OnEnable() => isChecking |= activeOnEnable;

    protected override void OnStart() => current = this;

    protected override void OnUpdate()
    {
        if (!isChecking)
            return;
        currentTime += Time.Delta;
        if (currentTime <= checkNetworkTime)
            return;
        currentTime = 0;
        StartRoutine(http.Get(checkNetworkURL).Then(_ => Judge(isAnswered: true), _ => Judge(isAnswered: false)));
    }

    private void Judge(bool isAnswered)
    {
        numberError = isAnswered ? 0 : numberError + 1;
        isConnected = numberError < checkNetworkCount;
        if (isConnected)
            return;
        isChecking = false;
        Log.Warning("CHECKED NETWORK ERROR :: PING URL " + checkNetworkURL);
    }
}
