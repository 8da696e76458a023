/*
 * Plays the two sound check modes, in which the song stops in PAUSE_TUTORIAL when a note of the
 * player is due and goes on at a touch. Most tests load a song through TestPlay, often with a
 * chart of a few notes, wait for that state, strike a key and compare the heard time, the state
 * and the combo. Others look at how a part of the song is cut, how the stage is set up and what is
 * freed afterwards. The preload and the length of a part are static, so they must be set before
 * the load that reads them.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Modes;

public class SoundCheckTests
{
    /// <summary>The song waits if the player is late, even through a pause, jumps ahead if the player is early, and skips what others sing. The lane changes the pitch.</summary>
    [Fact]
    public void EveryTouchIsTheNextNote()
    {
        // Each note is lane, start and length in seconds: lane 1 at 3 s, lane 0 at 6 s and lane 2
        // at 30 s.
        var play = new TestPlay("first-lantern", mode: GameMode.CharacterTest, chart: TestPlay.Notes((1, 3, 0), (0, 6, 0), (2, 30, 0)));
        var controller = play.Controller;
        List<(int Lane, int Midi)> sung = [];
        controller.onTouchBox += note => sung.Add((note!.lane, note.boxBaseData.midi));

        play.Until(() => controller.gameState == GameState.PAUSE_TUTORIAL, 6);
        // Resuming from the pause menu must lead back to waiting for the note and not to playing.
        // After 2 more seconds the song is still at 3 s.
        controller.PauseGame();
        controller.ResumeGame();
        play.Scene.Run(2);
        Assert.Equal((GameState.PAUSE_TUTORIAL, 3, 0), (controller.gameState, (int)play.Music.HeardTime, sung.Count));

        play.Scene.Strike(Key.K);
        // K isn't the key of lane 1, yet it answers the note there, since any key takes the next
        // one. It is sung with midi 12, while D on its own lane 0 gives 0 below.
        Assert.Equal((GameState.PLAYING, (1, 12)), (controller.gameState, sung.Single()));
        List<TextScoreBonusEffect> grades = [];
        play.Scene.Root.GetAllBelow(grades, alsoInactive: false);
        // This mode must show no grades, because a touch can't be wrong in time when the song
        // follows it.
        Assert.Empty(grades);
        play.Until(() => controller.fieldNotes.Any(static note => !note.isTouched), 5);
        // Makes sure that the second touch is an early one: it comes before 5.5 s, and the song
        // must then jump to 6 s.
        Assert.True(play.Music.HeardTime < 5.5f);
        play.Scene.Strike(Key.D);

        Assert.Equal((0, 0), sung[1]);
        Assert.Equal(6, play.Music.HeardTime, 0.05f);
        Assert.Equal(0, controller.missCount);

        // A long silence before the next note is skipped.
        play.Until(() => controller.gameState == GameState.PAUSE_TUTORIAL, 5);
        // 24 s lie between the notes, but the wait above allows only 5, so the song must have
        // jumped.
        Assert.Equal(30, play.Music.HeardTime, 0.3f);
    }

    /// <summary>They aren't heard here.</summary>
    [Fact]
    public void NobodyWaitsWhileOthersSing()
    {
        var play = new TestPlay("first-lantern", mode: GameMode.CharacterTest, chart: static chart =>
        {
            TestPlay.Notes((1, 3, 0), (1, 20, 0))(chart);
            // These notes belong to others, as mustHitSection is left false. They fill the time
            // from 4 s to 39.5 s, between the player's notes and long after the last.
            for (float time = 4; time < 40; time += 0.5f)
                chart.boxes.Add(new() { start_time = time });
            // The added notes stand behind the one at 20 s, and a chart has to be in order of
            // time.
            chart.boxes.Sort(static (a, b) => a.start_time.CompareTo(b.start_time));
        });

        for (int i = 0; i < 2; i++)
        {
            // In the second round the next note is 17 s away, so 5 s are enough only if the
            // others' singing is skipped.
            play.Until(() => play.Controller.gameState == GameState.PAUSE_TUTORIAL, 5);
            play.Scene.Strike(Key.J);
        }

        // The play is over soon after the player's last note at 20 s, though others would sing for
        // 19 s more. Their notes don't count for the combo.
        play.Until(() => play.Controller.gameState == GameState.PRE_GAME_OVER, 2);
        Assert.Equal(2, play.Controller.combo);
    }

    [Fact]
    public void ATouchSkipsAPauseButALongNoteIsSungToItsEnd()
    {
        (int, float, float)[] notes = [.. Enumerable.Range(1, 10).Select(static i => (i % 4, i * 4.9f, i / 10 * 3f)), (0, 60, 0)];   // only the tenth is long
        // The length uses whole division: i / 10 is 0 for the first nine notes and 1 for the
        // tenth, which starts at 49 s and lasts 3 s.
        var play = new TestPlay("first-lantern", mode: GameMode.CharacterTest, chart: TestPlay.Notes(notes));
        int sung = 0;
        play.Controller.onTouchBox += _ => sung++;
        // No time is run between the strikes, so each one has to jump to the next note by itself.
        for (int i = 1; i < 10; i++)
            play.Scene.Strike(Key.J);
        Assert.Equal(9, sung);

        play.Scene.Press(Key.J, isDown: true, Time.SinceStart);
        play.Scene.Run(2);
        // The key stays down for 2 s of the long note, so the song is at 49 + 2 = 51. A jump to
        // the end of the note would give 52.
        Assert.Equal(51, play.Music.HeardTime, 0.1f);
    }

    /// <summary>The stage rises with the line. A singer of the usual size would be behind the numbers then.</summary>
    [Fact]
    public void AGuestMakesRoomForALineThatIsRaisedDuringAPause()
    {
        var play = new TestPlay("first-lantern", mode: GameMode.CharacterTestV2);
        var singer = play.Controller.mapData!.CurrentMyPlayer!.Object;
        float usual = singer.Scale.Y;

        Settings.TapAreaPositionSetting = 2;
        play.Controller.TakeSettings();
        Assert.InRange(singer.Scale.Y, usual * 0.3f, usual * 0.5f);

        Settings.TapAreaPositionSetting = 0;
        play.Controller.TakeSettings();
        // The size has to be worked out from the usual one each time. If every change multiplied
        // the current size, the singer would stay small.
        Assert.Equal(usual, singer.Scale.Y, 0.001f);
    }

    [Fact]
    public void WhoPausesWhileTheSongWaitsCanLeaveWithKeys()
    {
        var play = new TestPlay("first-lantern", mode: GameMode.CharacterTestV2);
        play.Until(() => play.Controller.gameState == GameState.PAUSE_TUTORIAL, 10);
        play.Scene.Strike(Key.Escape);
        // Gives the pause menu time to open before it gets keys.
        play.Scene.Run(1);

        // The way through the menu to the button that leaves. It depends on the order of the
        // buttons and on which one is chosen first.
        foreach (var key in new[] { Key.Down, Key.Down, Key.Down, Key.Right, Key.Enter })
            play.Scene.Strike(key);

        play.Scene.WaitFor(static () => Scenes.ActiveName == SceneNames.ModeSelect);
    }

    [Fact]
    public void TheMelodyLiesInTheRangeOfTheVoiceAndEachToneHasItsLane()
    {
        var play = new TestPlay(mode: GameMode.CharacterTest);
        var voice = play.Controller.mapData!.myPlayer!.SoundFontData!;
        // The first and last items are taken as the lowest and highest key, so the voice's items
        // must be sorted by key. The lane is the remainder by 4: midi 14 lies in lane 2, wherever
        // it occurs.
        Assert.All(play.Music.levelData.boxes.Where(static note => note.mustHitSection), note =>
        {
            Assert.InRange(note.midi + voice.offsetKey, voice.Items[0].key, voice.Items[^1].key);
            Assert.Equal(note.midi % 4, note.note_id);
        });
    }

    [Fact]
    public void OnlyTheMusicOfTheLastSongStaysInMemory()
    {
        var play = new TestPlay("first-lantern", mode: GameMode.CharacterTest);
        // Kept in a variable because the controller has other map data after the reload.
        var music = play.Controller.mapData!.musicInst!;
        play.Controller.EndSong();
        // The result still plays this music, so it must not be freed when the song ends, only when
        // the next one is loaded.
        play.Load(() => Sounds.Music.Song == music && music.IsReady, play.Frame);   // it is heard over the result
        LevelController.ins.Begin(new("puddle-frog") { Mode = GameMode.CharacterTest });
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded);

        Assert.False(music.IsReady);   // it was freed; asking decodes it again
    }

    [Fact]
    public void WhatPlaysItselfNeverWaits()
    {
        var play = new TestPlay("last-spark", GameDifficultMode.hard, bot: true, mode: GameMode.CharacterTestV2);
        play.Scene.Run(15);
        Assert.Equal(GameState.PLAYING, play.Controller.gameState);
    }

    /// <summary>The song uses only two thirds of its music. A part that begins near its end would be over after a few notes.</summary>
    [Fact]
    public void APartIsLongAlsoInASongThatEndsBeforeItsMusic()
    {
        var play = new TestPlay("night-shift_puddle", mode: GameMode.CharacterTestV2);
        // The first load has already drawn a part. The seed decides the one that the reload draws.
        Dice.Seed(6);
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());

        var song = play.Music.currentSong;
        Assert.InRange(song.startTime, 10, 25);
        Assert.True(song.endTime <= 61);
    }

    /// <summary>Charts that are made from beatmaps have notes for the player only, and may have no singing.</summary>
    [Fact]
    public void TheGuestSingsThePlayersNotesIfThereAreNoOthers()
    {
        // One note per second, written as time in milliseconds, lane and length: second 3 gives
        // [3000, 0, 0].
        string notes = string.Join(", ", Enumerable.Range(1, 50).Select(static second => $"[{second}000, 0, 0]"));
        var play = new TestPlay("first-lantern", mode: GameMode.CharacterTestV2);
        // A clone is changed, so that the map in the resources keeps its voice and charts for
        // other tests.
        var stage = Resources.Load<SceneObject>("maps/first-lantern")!.Clone();
        var map = stage.Need<MapData>();
        (map.musicVoice, map.voiceData, map.noteDatas) = (null, null, [new("beatmap", """{"song": {"bpm": 120, "speed": 1, "notes": [{"mustHitSection": true, "sectionNotes": [""" + notes + "]}]}}")]);
        (LevelController.ins.mapPreload, LevelController.ins.mapPreloadId) = (stage, "first-lantern");
        // The load takes the prepared stage because the preload id matches the song. Both have to
        // be set before this call.
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());
        play.Controller.SkipAnimation();

        play.Until(() => play.Controller.gameState == GameState.PAUSE_TUTORIAL, 10);   // the song waits for the note
    }

    [Fact]
    public void TheGuestSingsAPartAloneOnABareStage()
    {
        // The length is read while TestPlay loads the song, so it is set before and put back right
        // after.
        GameConfig.TIME_CHARACTER_TEST_SONG = 20;
        var play = new TestPlay("first-lantern", mode: GameMode.CharacterTestV2);
        GameConfig.TIME_CHARACTER_TEST_SONG = 45;
        var (song, stage) = (play.Music.currentSong, play.Controller.mapData!);

        // The part needn't last exactly the 20 s asked for, but has to come near it.
        Assert.InRange(song.endTime - song.startTime, 15, 30);
        Assert.Equal((true, false), (stage.myPlayer!.Object.ActiveInScene, stage.opPlayer!.Object.ActiveInScene));
        play.Until(() => play.Controller.gameState == GameState.PAUSE_TUTORIAL, 10);
        // A drag counts as a touch as well: the song goes on and the combo is 1.
        play.Scene.Drag(new System.Numerics.Vector2(0, 300));
        Assert.Equal((GameState.PLAYING, 1), (play.Controller.gameState, play.Controller.combo));
        Assert.NotNull(play.Scene.Root.Find<TextScoreBonusEffect>());   // here the timing of touches is graded

        play.Controller.PauseGame();
        // Taking the settings again during a pause must not bring back the singing of the
        // original, which stays at 0 in this mode.
        play.Controller.TakeSettings();
        play.Controller.ResumeGame();
        Assert.Equal(0, play.Music.musicPlayer.Singing);
    }
}
