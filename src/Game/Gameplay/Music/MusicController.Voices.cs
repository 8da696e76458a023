using Engine;
using LanternBeat.Characters;
using LanternBeat.Chart;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// Characters that sing with voices of their own instead of the recorded ones.
public partial class MusicController
{
    /// <summary>So many seconds before they are due, sung notes go to the mixer: then they begin on their sample and not a frame later.</summary>
    private const float SungAhead = 0.1f;

    private const float ReleaseOfVoices = 20;   // a third of a beat, once divided by the tempo

    private float takeover = float.PositiveInfinity;   // when a live singer is heard in place of the recording

    /// <summary>Loads the chart, and that of the voices if the stage has one.</summary>
    public virtual void LoadLevelData(Song song)
    {
        var stage = gameController.mapData;
        levelData ??= Object.Add<LevelData>();
        levelData.Init(song.id, song.GetFileIdOrId() + LevelController.ins?.gameDifficultyText, stage);
        voiceData = null;
        if (stage?.HasVoicePlayer() == true)
            LoadVoices(stage);

        // If both sing for themselves, nobody needs the recording.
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

        // The recording has both singers in it. Beside a living one it would double or cut off notes, so a song has either.
        stage.CurrentMyPlayer?.InitSoundFont(voiceData, force: isDuet);
        stage.CurrentOpPlayer?.InitSoundFont(voiceData, force: isDuet, isOpponent: true);
    }

    /// <summary>It has a voice that the player hasn't switched off; singers who belong to the stage have no switch.</summary>
    private static bool CanSing(Character? singer) => singer?.HasVoiceData() == true && (singer.characterResource is null or { IsOfStage: true } || singer.IsVoiceEnabled());

    /// <summary>Live singers fall silent after a miss, as recorded ones do.</summary>
    public void LetSing(bool isHeard)
    {
        if (voiceData is not null)
            PianoSoundController.Instance.ChangeSingingVolume(isHeard ? AudioManager2.SongLevel : 0);
    }

    /// <summary>Whatever the song has done meanwhile, its voices go on with it.</summary>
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

        var due = voiceData.GetNextNote(heard + SungAhead);
        for (int i = 0; i < due.Count; i++)
        {
            var note = due[i];
            note.isGenerate = true;
            if (note.isPlayerVoice && note.isOpVoice && currentSong.hasVocal)
                continue;   // the recording has both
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
