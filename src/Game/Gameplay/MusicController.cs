/*
 * Holds the state of one play of a song: its chart, an optional second chart for the voices, a
 * copy of the song, and the clock by which notes fall due. The properties have protected setters,
 * so outside code reads them and only this class and its subclasses change them. Most virtual
 * methods here are empty or return null, 0 or false, which leaves the behaviour to overrides.
 */
using LanternBeat.Chart;
using LanternBeat.Content;

namespace LanternBeat.Gameplay;

/// <summary>The clock of a song: time, beats, and the notes that are due.</summary>
public class MusicController : BPMTick
{
    /// <summary>
    /// Must be set before voices sing, since Sing mutes the recorded singing through it and asks it
    /// for the tick of each note.
    /// </summary>
    public MusicPlayer musicPlayer;

    /// <summary>
    /// Must be set before LoadLevelData, which takes the stage from its mapData.
    /// </summary>
    public GameController gameController { get; protected set; }
    public LevelData levelData { get; protected set; }
    /// <summary>
    /// Stays null for a stage without voice players, and SingVoiceNotes then returns at once.
    /// </summary>
    public LevelData? voiceData { get; protected set; }

    /// <summary>A copy of the chosen song, with the start and end of this play.</summary>
    public Song currentSong { get; protected set; }

    /// <summary>Seconds of the song, the same for everybody in a frame.</summary>
    public float currentTime { get; protected set; }

    public float totalTimePlay { get; protected set; }
    public int currentNoteIndex { get; protected set; }

    public virtual void Init(Song song, GameController controller) { }

    public virtual void LoadLevelData(Song song) { }

    public virtual void ApplyCustomTimeRange(Song song) { }

    public virtual void LoadMusic(Song song) { }

    public virtual void OnSongAudioLoaded() { }

    public void ChangeBPM(int tempo) { }

    public virtual BoxBaseData? GetNextNote(float time) => null;

    public virtual void SkipNoteToTime(float time) { }

    public virtual void DebugSeekNoteToTime(float time) { }

    public BoxBaseData? GetNoteByTime(float time, int side) => null;

    public BoxBaseData? GetNextNoteSwap(float time, int side) => null;

    public int GetMaxNoteByTag(string tag, int longNoteFilter, float gap) => 2;

    public virtual bool CheckEndSong() => false;

    public virtual int GetGameStarByNotePass(int ignored) => 0;

    public virtual void PlayMusic() { }

    public virtual void PauseMusic() { }

    public virtual void SetTimePlayMusic(float seconds) { }

    /// <summary>
    /// SingVoiceNotes reads currentTime directly, so an override here doesn't shift the voices.
    /// </summary>
    public virtual float GetCurrentTimePlay() => currentTime;

    public virtual float GetTotalTimePlay() => totalTimePlay;

    public virtual bool CanStartGame() => false;

    public virtual void SetCanStartGame(bool can) { }

    public virtual bool CanGenerateNextNote() => false;

    public virtual void SetCanGenerateNextNote(bool can) { }

    public virtual void resetData() { }

    public virtual bool IsOnlineSong() => false;

    public void Dispose() { }
}
