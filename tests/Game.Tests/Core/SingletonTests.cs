/*
 * Checks the life of services that exist once, and of routines that run without an owner. Registry
 * is made when it is first asked for, while Kiosk is placed in a scene by the test; both are then
 * reached through their static Instance. A new TestScene stands for a new run of the program.
 */
using System.Collections;
using Engine;
using Xunit;

namespace LanternBeat.Core;

public sealed class SingletonTests
{
    private readonly TestScene scene = new(("Scenes/Next.xml", "<scene/>"));

    [Fact]
    public void AServiceIsMadeOnceAndOutlivesItsScene()
    {
        var made = Registry.Instance;
        var placed = scene.Add<Kiosk>();
        Assert.Same(placed, Kiosk.Instance);

        scene.Enter("Next");

        Assert.Equal((1, "(singleton) " + typeof(Registry).FullName), (made.initialized, made.Object.Name));
        Assert.Same(made, Registry.Instance);
        Assert.Same(placed, Kiosk.Instance);

        _ = new TestScene();
        Assert.NotSame(made, Registry.Instance);
    }

    [Fact]
    public void AServicePlacedInASceneReplacesTheOneBefore()
    {
        var first = Registry.Instance;
        var second = scene.Add<Registry>();

        Assert.Same(second, Registry.Instance);
        // The earlier one only loses its place as Instance; it isn't destroyed.
        Assert.False(first.IsDestroyed);
    }

    [Fact]
    public void NoneIsMadeWhileTheProgramQuits()
    {
        Application.Quit();

        Assert.Null(Registry.Instance);
        Assert.Null(Kiosk.Instance);
        // Asking must not leave an object behind either.
        Assert.Empty(Scenes.Permanent.Children);
    }

    [Fact]
    public void ARoutineOutlivesItsCallerAndCleansUp()
    {
        int done = 0;
        Coroutiner.StartRoutine(Slow());
        scene.Run(0.4f);
        // At 0.4 of 0.5 seconds the routine still waits, and one permanent object carries it. That
        // object is gone once the routine has ended.
        Assert.Equal((0, 1), (done, Scenes.Permanent.Children.Count));

        scene.Run(0.2f);
        Assert.Equal((1, 0), (done, Scenes.Permanent.Children.Count));

        Coroutiner.StartRoutine(Broken());
        Assert.Throws<InvalidOperationException>(() => scene.Step());
        // The object of a failed routine is gone after one more frame.
        scene.Step();
        Assert.Empty(Scenes.Permanent.Children);

        IEnumerator Slow()
        {
            yield return Wait.Seconds(0.5f);
            done++;
        }

        static IEnumerator Broken()
        {
            // Waits a frame, so that the exception comes out of a step and not out of the call
            // that starts the routine.
            yield return null;
            throw new InvalidOperationException();
        }
    }

    public sealed class Registry : Singleton<Registry>
    {
        public int initialized;

        protected override void Initialize() => initialized++;
    }

    public sealed class Kiosk : SingletonComponent<Kiosk>;
}
