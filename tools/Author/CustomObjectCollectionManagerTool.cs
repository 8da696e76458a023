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

    /// <summary>Writes them as FOLDER/ID.png.</summary>
    public Routine MakeListHealthBarAvatar(string folder) => StartRoutine(MakeAvatars(listHealthBars, folder));

    private IEnumerator MakeAvatars(CustomObjectCollection collection, string target)
    {
        Directory.CreateDirectory(target);
        hudContainer?.SetActive(false);
        foreach (var resource in collection.Collection)
        {
            Log.Info("Start make avatar for object :: " + resource.Id);
            foreach (object? value in resource.Load(this))
            {
                if (value is ResourceLoadResult { LoadedObject: SceneObject template })
                {
                    yield return Capture(template, Path.Combine(target, Path.GetFileName(resource.Id) + ".png"));
                    break;
                }

                yield return value;
            }
        }

        hudContainer?.SetActive(true);
    }

    private IEnumerator Capture(SceneObject template, string file)
    {
        var shown = template.Clone(Object, active: false);
        if (shown.Get<ShowAnimation>() is { } entry)
            shown.Remove(entry);
        shown.SetActive(true);
        shown.Get<HealthBar>()?.Init();
        yield return Wait.Seconds(1);   // until the bar has moved into place
        var photo = new Photo(new(shown.Position.X, shown.Position.Y), Width, Height);
        yield return photo;
        File.WriteAllBytes(file, photo.Png!);
        Log.Info($"Make avatar for {file} COMPLETED!");
        shown.DestroyNow();
    }
}
