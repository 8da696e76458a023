/*
 * Runs the widgets scene at both ends of its scroll view and requires that stepping and drawing
 * allocate nothing once it has settled.
 */
using Engine;
using Xunit;

namespace LanternBeat.Tools;

public sealed class GalleryTests : IDisposable
{
    private readonly CpuSurface surface = new(135, 240);
    private readonly TestScene scene = new(Assets.Folder);

    /// <summary>All widgets and effects move. Once every motion has run, none of them may allocate any more.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(float.MaxValue)]
    public void ASteadyFrameMakesNoGarbage(float position)
    {
        var game = new GameRunner(surface);
        var scroll = scene.Add("Scenes/Widgets").Find<ScrollView>()!;
        game.Save(Path.GetTempFileName());
        scroll.Position = position;
        // These 400 frames, over six seconds, let opening motions and first-time allocations pass
        // before the 60 measured ones.
        Show(400);

        Assert.Equal(0, Garbage.Of(() => Show(60)));

        void Show(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                game.Step(1 / 60f);
                game.Draw();
            }
        }
    }

    public void Dispose() => surface.Dispose();
}
