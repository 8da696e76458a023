using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>A sound check in which the guest of a song sings a part of it alone, on a bare stage and without the music.</summary>
public sealed class CharacterTestSimulatorGameControllerV2 : SoundCheckController
{
    private float lastPlayerNoteEndTime;
    private SceneObject? place;   // of the singer on the bare stage

    protected override SceneObject? Singers => place ?? base.Singers;

    protected override float WaitMargin => GameConfig.OFFSET_PAUSE_TUTORIAL_POS_Y;

    protected override float Patience => GameConfig.OFFSET_TIME_MUST_UPDATE_MUSIC_TIME;

    public override void OnMapLoaded(MapData stage)
    {
        base.OnMapLoaded(stage);
        stage.isAllowChangeCharacter = stage.hasCharacterShadow = false;
    }

    public override void ApplySwapCharacter(Song song)
    {
        PlaySetup.Current = PlaySetup.Current with { IsSwapped = true };
        base.ApplySwapCharacter(song);
    }

    public override void NoOpHook()
    {
        var stage = mapData!;
        var singer = stage.CurrentMyPlayer!.Object;
        place = new("Singer", Resources.Load<SceneObject>("Modes/SoundCheck/Stage")!.Clone(background)) { LocalScale = Singers?.LocalScale ?? new(1) };
        singer.SetParent(place, stayInPlace: true);
        (singer.LocalPosition, singer.Order) = (default, 50);
        foreach (var part in stage.Object.Children)
            if (part != comboTextEffectEachTurn?.Object)
                part.SetActive(false);
        LockFocusCharacter();
        SetVoice(0);
    }

    public override void SkipTime(float seconds)
    {
        base.SkipTime(seconds);
        SetVoice(0);
    }

    /// <summary>Continues in silence, as the settings may have made the music audible during the pause.</summary>
    public override void ResumeGame()
    {
        SetVoice(0);
        base.ResumeGame();
    }

    /// <summary>Lets the singer be heard as long as the player hits notes.</summary>
    public override void HandleTouchSuccessNote(BoxBase note, float ago)
    {
        if (!note.isOpponent)
        {
            lastPlayerNoteEndTime = note.noteStartTime + note.lengthNote;
            SetVoice(1);
        }
        else if (note.noteStartTime > lastPlayerNoteEndTime + GameConfig.OFFSET_TIME_TURN_OFF_PLAYER_VOICE)
        {
            SetVoice(0);
        }
    }

    public override void TruePressButton(bool isOpponent)
    {
        if (!isOpponent)
            Device.Current.Vibrate(Vibration.Medium);
        timeSinceLastHit = 0;
    }

    private void SetVoice(float volume)
    {
        musicController.musicPlayer.SetVolume(isVoice: false, mapData is { musicVoice: null } ? volume : 0);   // without singing, the music stands in for it
        musicController.musicPlayer.SetVolume(isVoice: true, volume);
    }
}
