/*
 * Builds the hop's menu from small XML scenes held in memory and checks its song list, its sound
 * switch and a lantern that can be collected. The stars are stored before the menu is added, and
 * the list is read after one step. Then the switch is turned off and on again, and at last a ball
 * is put on the lantern.
 */
using Engine;
using LanternBeat.Core;
using Plinkrow;
using Xunit;

namespace LanternBeat.Modes;

public class HopMenuTests
{
    private const string Menu = """
        <object name="Menu">
          <Plinkrow.SongManager songHolderPrefab="Holder" contentHolder="#List" folder="Hops"/>
          <Plinkrow.Setting on="#On" off="#Off"/>
          <object name="List"/><object name="On"/><object name="Off"/>
          <object name="Lantern"><Plinkrow.Star collectedEffect="Glow"/><BoxCollider size="1 1"/><Sensor tag="Player"/></object>
        </object>
        """;

    [Fact]
    public void ListsSongsWithTheirStarsAndCollectsOthers()
    {
        Preferences.Close();
        var scene = new TestScene(
            ("Menu.xml", Menu),
            ("Holder.xml", """<object><Plinkrow.SongHolder songName="#Name" stars="#A #B #C"/><object name="Name"><Text/></object><object name="A"><Image/></object><object name="B"><Image/></object><object name="C"><Image/></object></object>"""),
            ("Glow.xml", """<object name="Glow"/>"""),
            ("Hops/moon.json", """{ "name": "Moon", "BPM": 120 }"""));
        new SongPlinkrow { name = "Moon" }.Stars = 2;

        var menu = scene.Add("Menu");
        scene.Step();
        var song = menu.Find<SongHolder>()!;
        // Two of the three images have the colour of a won star. At 120 beats a minute a beat
        // lasts 0.5 s, so two take 1 s.
        Assert.Equal(("Moon", 2, 1f), (song.songName.content, song.stars.Count(star => star.tint == song.activeStars), song.song.BeatDuration(2)));

        var setting = menu.Need<Setting>();
        Assert.True(setting.isOn && setting.on.IsActive && !setting.off.IsActive);
        setting.ChangeSetting();
        Assert.True(!setting.isOn && !setting.on.IsActive && AudioManager2.Instance.AllSoundValue == 0);
        setting.ChangeSetting();

        // The ball has the tag that the sensor asks for.
        new SceneObject("Ball", menu) { Tag = "Player" }.Add<BoxCollider>(box => box.size = System.Numerics.Vector2.One);
        scene.Run(0.1f);
        Assert.Null(menu.Child("Lantern"));
        Assert.NotNull(menu.Child("Glow"));
        scene.Run(3.1f);
        Assert.Null(menu.Child("Glow"));
    }
}
