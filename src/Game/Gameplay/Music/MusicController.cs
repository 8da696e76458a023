using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>The clock of a song: its position, its beats, and the notes that are due.</summary>
public partial class MusicController : BPMTick
{
    private const float BeatTolerance = 0.05f;   // seconds after a beat in which it is still announced
    private const float LastSeconds = 1;   // at the end of the song, in which no notes come
    private const float Rounding = 0.01f;   // in beats
    private const float EarliestBeat = 0.1f;   // in seconds; before that, the stage moves to the scene's own time

    public MusicPlayer musicPlayer;

    private bool canStartGame;
    private bool canGenerateNextNote = true;
    private float beatsFrom;   // heard time at which the current tempo began

    public GameController gameController { get; private set; }

    /// <summary>The chart that is played.</summary>
    public LevelData levelData { get; protected set; }

    /// <summary>Notes that are sung by characters with voices of their own; null without any.</summary>
    public LevelData? voiceData { get; private set; }

    /// <summary>Copy of the chosen song, with the start and the end of this play.</summary>
    public Song currentSong { get; protected set; }

    /// <summary>Song position in seconds, read once a frame.</summary>
    public float currentTime { get; protected set; }

    public float totalTimePlay { get; protected set; }

    /// <summary>Index of the next beat while no music is heard.</summary>
    public int preStartBeatIndex { get; private set; }

    /// <summary>Song position that the player hears now, in seconds. For everything that must happen together with the sound.</summary>
    public float HeardTime => GetCurrentTimePlay() - MusicPlayer.Lead;

    private float NextHeard => Math.Max(musicPlayer.Place, GetCurrentTimePlay()) - MusicPlayer.Lead;

    // Runs before all others, which then read the time of this frame.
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
        beatsFrom = levelData.listBPMChanged is [{ startTime: < 0 } first, ..] ? first.startTime : 0;
        ChoosePlayer();
    }

    /// <summary>Limits the song to the part that the player has chosen for practice.</summary>
    public virtual void ApplyCustomTimeRange(Song song)
    {
        var (start, end) = (PlaySetup.Current.Start, PlaySetup.Current.End);
        currentSong.startTime = start >= 1 ? start : song.startTime;
        currentSong.endTime = end >= 1 && end > currentSong.startTime ? end : song.endTime;
    }

    public virtual void LoadMusic(Song song)
    {
        DebugLogger.Log($"StartLoadMusic :: {Time.SinceStart}");
        musicPlayer.onLoadMusicCompleted += OnSongAudioLoaded;
        musicPlayer.onLoadMusicError += OnSongAudioLoadError;
        if (PlaySetup.Current.Own?.Sound is { } clip)
            musicPlayer.LoadSongAudio(currentSong, clip);
        else
            musicPlayer.LoadSongAudio(currentSong, gameController.mapData);
    }

    public virtual void OnSongAudioLoaded()
    {
        canStartGame = canGenerateNextNote = true;
        totalTimePlay = musicPlayer.GetLength();
        currentSong.endTime = Math.Min(currentSong.endTime, totalTimePlay);
        if (End <= currentSong.startTime)
        {
            currentSong.startTime = 0;
            DebugSeekNoteToTime(-1);   // Lantern Hop has laid out its rafts from the old start on
        }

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

    /// <summary>Changes the tempo. The next beat comes at once.</summary>
    public void ChangeBPM(int tempo)
    {
        if (ChangeBPM(tempo, from: 0))
            beatIndex = 0;
    }

    /// <summary>Returns whether the song is over, and stops the music then. In the last second no more notes are created.</summary>
    public virtual bool CheckEndSong()
    {
        float limit = End - 2 * Time.Delta - 0.1f;
        float time = GetCurrentTimePlay();
        if (time > limit - LastSeconds)
            canGenerateNextNote = false;
        if (End < musicPlayer.GetLength())
            musicPlayer.Level = Math.Clamp((limit - time) / LastSeconds, 0, 1);   // fades out, since the play ends before the music does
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

    /// <summary>Lets the song's time run for some seconds before the music continues.</summary>
    public virtual void CountIn(float seconds) => musicPlayer.CountIn(seconds);

    /// <summary>Length of the part of the song that is played, in seconds.</summary>
    public float PartLength => End - currentSong.startTime;

    /// <summary>Song position at which the play ends, in seconds. Some songs use only a part of their music.</summary>
    protected float End => currentSong.endTime > 0 ? currentSong.endTime : musicPlayer.GetLength();

    /// <summary>Seconds of the song's time until the music is heard.</summary>
    public float SecondsToMusic => NextHeard - HeardTime;

    /// <summary>Applies the tempo of the position at which the music will continue.</summary>
    /// <returns>Seconds from there to the next beat.</returns>
    public float FindBeat()
    {
        TakeTempo(NextHeard);
        float beats = (NextHeard - beatsFrom) / SecondsPerBeat;
        return (MathF.Ceiling(beats - Rounding) - beats) * SecondsPerBeat;
    }

    /// <summary>Finds the next beat again, as needed after a jump.</summary>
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
        LetSing(true);   // the same voices are used elsewhere after this play
        musicPlayer.onLoadMusicCompleted -= OnSongAudioLoaded;
        musicPlayer.onLoadMusicError -= OnSongAudioLoadError;
        musicPlayer.Dispose();
        if (voiceData is not null)
            PianoSoundController.Instance?.Init();   // voices that were muted here must be heard elsewhere
    }

    protected override void OnUpdate()
    {
        if (levelData is null)
            return;
        musicPlayer.ChangePlaybackSpeed(Time.Scale);   // slow motion slows down the music too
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

    /// <summary>Announces beats by the scene's time while no music is heard, so that the stage keeps moving.</summary>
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

    /// <summary>Removes the notes after the end of this play.</summary>
    protected void EndNotes()
    {
        if (currentSong.endTime > 0)
            levelData.EndAt(currentSong.endTime - LastSeconds);
    }

    /// <summary>Chooses a player that also runs the stage's video, if there is one.</summary>
    protected virtual void ChoosePlayer()
    {
        if (gameController.mapData?.videoPlayer is { } film)
            musicPlayer = film.Object.Get<VideoSiteVideoPlayer>() ?? Object.Get<MusicVideoPlayer>() ?? Object.Add<MusicVideoPlayer>();
    }
}
