using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Modes;

/// <summary>A sound check with the voice of a singer alone. Tapping beside the right lane changes the pitch, the farther the more.</summary>
public sealed class CharacterTestSimulatorGameController : SoundCheckController
{
    private const float FarBehind = 0.2f;

    /// <summary>The singer who is tried out.</summary>
    public CharacterData currentCharacter { get; private set; }

    private Character? character;

    protected override float WaitMargin => FarBehind;

    protected override float Patience => 0;

    /// <summary>Sets no delay, since there is no music whose latency would matter.</summary>
    public override void LoadNoteTimeDelayConfig() => noteDelayMs = 0;

    public override IEnumerator LoadMyPlayer(MapData? characterSource)
    {
        var all = Resources.Load<CharacterConfig>("CharacterConfig")!.characterData;
        currentCharacter = all[Math.Clamp(LevelController.ins.currentCharacterIndex, 0, all.Count - 1)];
        var template = Resources.Load<SceneObject>("Characters/stage/" + currentCharacter.stageName);
        if (template is null)
            DebugLogger.LogError($"Character not found :: {currentCharacter.characterID} in Characters/stage");
        var stage = mapData!;
        character = (template ?? stage.myPlayer!.Object).Clone(active: false).Need<Character>();
        yield return character.LoadCharacterResource();
        stage.ChangeCharacterInfo(stage.myPlayer!, character, CharacterRole.Player);
        character.SetPosition(character.GetFootPosition() with { X = background.Position.X });
        character.SetActive(true);
    }

    // The singer is alone on the stage.
    public override IEnumerator LoadCompanionPlayer(MapData? characterSource)
    {
        yield break;
    }

    public override IEnumerator LoadOPPlayer(MapData? characterSource)
    {
        yield break;
    }

    /// <summary>Last step of loading. The voice is prepared only now, because the chart decides on its octave.</summary>
    public override void NoOpHook()
    {
        var voices = PianoSoundController.Instance;
        voices.Init();
        character!.InitSoundFont(musicController.levelData, force: true);
        if (character.HasVoiceData())
            return;
        voices.customInstruments = [.. currentCharacter.voices.Select(clip => clip ?? voices.Instrument1)];
        voices.SetInstOffsets(currentCharacter.GetInstOffsets(songID));
    }

    public override void HandleTouchSuccessNote(BoxBase note, float ago) { }

    /// <summary>Returns null: the song waits for every touch, so there is no timing to grade.</summary>
    public override TextScoreBonusEffect? SpawnTextScoreEffect(TextScoreBonusEffect? look) => null;

    public override void TruePressButton(bool isOpponent) => timeSinceLastHit = 0;

    public override void OnTouchedBox(BoxBase note)
    {
        base.OnTouchedBox(note);
        if (!note.isOpponent)
            PianoSoundController.Instance.PlaySound(note.boxBaseData, character, note.lane);
    }

    public override void PauseGame()
    {
        base.PauseGame();
        PianoSoundController.Instance.StopSound();
    }

    /// <summary>Leaves the play, so that another singer can be chosen. There is no next song.</summary>
    public override void NextLevel()
    {
        ReportSongComplete(score);
        GoToHome();
    }

    protected override void Prepare(BoxBase note, int lane) => note.boxBaseData.midi += (lane - note.lane) * GameConfig.OFFSET_MIDI_NOTE_ID_WRONG;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        PianoSoundController.Instance?.StopSound();
    }
}
