using Engine;
using LanternBeat.Characters;
using LanternBeat.Chart;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

/// <summary>The clock of a song: its time, its beats, and the notes that are due.</summary>
public partial class MusicController : BPMTick
{
    private const float BeatTolerance = 0.05f;   // seconds after a beat in which it still comes
    private const float LastSeconds = 1;   // without notes
    private const float Rounding = 0.01f;   // beats
    private const float EarliestBeat = 0.1f;   // before that the scene's own time keeps the stage moving

    public MusicPlayer musicPlayer;

    private bool canStartGame;
    private bool canGenerateNextNote = true;
    private float beatsFrom;   // the heard time at which the present tempo began

    public GameController gameController { get; private set; }

    /// <summary>The chart as it is played.</summary>
    public LevelData levelData { get; protected set; }

    /// <summary>What characters with voices of their own sing.</summary>
    public LevelData? voiceData { get; private set; }

    /// <summary>A copy of the chosen song; its start and end are those of this play.</summary>
    public Song currentSong { get; protected set; }

    /// <summary>The position in the song, read once a frame.</summary>
    public float currentTime { get; protected set; }

    public float totalTimePlay { get; protected set; }

    /// <summary>Counts beats while no music is heard.</summary>
    public int preStartBeatIndex { get; private set; }

    /// <summary>What the player hears now: for whatever has to happen with the sound.</summary>
    public float HeardTime => GetCurrentTimePlay() - MusicPlayer.Lead;

    private float NextHeard => Math.Max(musicPlayer.Place, GetCurrentTimePlay()) - MusicPlayer.Lead;

    // Everybody else reads the time of this frame.
    public override int UpdateOrder => -50;

    public virtual void Init(Song song, GameController controller)
    {
        song.LogInfo();
        gameController = controller;
        currentSong = new(song);
        ApplyCustomTimeRange(song);
        resetData();
        LoadLevelData(song);
        EndNotes();
        bpm = Math.Max(1, levelData.bpm);
        timePerBeat = SecondsPerBeat;
        beatsFrom = 0;
        ChoosePlayer();
    }

    /// <summary>In practice the player chooses which part of the song is played.</summary>
    public virtual void ApplyCustomTimeRange(Song song)
    {
        var (start, end) = LevelController.ins is { } chosen ? (chosen.startTimeCustom, chosen.endTimeCustom) : (0, 0);
        currentSong.startTime = start >= 1 ? start : song.startTime;
        currentSong.endTime = end >= 1 && end > currentSong.startTime ? end : song.endTime;
    }

    public virtual void LoadMusic(Song song)
    {
        DebugLogger.Log($"StartLoadMusic :: {Time.SinceStart}");
        musicPlayer.onLoadMusicCompleted += OnSongAudioLoaded;
        musicPlayer.onLoadMusicError += OnSongAudioLoadError;
        if (LevelController.ins?.customAudioClip is { } clip)
            musicPlayer.LoadSongAudio(currentSong, clip);
        else
            musicPlayer.LoadSongAudio(currentSong, gameController.mapData);
    }

    public virtual void OnSongAudioLoaded()
    {
        canStartGame = canGenerateNextNote = true;
        totalTimePlay = musicPlayer.GetLength();
        if (totalTimePlay <= currentSong.startTime)
            currentSong.startTime = 0;
        currentSong.endTime = Math.Min(currentSong.endTime, totalTimePlay);
        if (currentSong.startTime > 0)
            gameController.SkipTime(currentSong.startTime);
        DebugLogger.Log($"SongAudioLoadFinished totalTime :: {totalTimePlay} -- startTime :: {musicPlayer.GetTime()}");
        gameController.startGame(1);
        beatIndex = preStartBeatIndex = 0;
    }

    public void OnSongAudioLoadError()
    {
        Log.Error("SongAudioLoadError");
        gameController.OnSongDownloadFailed(currentSong);
    }

    /// <summary>Goes on in another tempo. The next beat comes at once.</summary>
    public void ChangeBPM(int tempo)
    {
        if (ChangeBPM(tempo, from: 0))
            beatIndex = 0;
    }

    /// <summary>The song is over. Shortly before, no more notes are made.</summary>
    public virtual bool CheckEndSong()
    {
        float end = currentSong.endTime > 0 ? currentSong.endTime : musicPlayer.GetLength();
        float limit = end - 2 * Time.Delta - 0.1f;
        float time = GetCurrentTimePlay();
        if (time > limit - LastSeconds)
            canGenerateNextNote = false;
        if (end < musicPlayer.GetLength())
            musicPlayer.Level = Math.Clamp((limit - time) / LastSeconds, 0, 1);   // it ends in the middle of the music
        if (time < limit)
            return false;
        PauseMusic();
        return true;
    }

    public virtual void PlayMusic()
    {
        FindVoiceNotes();
        musicPlayer.Play();
    }

    public virtual void PauseMusic()
    {
        musicPlayer.Pause();
        StopVoiceNotes();
    }

    /// <summary>Lets the song's time begin so many seconds before its music goes on.</summary>
    public virtual void CountIn(float seconds) => musicPlayer.CountIn(seconds);

    /// <summary>Seconds until the music is heard, once the song's time goes on.</summary>
    public float SecondsToMusic => NextHeard - HeardTime;

    /// <summary>Takes the tempo of the place where the music goes on.</summary>
    /// <returns>Seconds from there to the next beat.</returns>
    public float FindBeat()
    {
        TakeTempo(NextHeard);
        float beats = (NextHeard - beatsFrom) / SecondsPerBeat;
        return (MathF.Ceiling(beats - Rounding) - beats) * SecondsPerBeat;
    }

    /// <summary>Finds the next beat anew, as after a jump.</summary>
    public void RestartBeats()
    {
        float since = HeardTime - beatsFrom;
        beatIndex = since < BeatTolerance ? 0 : BeatAt(since) + 1;
    }

    public virtual void SetTimePlayMusic(float seconds)
    {
        musicPlayer.ChangeTime(Math.Max(0, seconds));
        FindVoiceNotes();
    }

    public virtual float GetCurrentTimePlay() => musicPlayer.GetTime();

    public virtual float GetTotalTimePlay() => totalTimePlay;

    public virtual bool CanStartGame() => canStartGame;

    public virtual void SetCanStartGame(bool can) => canStartGame = can;

    public virtual bool CanGenerateNextNote() => canGenerateNextNote;

    public virtual void SetCanGenerateNextNote(bool can) => canGenerateNextNote = can;

    public virtual void resetData()
    {
        (currentNoteIndex, canStartGame, canGenerateNextNote) = (0, false, true);
        DebugLogger.Log("Reset music controller");
    }

    public void Dispose()
    {
        LetSing(true);   // others sing with the same voices after this play
        musicPlayer.onLoadMusicCompleted -= OnSongAudioLoaded;
        musicPlayer.onLoadMusicError -= OnSongAudioLoadError;
        musicPlayer.Dispose();
        if (voiceData is not null)
            PianoSoundController.Instance?.Init();   // a singer who fell silent here sings elsewhere
    }

    protected override void OnUpdate()
    {
        if (levelData is null)
            return;
        musicPlayer.ChangePlaybackSpeed(Time.Scale);   // slow motion is slow for notes and music alike
        currentTime = GetCurrentTimePlay();
        TakeTempo(currentTime - MusicPlayer.Lead);
        if (currentTime >= EarliestBeat && currentTime < musicPlayer.GetLength() - GameConfig.DELAY_TIME_PLAY_MUSIC)
            FollowMusic();
        else
            FollowScene();
    }

    private void FollowMusic()
    {
        if (!canStartGame)
            return;
        if (preStartBeatIndex >= 1)
            preStartBeatIndex = beatIndex = 0;
        float heard = currentTime - MusicPlayer.Lead - beatsFrom;
        if (heard > SecondsPerBeat * beatIndex)
        {
            beatIndex = BeatAt(heard) + 1;
            TickAll(bpm);
        }

        SingVoiceNotes();
    }

    /// <summary>Keeps the stage moving before the music begins.</summary>
    private void FollowScene()
    {
        float time = (float)Time.SinceScene - MusicPlayer.Lead;
        if (time <= SecondsPerBeat * preStartBeatIndex)
            return;
        preStartBeatIndex = beatIndex = BeatAt(time) + 1;
        TickAll(bpm);
    }

    private void TakeTempo(float heard)
    {
        var tempos = levelData.listBPMChanged;
        for (int i = 0; i < tempos.Count; i++)
        {
            if (heard < tempos[i].startTime || heard > tempos[i].endTime)
                continue;
            if (ChangeBPM(tempos[i].beatBpm, tempos[i].startTime))
                RestartBeats();
            return;
        }
    }

    private bool ChangeBPM(int tempo, float from)
    {
        if (tempo < 1 || tempo == bpm)
            return false;
        DebugLogger.Log($">>>> Change BPM from {bpm} to {tempo} at time {musicPlayer.GetTime()}");
        (bpm, beatsFrom) = (tempo, from);
        return true;
    }

    /// <summary>Nothing comes after the end of this play.</summary>
    protected void EndNotes()
    {
        if (currentSong.endTime > 0)
            levelData.EndAt(currentSong.endTime - LastSeconds);
    }

    /// <summary>A film of the stage runs beside the music.</summary>
    protected virtual void ChoosePlayer()
    {
        if (gameController.mapData?.videoPlayer is not null)
            musicPlayer = Object.Get<MusicVideoPlayer>() ?? Object.Add<MusicVideoPlayer>();
    }
}
