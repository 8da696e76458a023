/*
 * Checks which objects SceneObjectPool hands out, when it makes new ones, and that its lists of
 * used and free items stay right when objects are released twice, late, or destroyed.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Ui;

public class SceneObjectPoolTests
{
    private readonly TestScene scene = new();
    private readonly SceneObjectPool pool = new();

    [Fact]
    public void ItGrowsOnlyWhereItKnowsAPlace()
    {
        var loose = new SceneObject("loose", active: false);
        Assert.Null(pool.Spawn());
        pool.CreateItem(loose, scene.Root);
        var first = pool.Spawn()!;
        // The only item is in use, so this one has to be newly made.
        var second = pool.Spawn()!;
        pool.Release(first, active: false);
        // A second release of the same object must not put it on the free list twice.
        pool.Release(first);
        pool.Release(second, active: false);

        Assert.Equal((true, false), (pool.Spawn() == first && first.IsActive, second.IsActive));
        second.DestroyNow();
        // The destroyed object was still waiting as free; it has to be passed over, and without
        // growth nothing is left.
        Assert.Null(pool.Spawn(allowGrow: false));
        pool.ReleaseAll();
        pool.DestroyAll();
        Assert.Null(pool.Spawn());   // there is neither a parent of the template nor another item that says where to put a new one
    }

    [Fact]
    public void ALateReleaseDoesntTakeAnObjectFromItsNextUser()
    {
        pool.CreateItem(new SceneObject("item"), scene.Root);
        var item = pool.Spawn(allowGrow: false)!;
        pool.ReleaseDelayed(item, 0.5f);
        pool.Release(item);
        // The same item is in use again before the delayed release falls due, and that release
        // belonged to the previous user.
        pool.Spawn(allowGrow: false);
        scene.Run(0.7f);
        bool isStillUsed = pool.inUseItems.Contains(item);
        pool.ReleaseDelayed(item, 0);
        // Two releases are pending for one item, yet it may end up free only once.
        pool.ReleaseDelayed(item, 0.5f);
        scene.Run(0.7f);

        Assert.Equal((true, 0, 1), (isStillUsed, pool.inUseItems.Count, pool.freeItems.Count));
    }

    /// <summary>
    /// Asking for 5 with 3 free adds five more and gives 8; with 5 already free nothing is added.
    /// </summary>
    [Theory]
    [InlineData(3, 8)]
    [InlineData(5, 5)]
    public void ItFillsUpOverSeveralFrames(int before, int after)
    {
        var template = new SceneObject("item");
        for (int i = 0; i < before; i++)
            pool.CreateItem(template, scene.Root);
        Coroutiner.StartRoutine(pool.PrewarmAsync(template, scene.Root, 5));
        scene.Run(0.2f);

        Assert.Equal(after, pool.freeItems.Count);
    }
}
