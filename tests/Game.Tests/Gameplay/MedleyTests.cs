/*
 * Checks that a song can change its stage while it plays, and that stages which can't be loaded
 * are passed over. AllModLoader holds the list of stages with their times and loads them ahead.
 * The tests bring the times forward instead of playing the whole song, and wait for loading and
 * switching to end before they look.
 */
using Engine;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public class MedleyTests
{
    /// <summary>Each stage brings its own companion. Singers that the next stage lacks stay.</summary>
    [Fact]
    public void StagesTakeTurnsWhileTheSongPlays()
    {
        var play = new TestPlay("ferry-folk_last-ferry", bot: true);
        var stage = play.Controller.mapData!;
        var medley = stage.allModLoader!;
        var (singer, first) = (stage.myPlayer, stage.companionPlayer);
        Assert.Equal("medley/canal-bridge", Seen());

        // The last stage isn't loaded yet.
        medley.GetNextMap()!.time = 2;
        play.Until(() => medley.currentMapIndex == 1, 10);
        // The third stage must be there before its time is moved to second 3, or there would be
        // nothing to switch to.
        play.Load(() => medley.isLoadMapDone, play.Frame);
        var mochi = stage.companionPlayer;
        Assert.Equal(("medley/noodle-street", true, false), (Seen(), mochi!.Object.ActiveInScene, first!.Object.ActiveInScene));

        medley.GetNextMap()!.time = 3;
        play.Until(() => medley.currentMapIndex == 2, 10);
        play.Until(() => !medley.isSwitching, 1);
        // This stage has no companion of its own, so mochi stays from the one before.
        Assert.Equal(("medley/umbrella-alley", singer, mochi), (Seen(), stage.myPlayer, stage.companionPlayer));
        Assert.True(mochi.Object.ActiveInScene && singer!.Object.ActiveInScene);

        // Gives an empty string while the current stage is hidden, so a stage that is chosen but
        // not shown fails the comparison.
        string Seen() => medley.GetCurrentMap() is { map.ActiveInScene: true } current ? current.mapId : "";
    }

    /// <summary>The next stage is always loaded ahead, even if an author wants only one to be kept.</summary>
    [Fact]
    public void AMissingStageIsLeftOut()
    {
        var scene = new TestScene(Assets.Folder);
        var medley = scene.Add<SceneObjectHolder>().Object.Add<AllModLoader>(static m =>
        {
            m.mapPoolSize = 1;
            m.listMapId = [new() { mapId = "medley/stone-gate" }, new() { time = 5, mapId = "medley/nowhere" }, new() { time = 9, mapId = "medley/forest-shrine" }];
        });
        SceneLoading.Instance.StartLoading();
        // The routine runs up to its first wait at once, so the loading text can be checked before
        // a frame has passed.
        medley.StartRoutine(medley.LoadMaps());
        Assert.Equal("Loading stage stone-gate: 0%", SceneLoading.Instance.loadingText.Written);
        scene.WaitFor(() => medley.isLoadMapDone);

        // The entry at second 5 has no stage to load, so the next one is that at second 9.
        Assert.Equal((9, true), (medley.GetNextMap()!.time, medley.GetNextMap()!.map is not null));
    }

    private sealed class SceneObjectHolder : Component;
}
