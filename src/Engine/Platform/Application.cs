using System.ComponentModel;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The running program. It names itself and its folder before anything else starts.</summary>
public static class Application
{
    private static string? dataFolder;

    public static string ProductName { get; set; } = "Engine";

    /// <summary>What servers know this program by.</summary>
    public static string PackageId { get; set; } = "";

    public static string Version { get; set; } =
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "0.0";

    /// <summary>What kind of device this is, such as linux-x64. It says nothing of the player.</summary>
    public static string DeviceModel => RuntimeInformation.RuntimeIdentifier;

    /// <summary>Where preferences, downloads and caches live. Unless the program sets it, a folder that is gone after the run.</summary>
    public static string DataFolder
    {
        get => dataFolder ??= TemporaryFolder.Create("data-");
        set => dataFolder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(value));
    }

    /// <summary>Forgets the folder for data: the next one is new and empty.</summary>
    public static void ForgetData() => dataFolder = null;

    /// <summary>From here on things are only saved and destroyed.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>How a checked link reaches the system.</summary>
    internal static Action<Uri> Browser { get; set; } = OpenBrowser;

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>Shows a page in the player's browser. False for anything that isn't a page of the web.</summary>
    public static bool OpenLink(string? address)
    {
        if (LinkOf(address) is not { } link)
        {
            Log.Warning($"This is no link to open: '{address}'");
            return false;
        }

        try
        {
            Browser(link);
            return true;
        }
        catch (Exception wrong) when (wrong is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Error($"There is no browser for {link}: {wrong.Message}");
            return false;
        }
    }

    /// <summary>It is the address of a page of the web.</summary>
    public static bool IsLink(string? address) => LinkOf(address) is not null;

    internal static void Restart() => IsQuitting = false;

    // Many addresses come from a server, and the system would run programs as readily as it opens pages.
    private static Uri? LinkOf(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var link) && (link.Scheme == Uri.UriSchemeHttp || link.Scheme == Uri.UriSchemeHttps) ? link : null;

    private static void OpenBrowser(Uri link) =>
        Process.Start(new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true })?.Dispose();
}
