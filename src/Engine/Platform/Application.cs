using System.ComponentModel;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The running program. Its name and data folder are set before anything else starts.</summary>
public static class Application
{
    private static string? dataFolder;

    public static string ProductName { get; set; } = "Engine";

    /// <summary>Name under which servers know this program.</summary>
    public static string PackageId { get; set; } = "";

    public static string Version { get; set; } =
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "0.0";

    /// <summary>Kind of device, such as linux-x64. It says nothing about the player.</summary>
    public static string DeviceModel => RuntimeInformation.RuntimeIdentifier;

    /// <summary>Folder of preferences, downloads and caches. Unless the program sets it, a temporary one that is deleted at the end.</summary>
    public static string DataFolder
    {
        get => dataFolder ??= TemporaryFolder.Create("data-");
        set => dataFolder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(value));
    }

    /// <summary>Forgets the data folder, and deletes a temporary one. The next one is new and empty.</summary>
    public static void ForgetData()
    {
        if (dataFolder is not null)
            TemporaryFolder.Delete(dataFolder);
        dataFolder = null;
    }

    /// <summary>Whether the program is ending. From then on, things are only saved and destroyed.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>Opens a link that has been checked.</summary>
    internal static Action<Uri> Browser { get; set; } = OpenBrowser;

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>Shows a web page in the player's browser. Returns false if the address isn't a web page, or there is no browser.</summary>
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

    /// <summary>Whether this is the address of a web page.</summary>
    public static bool IsLink(string? address) => LinkOf(address) is not null;

    internal static void Restart() => IsQuitting = false;

    // Addresses can come from a server, and the system would start a program as readily as it opens a page.
    private static Uri? LinkOf(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var link) && (link.Scheme == Uri.UriSchemeHttp || link.Scheme == Uri.UriSchemeHttps) ? link : null;

    private static void OpenBrowser(Uri link) =>
        Process.Start(new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true })?.Dispose();
}
