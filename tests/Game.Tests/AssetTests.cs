/*
 * Goes through the assets folder and loads templates, scenes, pictures and sounds by their file
 * endings. Files is listed once for the class; Check sets up a TestScene, hands each matching path
 * without its ending to a loader and gathers the failures. Sounds have their own loop because they
 * get ready in the background. The last test stands apart: it closes and reopens one sheet and
 * compares positions.
 */
using Engine;
using Xunit;

namespace LanternBeat;

/// <summary>Every file that the game may load can be loaded.</summary>
public class AssetTests
{
    /// <summary>
    /// Slashes are made the same on each platform because resource paths are compared with prefixes
    /// such as "Scenes/". The ordinal order keeps reports in a stable order.
    /// </summary>
    private static readonly string[] Files = [.. Directory.EnumerateFiles(Assets.Folder, "*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(Assets.Folder, file).Replace('\\', '/')).Order(StringComparer.Ordinal)];

    [Fact]
    public void EveryTemplateLoads() => Check(".xml", path =>
    {
        try
        {
            // Check has cut off ".xml", so "few.machine.xml" would arrive as "few.machine" and
            // lose its second ending here before it is loaded as a Machine.
            Assert.NotNull(path.EndsWith(".machine", StringComparison.Ordinal)
                ? Resources.Load<Machine>(path[..^".machine".Length]) : (object?)Resources.Load<SceneObject>(path));
        }
        catch (AssetException open) when (open.Message.Contains("needs the argument", StringComparison.Ordinal))
        {
            // Templates that use it fill in the argument, and they are checked too.
        }
    });

    [Fact]
    public void EverySceneRuns() => Check(".xml", path =>
    {
        if (!path.StartsWith("Scenes/", StringComparison.Ordinal))
            return;
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        scene.Enter(path["Scenes/".Length..]);
        scene.Run(0.2f);
        Preferences.Close();
    });

    [Fact]
    public void EveryPictureHasASize() => Check(".svg", path => Assert.NotEqual(default, Resources.Load<Picture>(path)!.Size));

    [Fact]
    public void EverySoundIsHeard()
    {
        _ = new TestScene(Assets.Folder);
        // Groups of 16 limit how many sounds are held at once: each group has 60 seconds to get
        // ready and is unloaded before the next one.
        foreach (string[] some in Files.Where(static file => file.EndsWith(".ogg", StringComparison.Ordinal)).Chunk(16))
        {
            var sounds = some.Select(static file => Resources.Load<Sound>(file[..^".ogg".Length])!).ToList();
            Assert.True(SpinWait.SpinUntil(() => sounds.TrueForAll(static sound => sound.IsReady), TimeSpan.FromSeconds(60)));
            Assert.All(sounds, static sound => Assert.True(sound.Clip?.Seconds > 0, sound.Path));
            sounds.ForEach(static sound => sound.Unload());
        }
    }

    [Fact]
    public void ASheetThatWasClosedOpensInItsPlaceAgain()
    {
        var scene = new TestScene(Assets.Folder);
        var sheet = scene.Add("Scenes/SampleSheet").Child("Sheet")!;
        scene.Run(0.5f);
        // Measured after half a second, when the opening movement has run, so the second opening
        // can be compared with the same moment.
        var middle = sheet.Child("Sheet")!.LocalPosition;

        sheet.Need<Animator>().SetTrigger("close");
        scene.Run(0.5f);
        Assert.False(sheet.IsActive);

        sheet.SetActive(true);
        scene.Run(0.5f);
        Assert.Equal(middle, sheet.Child("Sheet")!.LocalPosition);
    }

    /// <summary>Reports all problems at once.</summary>
    private static void Check(string ending, Action<string> load)
    {
        _ = new TestScene(Assets.Folder);
        var problems = new List<string>();
        foreach (string file in Files.Where(file => file.EndsWith(ending, StringComparison.OrdinalIgnoreCase)))
        {
            try
            {
                load(file[..^ending.Length]);
            }
            catch (Exception wrong)
            {
                // Failed assertions land here too, as they are exceptions, so one bad file doesn't
                // hide the others.
                problems.Add($"{file}: {wrong.Message}");
            }
        }

        Assert.Empty(problems);
    }
}
