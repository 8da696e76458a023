using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;

namespace LanternBeat.Gameplay;

/// <summary>Shows somebody from the stage on a sheet.</summary>
internal static class StageFigures
{
    /// <summary>Shows somebody who has to be loaded first. A routine.</summary>
    public static IEnumerator Invite(Component owner, SceneObject view, InUseCharacterResource who, string movement)
    {
        foreach (object? value in who.Load(owner))
        {
            if (value is ResourceLoadResult { LoadedObject: Character template })
            {
                Show(view, template, movement);
                yield break;
            }

            yield return value;
        }
    }

    /// <param name="view">A small world of its own; whoever stood in it leaves.</param>
    /// <param name="character">On the stage.</param>
    /// <param name="movement">What it does there.</param>
    public static void Show(SceneObject view, Character? character, string movement)
    {
        for (int i = view.Children.Count - 1; i >= 0; i--)
            view.Children[i].DestroyNow();
        if (character.Alive() is not { } source)
            return;

        var copy = source.Object.Clone(view);
        (copy.LocalPosition, copy.Tint, copy.Alpha, copy.Layer) = (default, Colour.White, 1, Layers.Default);
        copy.LocalScale = new(1, 1, 1);
        copy.Need<Character>().PlayAnimationByName(movement);
    }
}
