/*
 * Covers the ways to load an asset: by name from an open bundle, from a URL, and from a batch of
 * sources tried in order. Outcomes collects what a load yields, so the tests can insist on exactly
 * one result for each request, whether it succeeds or not.
 */
using Engine;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Content;

public sealed class ResourceLoaderTests : ContentWorld
{
    [Theory]
    [InlineData("cat", "a/bobcat a/cat", "cat")]
    [InlineData("CAT", "a/bobcat a/wildcat", "bobcat")]
    [InlineData("dog", "a/bobcat", null)]
    public void AnExactNameComesBeforeOneThatContainsIt(string wanted, string files, string? expected)
    {
        // The added cat.json bears the exact name wanted in the first two cases, but it is no
        // scene object. So "CAT" must pass it over and settle for bobcat, the first name that
        // contains it in any case.
        using var bundle = Engine.Bundle.Open(new MemoryStream(Bundle([.. files.Split(' ').Select(f => (f + ".xml", "<object/>")).Append(("cat.json", "{}"))])), isForeign: true);

        Assert.Equal(expected, BundleAssets.Load<SceneObject>(bundle, wanted)?.Name);
    }

    [Theory]
    [InlineData("fox", true)]
    [InlineData("nobody", false)]
    [InlineData("spy", false)]   // uses what downloads may not
    public void AUrlGivesOneOutcome(string wanted, bool isThere)
    {
        Serve("pack", Bundle(("chars/fox.xml", "<object/>"), ("chars/spy.xml", "<object><TestMap/></object>")));
        int succeeded = 0, failed = 0;

        var outcome = Assert.Single(Outcomes(new UrlBundleLoader(Server.Address + "/pack", wanted, false, true).Load<SceneObject>(_ => succeeded++, () => failed++)));

        Assert.Equal(isThere, outcome is ResourceLoadResult { LoadedObject: SceneObject { Name: "fox" } });
        // The callbacks must agree with the yielded outcome: one call in total, (1, 0) for fox and
        // (0, 1) for the other two.
        Assert.Equal(isThere ? (1, 0) : (0, 1), (succeeded, failed));
    }

    [Fact]
    public void ABatchTakesTheFirstSourceThatHasIt()
    {
        // The first two sources have nothing to give, so the last one decides each result.
        ResourceLoadBatch Batch(string last) => ResourceLoadBatch.Create(Scene.Add<Host>())
            .Add(StreamingAssetLoader.Create("", "x")).Add(new AssetPackLoader("x", "x")).Add(new ResourcesSourceLoader(last));

        Assert.IsType<MapData>(Assert.IsType<ResourceLoadResult>(Assert.Single(Outcomes(Batch("maps/parasol").Load<MapData>()))).LoadedObject);
        // The map is found but carries no Host. That is a result with a null object, unlike the
        // ResourceLoadEmpty of a name that no source has.
        Assert.Null(Assert.IsType<ResourceLoadResult>(Assert.Single(Outcomes(Batch("maps/parasol").Load<Host>()))).LoadedObject);
        Assert.IsType<ResourceLoadEmpty>(Assert.Single(Outcomes(Batch("maps/nothing").LoadObject())));

        var calls = new List<string>();
        Batch("maps/parasol").LoadObject(o => calls.Add(o.Name), () => calls.Add("failed"));
        Batch("maps/nothing").LoadObject(o => calls.Add(o.Name), () => calls.Add("failed"));
        Scene.WaitFor(() => calls.Count == 2);
        // Sorted, because the two batches may finish in either order.
        Assert.Equal(["failed", "parasol"], calls.Order());
    }
}
