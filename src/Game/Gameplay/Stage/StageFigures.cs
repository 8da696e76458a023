using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Gameplay;

/// <summary>Shows somebody from the stage on a sheet.</summary>
internal static class StageFigures
{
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
