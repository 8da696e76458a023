/*
 * Joins the music, the interface, the health bar, the cameras and the stage of one play, and holds
 * the state that tells how far it has come. The scene objects are public fields, while the course
 * of the play is kept in properties that the other parts of the class and the derived modes share.
 * LoadSongRoutine sets mapData and isLevelLoaded. Modes hook in through the virtual methods;
 * starting, auto play and the tutorial's pause are not open to overriding.
 */
using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Runs one play of one song. Every mode of the game derives from it.</summary>
public partial class GameController : SceneController, IAutoPlaySkillObject
{
    /// <summary>
    /// Static, so it is one for the whole program and goes on pointing to the last controller set
    /// until another one takes its place.
    /// </summary>
    public static GameController THIS;
    /// <summary>
    /// Static as well: a value set in one play carries over to the next unless it is set back.
    /// </summary>
    public static bool notDie;
    /// <summary>
    /// A better grade has a higher number, and there is none for a bad touch or a miss. As
    /// constants they are copied into code that uses them, so other assemblies must be rebuilt
    /// after a change.
    /// </summary>
    public const int SCORE_TOUCHED_PERFECT = 3, SCORE_TOUCHED_GOOD = 2, SCORE_TOUCHED_COOL = 1;
    public static bool debugCharacterSwapped;
    public static int debugCharacterIndex;
    public int timeWaitBeforStart = 4;
    public MusicController musicController;
    public GameUI gameUI;
    public HealthBar healthBar;
    public MusicTimeBar? timeBar;
    public Camera mainCamera;
    public Camera mapCamera;
    public SceneObject background;
    public SceneObject bottom1Transform;
    public SceneObject topTransform;
    public SkillContainerController? skillContainer;
    public TextScoreBonusEffect? defaultTextScoreBonusEffect;

    public GameState gameState { get; set; }
    public float currentTimeMusic { get; set; }
    public float preRollRemaining { get; set; }
    public bool isGameStarted { get; set; }
    public bool isReadyToStart { get; set; }
    /// <summary>
    /// False while LoadSongRoutine runs, true after its last step, and still false if the map
    /// couldn't be had.
    /// </summary>
    public bool isLevelLoaded { get; set; }
    public Routine? startWaitRoutine { get; set; }
    public bool canTouchedNote { get; set; } = true;
    public string songID { get; set; } = "";
    public PlayResultRecord resultRecord { get; set; } = new();
    public Dictionary<int, float> savedAnimatorSpeeds { get; } = [];
    public PPRankingService playerPPSystem { get; set; } = new();
    /// <summary>
    /// Null until LoadSongRoutine has cloned the first map, so code that may run earlier has to
    /// check.
    /// </summary>
    public MapData? mapData { get; set; }
    public bool isStartZoomDone { get; set; }

    public virtual void initGame(Song song, string text, int number) { }

    public virtual void LoadConfig() { }

    public virtual void OnLoadingDone() { }

    public virtual void StartStageMedia() { }

    /// <summary>
    /// Ends without a wait unless a mode overrides it, so a routine that yields on it goes straight
    /// on.
    /// </summary>
    public virtual IEnumerator PlayIntroZoom()
    {
        yield break;
    }

    public virtual void PauseGame() { }

    public virtual void ResumeGame() { }

    public virtual void UseTapAreaAsPerfectArea() { }

    public virtual void NoOpHook() { }

    public virtual void OnAudioConfigurationChanged(bool deviceChanged) { }

    public void startGame(int mode) { }

    public bool isPlaying() => default!;

    public bool isPreparing() => default!;

    public bool IsLevelLoaded() => default!;

    public void PauseTutorial() { }

    public void ResumeTutorial() { }

    public void AutoPlay() { }

    public void StopAutoPlay() { }

    public IEnumerator BeginPlay(bool isPause)
    {
        yield break;
    }

    public IEnumerator LeadIn(float wait, bool isPause)
    {
        yield break;
    }
}
