using System.Numerics;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Chart;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>A stage: its characters, and everything that it brings along for a song.</summary>
[ForStages]
public sealed partial class MapData : Component
{
    public Character? myPlayer, opPlayer, companionPlayer;

    /// <summary>All characters of each side. Notes choose among them by tag.</summary>
    public List<Character> myPlayers = [], opPlayers = [], companionPlayers = [];

    public TextScoreBonusEffect? textScoreBonusEffect;
    public ComboTextEffect? comboTextEachTurnEffect;

    /// <summary>Animations before the song, after it and after a loss. Each list is played in its order.</summary>
    public List<SceneObject> listStartAnimation = [], listEndAnimation = [], listLoseAnimation = [];

    /// <summary>Objects that are notified of every beat.</summary>
    public List<SceneObject> listTick = [];

    public SceneObject? tapArea, perfectArea, shortNote, longNote, tapEffect;
    public Sound? backgroundMusicStart, backgroundMusicEnd, musicInst, musicVoice;

    /// <summary>Charts in the order easy, normal, hard, hell.</summary>
    public List<TextAsset> noteDatas = [];

    public TextAsset? voiceData;
    public float voiceBpmDeltaBefore = -1, voiceBpmDeltaAfter = -1, voiceBpmMaxTime = 2;
    public NoteMappingData? noteMappingData;

    /// <summary>Video behind the singers, which follows the music.</summary>
    public Video? videoPlayer;

    /// <summary>Whether a video with a <see cref="VideoSiteVideoPlayer"/> is only shown, because the song has music of its own.</summary>
    public bool isVideoSiteVideoOnly;

    /// <summary>Health that a note of the opponent costs.</summary>
    public float enemyDamage;

    public int minHPRemainWhenEnemyDamage;
    public int hpReduceWhenPressWrong = 1;
    public int maxHealth;
    public bool isAllowChangeCharacter = true, hasCharacterShadow = true, isShowOpNote = true, isUseGfSection;
    public Animator? animCustomGameOver;
    public SceneObject? healthBarCustom, timeBarCustom;

    /// <summary>Snack that the stall serves after this song.</summary>
    public Food? food;

    /// <summary>Changes the scenery during the song.</summary>
    public AllModLoader? allModLoader;

    /// <summary>Countdown before the song; null for the usual one.</summary>
    public IntroData? introAsset;

    public MapDataConfig mapDataConfig = new();
    public MapDataConfigV2 mapDataConfigV2 = new();
    public float cameraWidth = -1;
    public int bpm = 100;

    public Vector3 videoPlayerDefaultPosition { get; private set; }

    // Handlers on the stage that react to the play.
    public List<GameHealthChangeEventHandler> listGameHealthChangeHandlers { get; } = [];
    public List<GameAccuracyHandler> listGameAccuracyChangeHandlers { get; } = [];

    // The last singer of each side.
    public Character? activeMyPlayer { get; set; }
    public Character? activeOpPlayer { get; set; }
    public Character? activeCompanionPlayer { get; set; }

    public Character? CurrentMyPlayer => activeMyPlayer ?? myPlayer;

    public Character? CurrentOpPlayer => activeOpPlayer ?? opPlayer;

    public Character? CurrentCompanionPlayer => activeCompanionPlayer ?? companionPlayer;

    /// <summary>Beats before a note of the song in which sung notes go to its singer.</summary>
    public float VoiceBpmBefore => voiceBpmDeltaBefore > 0 ? voiceBpmDeltaBefore : GameConfig.VOICE_BPM_BEFORE;

    /// <summary>Beats after a note of the song in which sung notes go to its singer.</summary>
    public float VoiceBpmAfter => voiceBpmDeltaAfter > 0 ? voiceBpmDeltaAfter : GameConfig.VOICE_BPM_AFTER;

    public float CameraWidth => cameraWidth > 0 ? cameraWidth : GameConfig.CAMERA_DEFAULT_WIDTH;

    /// <summary>Milliseconds to add to all times of the chart.</summary>
    public float DataOffsetTime => noteMappingData?.dataOffsetTime ?? 0;

    /// <summary>Whether a character on the stage sings with a voice of its own.</summary>
    public bool HasVoicePlayer() => voiceData is not null && (HasVoice(myPlayer) || HasVoice(opPlayer));

    public bool HasBothVoicePlayer() => voiceData is not null && HasVoice(myPlayer) && HasVoice(opPlayer);

    public bool HasHellDifficulty() => noteDatas.Count > 3;

    /// <summary>Moves the video back to its place. It is out of sight during animations.</summary>
    public void ResetVideoPlayerPositionToDefault()
    {
        if (videoPlayer is not null)
            videoPlayer.Object.Position = videoPlayerDefaultPosition;
    }

    public void DisableAllInGameTextAnimation()
    {
        List<TextAnimation> texts = [];
        Object.GetAllBelow(texts, alsoInactive: false);
        texts.ForEach(static t => t.SetActive(false));
    }

    protected override void OnStart()
    {
        noteMappingData?.listRuntime.Clear();
        videoPlayerDefaultPosition = videoPlayer?.Object.Position ?? default;
        Object.GetAllBelow(listGameHealthChangeHandlers);
        Object.GetAllBelow(listGameAccuracyChangeHandlers);
    }

    private static bool HasVoice(Character? singer) => singer?.IsVoiceEnabled() == true;
}
