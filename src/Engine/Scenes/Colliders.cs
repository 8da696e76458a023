using System.Numerics;

namespace Engine;

/// <summary>Hit tests against the colliders of all running objects.</summary>
public static class Colliders
{
    /// <summary>Adds all colliders at a point of the world to the list, those in front first.</summary>
    public static void At(Vector2 point, List<BoxCollider> into, string? layer = null)
    {
        int first = into.Count;
        var all = Scenes.Runner.Colliders;
        for (int i = 0; i < all.Count; i++)
        {
            if (!IsIn(all[i], layer) || !all[i].IsAt(point))
                continue;
            int at = into.Count;
            while (at > first && IsBehind(into[at - 1], all[i]))
                at--;
            into.Insert(at, all[i]);
        }
    }

    /// <summary>Returns a collider that overlaps a sphere, or null.</summary>
    public static BoxCollider? InSphere(Vector3 middle, float radius, string? layer = null)
    {
        foreach (var box in Scenes.Runner.Colliders)
            if (IsIn(box, layer) && box.OverlapsSphere(middle, radius))
                return box;
        return null;
    }

    private static bool IsIn(BoxCollider box, string? layer) => layer is null || box.Object.Layer == layer;

    private static bool IsBehind(BoxCollider a, BoxCollider b)
    {
        int layers = Layers.IndexOf(a.Object.Layer).CompareTo(Layers.IndexOf(b.Object.Layer));
        int orders = layers != 0 ? layers : a.SortingOrder.CompareTo(b.SortingOrder);
        return orders != 0 ? orders < 0 : IsEarlier(a.Object, b.Object);
    }

    /// <summary>Whether the first comes before the second in the tree, so that it is drawn first.</summary>
    private static bool IsEarlier(SceneObject a, SceneObject b)
    {
        int depthA = Depth(a), depthB = Depth(b);
        var (atA, atB) = (a, b);
        for (int i = depthA; i > depthB; i--)
            atA = atA.Parent!;
        for (int i = depthB; i > depthA; i--)
            atB = atB.Parent!;
        if (atA == atB)
            return depthA < depthB;
        while (atA.Parent != atB.Parent)
            (atA, atB) = (atA.Parent!, atB.Parent!);
        return atA.Index < atB.Index;
    }

    private static int Depth(SceneObject o) => o.Parent is null ? 0 : Depth(o.Parent) + 1;
}
