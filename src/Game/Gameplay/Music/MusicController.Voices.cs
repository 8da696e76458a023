using Engine;
using LanternBeat.Characters;
using LanternBeat.Chart;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Lets characters sing the notes with voices of their own, in place of the recorded singing.
public partial class MusicController
{
    /// <summary>
    /// Seconds by which sung notes are scheduled in the mixer in advance, so that they
    /// start on the exact sample instead of with the next frame.
    /// </summary>
    private const float ScheduleAhead = 0.1f;

    private const float ReleaseOfVoices = 20;   // divided by the tempo, this is a third of a beat in seconds

    private float takeover = float.PositiveInfinity;   // time at which a live singer replaces the recording

    /// <summary>Loads the chart, and the chart of the voices if the stage has one.</summary>
    public virtual void LoadLevelData(Song song)
    {
        var stage = gameController.mapData;
        levelData ??= Object.Add<LevelData>();
        levelData.Init(song.id, song.GetFileIdOrId() + GameUtils.GetDifficultyText(PlaySetup.Current.Difficulty), stage);
        voiceData = null;
        if (stage?.HasVoicePlayer() == true)
            LoadVoices(stage);

        // If both characters have voices of their own, the recording isn't needed.
        currentSong.hasVocal = stage?.musicVoice is not null && !stage.HasBothVoicePlayer();
    }

    private void LoadVoices(MapData stage)
    {
        voiceData = Object.Add<LevelData>();
        voiceData.Init(stage.voiceData!);
        bool isDuet = CanSing(stage.CurrentMyPlayer) && CanSing(stage.CurrentOpPlayer);
        voiceData.PrepareVoiceData(levelData, stage, isDuet);
        PianoSoundController.Instance.Init();
        PianoSoundController.Instance.minLength = ReleaseOfVoices / levelData.bpm;
        LetSing(true);

        // The recording contains both singers. Together with a live voice it would double or cut off notes, so a song uses either
        // the recording or live voices.
        stage.CurrentMyPlayer?.InitSoundFont(voiceData, force: isDuet);
        stage.CurrentOpPlayer?.InitSoundFont(voiceData, force: isDuet, isOpponent: true);
    }

    /// <summary>Whether a character has a voice that the player hasn't switched off. Characters of the stage can't be switched off.</summary>
    private static bool CanSing(Character? singer) =>
        singer?.HasVoiceData() == true && (singer.characterResource is null or { IsOfStage: true } || singer.IsVoiceEnabled());

    /// <summary>Mutes live singers, or lets them be heard again. Like the recording, they fall silent after a miss.</summary>
    public void LetSing(bool isHeard)
    {
        if (voiceData is not null)
            PianoSoundController.Instance.ChangeSingingVolume(isHeard ? AudioManager2.SongLevel : 0);
    }

    /// <summary>Continues the voices at the song's current position, as needed after a start or a jump.</summary>
    private void FindVoiceNotes()
    {
        StopVoiceNotes();
        takeover = float.PositiveInfinity;
        voiceData?.GoTo(musicPlayer.Place - MusicPlayer.Lead);
    }

    private void StopVoiceNotes()
    {
        if (voiceData is not null)
            PianoSoundController.Instance.StopSound();
    }

    private void SingVoiceNotes()
    {
        if (voiceData is null || !gameController.isPlaying() || gameController.mapData is not { } stage)
            return;
        float heard = currentTime - MusicPlayer.Lead;
        if (heard >= takeover)
        {
            takeover = float.PositiveInfinity;
            musicPlayer.SetVolume(isVoice: true, 0);
        }

        var due = voiceData.GetNextNote(heard + ScheduleAhead);
        for (int i = 0; i < due.Count; i++)
        {
            var note = due[i];
            note.isGenerate = true;
            if (note.isPlayerVoice && note.isOpVoice && currentSong.hasVocal)
                continue;   // notes that both sing come from the recording
            if (note.isPlayerVoice)
                Sing(stage.CurrentMyPlayer, note);
            if (note.isOpVoice)
                Sing(stage.CurrentOpPlayer, note);
        }
    }

    private void Sing(Character? singer, BoxBaseData note)
    {
        if (singer.Alive() is not { } voice || !voice.IsVoiceEnabled())
            return;
        takeover = Math.Min(takeover, note.start_time);
        note.length = Math.Clamp(note.length, 0, SecondsPerBeat * gameController.mapData!.voiceBpmMaxTime);
        voice.Sing(note, musicPlayer.TickAt(note.start_time));
    }
}
