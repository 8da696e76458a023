using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;

namespace LanternBeat.Gameplay;

/// <summary>Shows copies of characters on panels of the interface.</summary>
internal static class StageFigures
{
    /// <summary>Loads a character and shows it. A routine.</summary>
    public static IEnumerator Invite(Component owner, SceneObject view, InUseCharacterResource who, string movement)
    {
        foreach (object? value in who.Load(owner))
        {
            if (value is ResourceLoadResult { LoadedObject: Character template })
            {
                var guest = Place(view, template);
                yield return guest.LoadCharacterResource();
                guest.PlayAnimationByName(movement);
                yield break;
            }

            yield return value;
        }
    }

    /// <param name="view">Parent for the copy. Everything that it contained is destroyed.</param>
    /// <param name="character">Character to copy; null leaves the view empty.</param>
    /// <param name="movement">Animation that the copy plays.</param>
    public static void Show(SceneObject view, Character? character, string movement)
    {
        if (character.Alive() is { } source)
            Place(view, source).PlayAnimationByName(movement);
        else
            Clear(view);
    }

    private static Character Place(SceneObject view, Character source)
    {
        Clear(view);
        var copy = source.Object.Clone(view);
        (copy.LocalPosition, copy.Tint, copy.Alpha, copy.Layer) = (default, Colour.White, 1, Layers.Default);
        copy.LocalScale = new(1, 1, 1);
        return copy.Need<Character>();
    }

    private static void Clear(SceneObject view)
    {
        for (int i = view.Children.Count - 1; i >= 0; i--)
            view.Children[i].DestroyNow();
    }
}
