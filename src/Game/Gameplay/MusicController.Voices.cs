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

    /// <summary>Loads the chart, and that of the voices if the stage has one.</summary>
    public virtual void LoadLevelData(Song song)
    {
        var stage = gameController.mapData;
        levelData ??= Object.Add<LevelData>();
        levelData.Init(song.id, song.GetFileIdOrId() + LevelController.ins.Alive()?.gameDifficultyText, stage);
        if (stage?.HasVoicePlayer() == true)
            LoadVoices(stage);

        // If both sing for themselves, nobody needs the recording.
        currentSong.hasVocal = stage?.musicVoice is not null && !stage.HasBothVoicePlayer();
    }

    private void LoadVoices(MapData stage)
    {
        voiceData = Object.Add<LevelData>();
        voiceData.Init(stage.voiceData!);
        voiceData.PrepareVoiceData(levelData, stage);
        PianoSoundController.Instance.Init();
        PianoSoundController.Instance.minLength = ReleaseOfVoices / levelData.bpm;
        stage.CurrentMyPlayer?.InitSoundFont(voiceData, force: false);
        stage.CurrentOpPlayer?.InitSoundFont(voiceData, force: false, isOpponent: true);
    }

    private void SingVoiceNotes()
    {
        if (voiceData is null || gameController.mapData is not { } stage)
            return;
        var due = voiceData.GetNextNote(currentTime - MusicPlayer.Lead + SungAhead);
        for (int i = 0; i < due.Count; i++)
        {
            var note = due[i];
            note.isGenerate = true;
            if (note.isPlayerVoice)
                Sing(stage.CurrentMyPlayer, note, alone: !note.isOpVoice);
            if (note.isOpVoice)
                Sing(stage.CurrentOpPlayer, note, alone: !note.isPlayerVoice);
        }
    }

    private void Sing(Character? singer, BoxBaseData note, bool alone)
    {
        if (singer.Alive() is not { } voice || !voice.IsVoiceEnabled())
            return;
        if (alone)
            musicPlayer.SetVolume(isVoice: true, 0);
        note.length = Math.Clamp(note.length, 0, SecondsPerBeat * gameController.mapData!.voiceBpmMaxTime);
        voice.Sing(note, musicPlayer.TickAt(note.start_time));
    }
}
