using Engine;

namespace LanternBeat.Ui;

public static class ScrollRectUtil
{
    /// <summary>Scrolls at once until an object lies where the view begins, or as far as the content goes.</summary>
    public static void ScrollToChild(ScrollView view, SceneObject child)
    {
        var middle = view.Object.ToLocal(child.Position);
        float before = view.horizontal
            ? middle.X - child.Size.X / 2 + view.Object.Size.X / 2
            : -middle.Y - child.Size.Y / 2 + view.Object.Size.Y / 2;
        view.Position += before;
    }
}
