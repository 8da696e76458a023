using System.Collections;
using System.IO.Compression;
using ContentServer;
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Content;

/// <summary>A new game on a fresh machine, with a content server that serves what a test puts there.</summary>
public abstract class ContentWorld : IDisposable
{
    private readonly string data = Directory.CreateTempSubdirectory("players-").FullName;
    private readonly string served = Directory.CreateTempSubdirectory("served-").FullName;

    /// <param name="keepsPlayers">Whether the server also stores what players send.</param>
    protected ContentWorld(bool keepsPlayers = false)
    {
        Preferences.Close();
        Application.ForgetData();
        Scene = new TestScene(Assets.Folder);
        Server = new Server(served, store: keepsPlayers ? Path.Combine(data, "players.db") : null) { SlowPause = TimeSpan.FromSeconds(0.02) };
        GameConfig.CONTENT_HOST = "";
    }

    protected TestScene Scene { get; set; }

    protected Server Server { get; }

    public virtual void Dispose()
    {
        Server.Dispose();
        Preferences.Close();
        Application.ForgetData();   // other tests would play the songs of a downloaded catalogue
        GameConfig.CONTENT_HOST = "";
        PlayerProgressStore.IsDebugMode = false;
        Directory.Delete(served, recursive: true);
        Directory.Delete(data, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Serve(string name, byte[] content)
    {
        string path = Path.Combine(served, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, content);
    }

    /// <summary>What the owner of the server reads in its file.</summary>
    /// <param name="query">Asks for a single text.</param>
    protected string Read(string query) => Assert.Single(new Store(Path.Combine(data, "players.db")).Read(query, static row => row.GetString(0)));

    protected static byte[] Bundle(params (string Name, string Text)[] files)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, text) in files.Append(("manifest.json", """{ "id": "test" }""")))
            {
                using var entry = new StreamWriter(zip.CreateEntry(name).Open());
                entry.Write(text);
            }
        }

        return bytes.ToArray();
    }

    /// <summary>Runs a routine in the scene and gives its outcomes: all values but waits and progress.</summary>
    protected List<object> Outcomes(IEnumerator steps)
    {
        var outcomes = new List<object>();
        var routine = Scene.Add<Host>().StartRoutine(Watch());
        Scene.WaitFor(() => routine.IsDone);
        return outcomes;

        IEnumerator Watch()
        {
            foreach (object? value in steps)
            {
                if (value is HttpClientResponse or DownloadErrorResult or LoadedBundleResult or ResourceLoadResult or ResourceLoadEmpty)
                    outcomes.Add(value);
                yield return value;
            }
        }
    }

    protected sealed class Host : Component;
}
