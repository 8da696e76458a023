using System.Collections;
using Engine;

namespace LanternBeat.Ui;

/// <summary>Keeps objects cloned from one template and hands them out again instead of making new ones.</summary>
public sealed class SceneObjectPool(Action<SceneObject>? onItemCreated = null)
{
    /// <summary>Cloned when the pool grows. <see cref="CreateItem"/> sets it.</summary>
    public SceneObject? template;

    public readonly List<SceneObject> freeItems = [];
    public readonly List<SceneObject> inUseItems = [];

    /// <summary>Called once with every clone.</summary>
    public Action<SceneObject>? onItemCreated = onItemCreated;

    /// <summary>Counts how often each object was handed out, so that a late release can't take it from its next user.</summary>
    private readonly Dictionary<SceneObject, int> handOuts = [];

    /// <summary>Returns an active object, the one that has been free longest. Returns null if none is free and the pool may not or can't grow.</summary>
    public SceneObject? Spawn(bool allowGrow = true)
    {
        while (true)
        {
            while (freeItems.Count > 0)
            {
                var item = freeItems[0];
                freeItems.RemoveAt(0);
                if (item.IsDestroyed)
                {
                    handOuts.Remove(item);
                    continue;
                }

                AddInUse(item);
                item.SetActive(true);
                return item;
            }

            if (!allowGrow)
                return null;
            var neighbour = inUseItems.Count > 0 ? inUseItems[0].Alive() : null;
            var model = template.Alive() ?? neighbour;
            if (model is null || (neighbour ?? model).Parent is not { } parent)
                return null;
            CreateItem(model, parent);
        }
    }

    /// <summary>Registers an object that the caller has created and now uses.</summary>
    public void AddInUse(SceneObject item)
    {
        handOuts[item] = handOuts.GetValueOrDefault(item) + 1;
        inUseItems.Add(item);
    }

    /// <summary>Takes an object back without changing whether it is active.</summary>
    public void Release(SceneObject item)
    {
        inUseItems.Remove(item);
        if (!freeItems.Contains(item))
            freeItems.Add(item);
    }

    public void Release(SceneObject item, bool active)
    {
        item.SetActive(active);
        Release(item);
    }

    /// <summary>Takes an object back after a delay, unless it has been released and handed out again by then.</summary>
    /// <param name="seconds">In scaled time. If 0 or less, the object stays in use.</param>
    public void ReleaseDelayed(SceneObject item, float seconds)
    {
        if (seconds > 0)
            PoolReturns.Instance.ReleaseLater(this, item, handOuts.GetValueOrDefault(item), seconds);
    }

    public void ReleaseAll()
    {
        foreach (var item in inUseItems)
        {
            if (item.IsDestroyed)
                continue;
            item.SetActive(false);
            freeItems.Add(item);
        }

        inUseItems.Clear();
    }

    public void DestroyAll()
    {
        foreach (var item in inUseItems)
            item.DestroyNow();
        foreach (var item in freeItems)
            item.DestroyNow();
        inUseItems.Clear();
        freeItems.Clear();
        handOuts.Clear();
    }

    /// <summary>Adds an inactive clone to the free objects.</summary>
    public void CreateItem(SceneObject template, SceneObject parent)
    {
        var item = template.Clone(parent, active: false);
        freeItems.Add(item);
        handOuts.Add(item, 0);
        if (item.Get<PoolItemComponent>() is { } component)
            component.pool = this;
        onItemCreated?.Invoke(item);
        this.template = template;
    }

    /// <summary>Creates <paramref name="count"/> more objects, one a frame, unless at least as many are free already. This is a routine.</summary>
    public IEnumerator PrewarmAsync(SceneObject template, SceneObject parent, int count)
    {
        if (freeItems.Count >= count)
            yield break;
        for (int i = 0; i < count; i++)
        {
            CreateItem(template, parent);
            yield return null;
        }
    }

    /// <summary>Takes an object back if it hasn't been handed out again since.</summary>
    internal void ReleaseIfStill(SceneObject item, int handOut)
    {
        if (!item.IsDestroyed && handOuts.GetValueOrDefault(item) == handOut && inUseItems.Contains(item))
            Release(item);
    }
}
