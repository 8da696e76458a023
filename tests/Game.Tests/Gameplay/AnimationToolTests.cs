/*
 * Calls the operations of AnimationTool through triggers in a small stage, which AddStage packs
 * into a zip in memory and opens as a foreign bundle. Each call gets an object named by its index,
 * and a test fires it by that name. Cases pairs a call with a way to read its effect and the value
 * expected. The large test runs them one after another in a single play, with Prepare before each,
 * while other tests cover ending a play, having no play and swapped sides.
 */
using System.IO.Compression;
using System.Reflection;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

/// <summary>What a downloaded stage can do to a play, called as such a stage calls it.</summary>
public sealed class AnimationToolTests
{
    private static readonly Func<GameController, object?> Health = static play => play.healthBar.currentHealth;

    /// <summary>
    /// The order matters, because Prepare restores only some values. AddScrollSpeed(-1:0) starts
    /// from the doubled speed that the case before it left, and ChangePlayerHealth2(-3) gets 5 from
    /// the 8 set just before. The form of a number matters too: AddGameScore(2) adds and gives 102,
    /// AddGameScore(2.0) multiplies and gives 200. Likewise ChangeMainPlayerHealth(-3) takes 4
    /// health, but -3.0 takes the full 3 * 1.5 = 4.5.
    /// </summary>
    private static readonly (string Call, Func<GameController, object?> Read, object? Expected)[] Cases =
    [
        // The player has 40 of 100 health. Damage counts one and a half times.
        ("ChangePlayerHealth(-10)", Health, 25f),
        ("ChangePlayerHealth(10)", Health, 50f),
        ("ChangePlayerHealthHasMinHp(-100)", Health, 5f),
        ("ChangePlayerHealthPercent(0.5)", Health, 60f),
        ("ChangePlayerHealthPercentHasMinHp(-1.0)", Health, 5f),
        ("ChangeMainPlayerHealth(-3)", Health, 36f),
        ("ChangeMainPlayerHealth(-3.0)", Health, 35.5f),
        ("ChangeMainPlayerHealthPercent(0.5)", Health, 20f),
        ("SetPlayerHealth(12)", Health, 12f),
        ("SetPlayerMaxHealth(30)", static p => p.healthBar.MAX_HEALTH, 30f),
        ("ChangeHealthIncreaseRatio(3)", static p => p.healthBar.healthIncreaseRatio, 3f),
        ("ResetHealthIncreaseRatio", static p => p.healthBar.healthIncreaseRatio, (float)GameConfig.HEALTH_INCREASE_AMOUNT),
        ("ChangeHpBonusByLongNoteRatio(3)", static p => p.hpBonusByLongNoteRatio, 3f),
        ("ResetHpBonusByLongNoteRatio", static p => p.hpBonusByLongNoteRatio, GameConfig.HP_BONUS_BY_LONG_NOTE_RATIO),
        ("ChangeHPReduceWhenMissNote(7)", static p => p.damageReceivedWhenMissNote, 7f),
        ("ResetHPReduceWhenMissNote", static p => p.damageReceivedWhenMissNote < 7, true),
        ("ChangeHPReduceWhenPressWrongNote(7)", static p => p.damageReceivedWhenPressWrongNote, 7f),
        ("ResetHPReduceWhenPressWrongNote", static p => p.damageReceivedWhenPressWrongNote < 7, true),
        ("ChangeEnemyDamage(4)", static p => p.mapData!.enemyDamage, 4f),
        ("ChangeMinHPRemainWhenEnemyDamage(9)", static p => p.mapData!.minHPRemainWhenEnemyDamage, 9),
        ("SetPlayerHealth2(8)", static _ => PlayerHealth2.ins!.currentHealth, 8),
        ("ChangePlayerHealth2(-3)", static _ => PlayerHealth2.ins!.currentHealth, 5),
        ("ChangeCustomGameOver(#Place)", static p => p.mapData!.animCustomGameOver?.Object.Name, "Place"),

        ("AddGameScore(2)", static p => p.score, 102),
        ("AddGameScore(2.0)", static p => p.score, 200),

        ("RandomRotation(0,0,30:0,0,30)", static _ => PlayerHealth2.ins!.Object.LocalRotation.Z, 30f),
        ("RandomPosition(3,4,0:3,4,0)", static _ => PlayerHealth2.ins!.Object.Position.Y, 4f),
        ("ChangeScrollSpeed(2:0)", static p => p.boxSpeed / p.GetStartSpeed(), 2f),
        ("AddScrollSpeed(-1:0)", static p => MathF.Round(p.GetStartSpeed() * 2 - p.boxSpeed, 3), 1f),
        ("ChangeScrollSpeed(fast)", static p => MathF.Round(p.GetStartSpeed() * 2 - p.boxSpeed, 3), 1f),
        ("SetMapZoom(0.5:0)", static p => p.stageCamera.Scale, 1.5f),
        ("SetMainCamZoom46(5:0)", static p => p.mainCamera.size, 5f),
        ("SetMainCamZoom46(#Place)", static p => (p.mainCamera.size, p.mainCamera.Object.LocalPosition.X), (7f, 2f)),
        ("SetCameraZoom(2:0:OutBack)", static p => p.stageCamera.Size / p.stageCamera.UsualSize, 0.5f),
        ("SetCameraZoom(Infinity:soon)", static p => p.stageCamera.Size / p.stageCamera.UsualSize, 1f),
        ("ScreenShakeRotation(0,0:0.5,20)", static p => p.mainCamera.Object.LocalRotation.Z != 0, true),
        ("ScreenShakePosition(0,0:0.5,20)", static p => p.mainCamera.Object.LocalPosition.X != 2, true),
        ("ScreenShakeScale(0.5,2:0,0)", static p => p.mapData!.Object.LocalScale.X != p.stageCamera.Scale * p.stageCamera.UsualScale, true),

        ("FocusCharacter(1)", static p => p.stageFocus.Singer == p.mapData!.myPlayer, true),
        ("FocusCharacter(0)", static p => p.stageFocus.Singer == p.mapData!.companionPlayer, true),
        ("FocusCharacter(2)", static p => p.stageFocus.Singer == p.mapData!.opPlayer, true),
        ("FocusGameObject(#Place)", static p => p.stageFocus.Followed?.Name, "Place"),
        ("UnFocusGameObjectIn(2)", static p => p.stageFocus.FollowSeconds, 2f),
        ("LockFocusCharacter", static p => p.stageFocus.IsLocked, true),
        ("UnlockFocusCharacter", static p => p.stageFocus.IsLocked, false),

        ("ChangeMyPlayer(moves)", static p => p.mapData!.myPlayer!.animator!.StateName, "dance"),
        ("ChangeOpponentPlayer(moves)", static p => p.mapData!.opPlayer!.animator!.StateName, "dance"),
        ("ChangeCompanionPlayer(moves)", static p => p.mapData!.companionPlayer!.animator!.StateName, "dance"),
        ("ChangeMyPlayerInMap(Characters/Companion)", static p => p.mapData!.myPlayer!.Object.Name, "Companion"),
        ("ChangeMyPlayerInMap(#Singer)", static p => p.mapData!.myPlayer!.Object.Name, "Singer"),
        ("ChangeOpPlayerInMap(Characters/Companion)", static p => p.mapData!.opPlayer!.Object.Name, "Companion"),
        ("ChangeOpPlayerInMap(#Singer)", static p => p.mapData!.opPlayer!.Object.Name, "Singer"),
        ("ChangeCompanionInMap(#Singer)", static p => p.mapData!.companionPlayer!.Object.Name, "Singer"),
        ("ChangeTapArea(#Drums)", static p => p.tTapArea.Name, "Drums"),
        ("ChangeTextScoreBonusEffect_48(#Words)", static p => p.mapData!.textScoreBonusEffect?.Object.Name, "Words"),
        ("MappingNote(rules)", static p => p.musicController.levelData.boxes.Exists(static n => !n.isGenerate && n.note_id == 1), false),

        ("UnlockWeekStoryMode(moon)", static _ => PlayerProgressStore.IsWeekUnlocked(GameMode.StoryMode, "moon"), true),
        ("UnlockWeekStoryModeNoteUp(moon)", static _ => PlayerProgressStore.IsWeekUnlocked(GameMode.StoryModeNoteUp, "moon"), true),
        ("ChangeListSongWeekStoryMode(canal-bridge:parasol)", static _ => LevelController.ins.GetSong("parasol")!.weekId, "umbrella-alley"),   // only in the story
        ("ShowTextGameController(5)", static _ => null, null),   // no such game on this stage
        ("SampleEvent", static _ => null, null),
    ];

    [Fact]
    public void AStageCanCallEveryOperation()
    {
        var (play, wrong) = (Play(), new List<string>());
        // All calls are in one stage, so what a call changes on the shared tool or the player is
        // still there for the next.
        var stage = AddStage(play.Scene, Cases.Select(static c => c.Call));
        for (int i = 0; i < Cases.Length; i++)
        {
            // Without this, the health and score of one case would carry over into the next, and
            // 25, 50 or 102 would no longer come out.
            Prepare(play.Controller);
            stage.Child($"Call{i}")!.Need<DoTrigger>().Trigger();
            // A frame passes before reading, so that effects carried out over time, such as shakes
            // and zooms, have been applied.
            play.Scene.Step();
            object? found = Cases[i].Read(play.Controller);
            // Both values are boxed, so Equals also compares their types. A float needs 25f in the
            // table, as a plain 25 would count as wrong.
            if (!Equals(found, Cases[i].Expected))
                wrong.Add($"{Cases[i].Call}: {found} instead of {Cases[i].Expected}");
        }

        // The mistakes are collected first, so that one run names each failing call instead of
        // stopping at the first.
        Assert.Equal("", string.Join('\n', wrong));
        var all = typeof(AnimationTool).GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).Select(static m => m.Name);
        // A new public method of AnimationTool fails here until it has a case. The four names left
        // over are called by the next two tests. Only names are compared, so an overload without a
        // case of its own goes unnoticed.
        Assert.Equal(["FireActionEvent", "GoToHome", "NextLevel", "PlaySound"], all.Except(Cases.Select(static c => c.Call.Split('(')[0])).Order());
    }

    /// <summary>
    /// Both calls lead to the same state, so the current song tells them apart: first-lantern after
    /// GoToHome, goldfish after NextLevel.
    /// </summary>
    [Theory]
    [InlineData("GoToHome", "first-lantern")]
    [InlineData("NextLevel", "goldfish")]
    public void AStageCanEndThePlay(string call, string song)
    {
        var play = Play();
        AddStage(play.Scene, [call]).Child("Call0")!.Need<DoTrigger>().Trigger();

        Assert.Equal((GameState.PRE_GAME_OVER, song), (play.Controller.gameState, LevelController.ins.GetCurrentSong().id));
    }

    /// <summary>Some calls work without a play. The others do nothing.</summary>
    [Fact]
    public void WithoutAPlayNothingGoesWrong()
    {
        var scene = new TestScene(Assets.Folder);
        var listener = new Listener();
        GameActivityCenter.Instance.Register(listener);
        // The four calls that Cases leaves out are added here, and the last two have effects that
        // can be checked without a play.
        string[] calls = [.. Cases.Select(static c => c.Call), "GoToHome", "NextLevel", "FireActionEvent(happened)", "PlaySound(Sounds/coin)"];
        var stage = AddStage(scene, calls);
        // Waits until no sound is being loaded any more, so that PlaySound doesn't depend on how
        // fast the loading is. There is no time limit.
        while (Sound.IsAnyPending)
            Thread.Yield();
        // Nothing is read after the single calls. An exception from any of them is what would fail
        // the test here.
        for (int i = 0; i < calls.Length; i++)
            stage.Child($"Call{i}")!.Need<DoTrigger>().Trigger();
        scene.Step();

        // "bell" is the eventId in happened.json, so it proves that the event's file was found and
        // passed on to the listener.
        Assert.Equal(("bell", true), (listener.Heard, Loudness() > 0));
    }

    /// <summary>The user plays the opponent here, so what a stage does to the player happens to the other side.</summary>
    [Theory]
    [InlineData("ChangePlayerHealth(-10)", 50)]
    [InlineData("ChangePlayerHealth(10)", 25)]
    [InlineData("ChangePlayerHealthPercent(0.5)", 20)]
    [InlineData("ChangeMainPlayerHealth(-10)", 25)]
    public void WhoPlaysTheOtherSideGetsTheOpposite(string call, float health)
    {
        var play = Play();
        LevelController.ins.isSwapCharacter = true;
        Prepare(play.Controller);
        AddStage(play.Scene, [call]).Child("Call0")!.Need<DoTrigger>().Trigger();

        // The player starts with 40. Harm meant for the player now heals by the plain 10, to 50,
        // while a gift of 10 becomes damage and counts one and a half times: 40 - 15 = 25.
        // ChangeMainPlayerHealth isn't turned round and also ends at 25.
        Assert.Equal(health, play.Controller.healthBar.currentHealth);
    }

    /// <summary>Nothing costs health before the music begins.</summary>
    private static TestPlay Play()
    {
        var play = new TestPlay();
        play.Until(() => play.Music.GetCurrentTimePlay() > 0, 10);
        return play;
    }

    /// <summary>
    /// Sets the values that the expected numbers are based on, and needs a play whose map is
    /// loaded.
    /// </summary>
    private static void Prepare(GameController play)
    {
        // The maximum comes first, because the case before may have lowered it to 30, which is
        // less than the health set next.
        play.healthBar.SetMaxHealth(100);
        play.healthBar.SetPlayerHealth(40);
        play.playerDamageReceivedRatio = 1.5f;
        play.mapData!.minHPRemainWhenEnemyDamage = 5;
        // Creates the mapping data only where the map has none, so existing data is kept.
        play.mapData.noteMappingData ??= new();
        // This replaces the score rather than adding to it, so AddGameScore(2) finds 100 however
        // many cases ran before.
        play.updateScore(100);
    }

    /// <summary>
    /// Returns the stage's root, whose children Call0, Call1 and so on are in the order of the
    /// calls given.
    /// </summary>
    private static SceneObject AddStage(TestScene scene, IEnumerable<string> calls)
    {
        // The text of a call goes into an XML attribute unescaped, so a call must not contain
        // quotes, ampersands or angle brackets.
        string triggers = string.Concat(calls.Select(static (call, i) => $"""<object name="Call{i}"><LogicTrigger OnTrigger="#Tool.{call}"/></object>"""));
        // The names are what calls refer to with a number sign, so renaming one breaks its cases.
        // The odd numbers of Place are read back: SetMainCamZoom46(#Place) expects the size 7 from
        // its scale and the position 2 from its place.
        string stage = $"""
            <object>
              <object name="Tool"><AnimationTool/><PlayerHealth2/><GameHealthChangeEventHandler/><GameAccuracyHandler/></object>
              <object name="Place" at="2 1" scale="1 7 0"><Animator/></object>
              <template file="Characters/stage/frog" name="Singer"/>
              <template file="Gameplay/Notes/TapArea" name="Drums"/>
              <template file="Gameplay/Hud/Grade" name="Words"/>
              {triggers}
            </object>
            """;
        var zip = new MemoryStream();
        // The archive must be closed before reading, because its directory is written only then.
        // leaveOpen keeps the memory stream usable afterwards.
        using (var archive = new ZipArchive(zip, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, text) in Files.Append(("stage.xml", stage)))
            {
                // An archive that is being created allows one open entry at a time, so each writer
                // is closed before the next round.
                using var entry = new StreamWriter(archive.CreateEntry(name).Open());
                entry.Write(text);
            }
        }

        using var bundle = Bundle.Open(zip, isForeign: true);
        // During a play the stage belongs below the map, otherwise below the root of the scene.
        // The bundle is closed on return, but the calls are triggered later, so what they name
        // must still be reachable by then.
        var made = bundle.Load<SceneObject>("stage")!.Clone(GameController.THIS?.mapData?.Object ?? scene.Root);
        // Gives the new objects a frame before a test triggers them.
        scene.Step();
        return made;
    }

    /// <summary>
    /// Calls use these names without their endings: moves has the state "dance" that the cases look
    /// for, and rules turns note 1 into 2, after which no waiting note 1 may be left. AddStage
    /// appends stage.xml.
    /// </summary>
    private static readonly (string Name, string Text)[] Files =
    [
        ("manifest.json", """{ "id": "tricks" }"""),
        ("moves.machine.xml", """<machine><state name="dance"/></machine>"""),
        ("rules.json", """{ "list": [{ "id": 1, "mappingId": 2 }] }"""),
        ("happened.json", """{ "eventId": "bell" }"""),
    ];

    /// <summary>
    /// Renders the next samples of the mixer and returns the highest one. Silence gives 0, which is
    /// all that the caller asks; negative peaks are ignored, so it is no measure of volume.
    /// </summary>
    private static float Loudness()
    {
        float[] mixed = new float[4800];
        Sounds.Mixer.Render(mixed);
        return mixed.Max();
    }

    /// <summary>
    /// The type named here has to match the cast in Handle, which would throw for another activity.
    /// </summary>
    [HandlesActivity(typeof(ActionEventActivity))]
    private sealed class Listener : IGameActivityHandler
    {
        public string Id => nameof(Listener);

        /// <summary>
        /// Empty until something is heard, and afterwards the id of the latest event.
        /// </summary>
        public string Heard { get; private set; } = "";

        public void Handle(IGameActivity activity) => Heard = ((ActionEventActivity)activity).ActionEvent.EventId;
    }
}
