using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Gameplay;

namespace Author;

/// <summary>Takes a picture of every health bar, for the list from which players choose one.</summary>
public sealed class CustomObjectCollectionManagerTool : Component
{
    private const int Width = 900, Height = 340;

    /// <summary>Health bars to take pictures of.</summary>
    public HealthBarCollection listHealthBars;

    /// <summary>Everything else on the screen. It is hidden while pictures are taken.</summary>
    public SceneObject? hudContainer;

    /// <summary>Number of pictures that were taken.</summary>
    public int Count { get; private set; }

    /// <summary>Writes the pictures as FOLDER/ID.png. Health bars that can't be loaded are left out.</summary>
    public Routine MakeListHealthBarAvatar(string folder)
    {
        Directory.CreateDirectory(folder);
        return StartRoutine(MakeAvatars(listHealthBars, folder));
    }

    private IEnumerator MakeAvatars(CustomObjectCollection collection, string target)
    {
        hudContainer?.SetActive(false);
        foreach (var resource in collection.Collection)
            yield return MakeAvatar(resource, target).Guard(wrong => Log.Error($"{resource.Id} can't be shown: {wrong.Message}"));
        hudContainer?.SetActive(true);
    }

    private IEnumerator MakeAvatar(CharacterResource resource, string target)
    {
        Log.Info("Start make avatar for object :: " + resource.Id);
        foreach (object? value in resource.Load(this))
        {
            if (value is ResourceLoadResult { LoadedObject: SceneObject template })
            {
                yield return Capture(template, Path.Combine(target, Path.GetFileName(resource.Id) + ".png"));
                yield break;
            }

            yield return value;
        }
    }

    private IEnumerator Capture(SceneObject template, string file)
    {
        var shown = template.Clone(Object, active: false);
        try
        {
            if (shown.Get<ShowAnimation>() is { } entry)
                shown.Remove(entry);
            shown.SetActive(true);
            shown.Get<HealthBar>()?.Init();
            yield return Wait.Seconds(1);   // until the bar has moved into place
            var screenshot = new Screenshot(new(shown.Position.X, shown.Position.Y), Width, Height);
            yield return screenshot;
            AtomicFile.Write(file, screenshot.Png!);
            Count++;
            Log.Info($"Make avatar for {file} COMPLETED!");
        }
        finally
        {
            shown.DestroyNow();
        }
    }
}
