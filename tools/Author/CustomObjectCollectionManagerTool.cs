using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Gameplay;

namespace Author;

/// <summary>For authors: takes a picture of every health bar for the list in which players choose.</summary>
public sealed class CustomObjectCollectionManagerTool : Component
{
    private const int Width = 900, Height = 340;

    /// <summary>Those to take pictures of.</summary>
    public HealthBarCollection listHealthBars;

    /// <summary>All else that is seen; hidden meanwhile.</summary>
    public SceneObject? hudContainer;

    /// <summary>How many pictures have been taken.</summary>
    public int Count { get; private set; }

    /// <summary>Writes them as FOLDER/ID.png. What can't be loaded is left out.</summary>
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
            var photo = new Photo(new(shown.Position.X, shown.Position.Y), Width, Height);
            yield return photo;
            AtomicFile.Write(file, photo.Png!);
            Count++;
            Log.Info($"Make avatar for {file} COMPLETED!");
        }
        finally
        {
            shown.DestroyNow();
        }
    }
}
