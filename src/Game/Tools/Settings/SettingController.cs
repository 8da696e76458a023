/*
 * Shows the player's settings and stores each change as soon as a button is pressed. OnEnable
 * loads the stored values into the controls. After that, the handlers of toggles flip a value,
 * while those that step through choices use a Change method, which stores the new value and
 * redraws its display. The delay buttons act on the output in CurrentAudioOutputDeviceSelected,
 * which SelectOutput sets when the screen opens. OnDisable compares the delays with those noted at
 * opening and reports a change.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>The screen with the player's settings. Toggles change their look by themselves.</summary>
public sealed partial class SettingController : Settings
{
    private const string Bluetooth = "bluetooth";

    public Toggle sfx, bgMusic, vibration, gunSfx;
    public Toggle opNote, rating, combo, noteSplash, flashLight, cameraEffect, songLength, fps, hud;
    public Toggle tapAreaTransparent, multiNoteHitEffect, touchEffectRepeating, combineNote;
    public Pips volume;
    public Text delayTimeText, serverText, qualityText, fpsText, tapAreaText, noteDirectionText, sensitivityText;

    /// <summary>Hidden on devices that can't vibrate.</summary>
    public SceneObject vibrationLine;

    /// <summary>Hidden in wide windows, where the tap line has a fixed place.</summary>
    public SceneObject tapLine;

    /// <summary>Highlighted for the output whose delay is shown.</summary>
    public Image speaker, bluetooth;
    public Colour selected, unselected;

    // The delays when the screen was opened, to see whether they change.
    private (float Speaker, float Bluetooth) delaysBefore;

    /// <summary>
    /// Must stay in rising order, because FrameRate takes the last entry as the highest and
    /// ChangeFrameRate searches for the nearest neighbour. A maxFPS of 120 gives 30, 60 and 120.
    /// </summary>
    private static int[] FrameRates => maxFPS > 60 ? [30, 60, maxFPS] : [30, 60];

    /// <summary>The frame rate in use. If the player hasn't chosen one, it can lie between the choices.</summary>
    private static int FrameRate => Math.Min(FPS, FrameRates[^1]);

    /// <summary>
    /// How many positions the buttons step through. The custom one is counted only when a custom
    /// height is stored; until then, stepping wraps round before it.
    /// </summary>
    private static int TapAreaPositions => CustomTapAreaPosition == NoTapArea ? CustomTapArea : CustomTapArea + 1;

    /// <summary>Shows the delay of the selected output.</summary>
    public void UpdateDelayTimeText() => delayTimeText.Set($"{GetTimeNoteDelay(CurrentAudioOutputDeviceSelected):0}ms");

    public void OnSfxClick() => isSfxOn = !isSfxOn;

    public void OnBgMusicClick() => isBgMusicOn = !isBgMusicOn;

    public void OnVibrationClick() => isVibration = !isVibration;

    public void OnGunSfxClick() => IsGunSFXOn = !IsGunSFXOn;

    public void OnDisPlayOpNoteClick() => isDisplayOpNote = !isDisplayOpNote;

    public void OnShowRatingClick() => IsShowRating = !IsShowRating;

    public void OnShowComboClick() => IsShowCombo = !IsShowCombo;

    public void OnShowNoteSplashClick() => IsShowNoteSplash = !IsShowNoteSplash;

    public void OnShowFlashLightClick() => isFlashLightEnable = !isFlashLightEnable;

    public void OnShowCameraEffectClick() => IsCameraEffectEnable = !IsCameraEffectEnable;

    public void OnShowSongLengthClick() => IsShowSongLength = !IsShowSongLength;

    public void OnShowFPSClick() => IsShowFPS = !IsShowFPS;

    public void OnShowHUDClick() => IsShowHUD = !IsShowHUD;

    public void OnTapAreaTransparentClick()
    {
        TapAreaTransparentEnabled = !TapAreaTransparentEnabled;
        // A play that exists takes over the change at once. If there is none, only the setting
        // changes.
        GameController.THIS?.SetTapAreaTransparent();
    }

    public void OnMultiNoteHitEffectClick()
    {
        MultiNoteHitEffectEnable = !MultiNoteHitEffectEnable;
        // Runs the note setup again for a level that is already loaded, so that it follows the new
        // choice. Skipped without a play or level data.
        GameController.THIS?.musicController.levelData?.SetupNoteMainOrSub();
    }

    public void OnTouchEffectRepeatingClick() => IsTouchEffectRepeatingEnable = !IsTouchEffectRepeatingEnable;

    public void OnCombineNoteClick() => IsCombineNote = !IsCombineNote;

    public void OnIncreaseVolume() => ChangeVolume(1);

    public void OnDecreaseVolume() => ChangeVolume(-1);

    public void OnSelectInternalDeviceSpeaker() => ChooseOutput("");

    public void OnSelectBluetoothDevice() => ChooseOutput(Bluetooth);

    public void OnAddDelayTime() => ChangeDelay(GameConfig.ADJUST_LATENCY_TIME_STEP);

    public void OnMinusDelayTime() => ChangeDelay(-GameConfig.ADJUST_LATENCY_TIME_STEP);

    public void OnNextServer()
    {
        IsUseMainServer = !IsUseMainServer;
        ShowServer();
    }

    public void OnAddQuality() => ChangeQuality(1);

    public void OnMinusQuality() => ChangeQuality(-1);

    public void OnIncreaseFPS() => ChangeFrameRate(1);

    public void OnDecreaseFPS() => ChangeFrameRate(-1);

    public void OnAddTapAreaPosition() => ChangeTapArea(1);

    public void OnMinusTapAreaPosition() => ChangeTapArea(-1);

    public void OnNoteDirectionClick()
    {
        CurrentNoteDirection = CurrentNoteDirection == NoteDirection.UP_TO_DOWN ? NoteDirection.DOWN_TO_UP : NoteDirection.UP_TO_DOWN;
        ShowWords();
    }

    public void OnAddSensitivity() => ChangeSensitivity(0.1f);

    public void OnMinusSensitivity() => ChangeSensitivity(-0.1f);

    /// <summary>Shows the current choices in the player's language, which also decides how numbers are written.</summary>
    public void ShowWords()
    {
        // A level without its own arm reads as Normal. ChangeQuality counts the enum's values by
        // itself, so a new level can be reached at once but needs an arm here to get its name.
        qualityText.Set((QualityLevel)Quality switch
        {
            QualityLevel.VeryLow => TextTranslator.Translate("Very low"),
            QualityLevel.Low => TextTranslator.Translate("Low"),
            QualityLevel.High => TextTranslator.Translate("High"),
            _ => TextTranslator.Translate("Normal"),
        });
        noteDirectionText.Set(CurrentNoteDirection == NoteDirection.UP_TO_DOWN
            ? TextTranslator.Translate("Notes fall") : TextTranslator.Translate("Notes rise"));
        sensitivityText.Set($"{PlayerSensitivity:0.0}");
        // The custom position is shown as its height, with one decimal, instead of a name.
        if (TapAreaPositionSetting == CustomTapArea)
            tapAreaText.Set($"{TapAreaPosition:0.0}");
        else
            tapAreaText.Set(TapAreaPositionSetting switch
            {
                1 => TextTranslator.Translate("MEDIUM"),
                2 => TextTranslator.Translate("HIGH"),
                _ => TextTranslator.Translate("LOW"),
            });
    }

    /// <summary>
    /// Checked in each frame, because the shape of the window can change while the screen is open.
    /// </summary>
    protected override void OnUpdate() => tapLine.SetActive(!Screen.IsLandscape);

    protected override void OnEnable()
    {
        // Has to be noted before the player can press a delay button, or OnDisable would have
        // nothing true to compare with.
        delaysBefore = (GetTimeNoteDelay(""), GetTimeNoteDelay(Bluetooth));
        vibrationLine.SetActive(Device.Current.CanVibrate);
        // The click handlers don't redraw the toggles, so each must start out matching its
        // setting. Otherwise look and value would stay opposite with every click.
        sfx.Show(isSfxOn);
        bgMusic.Show(isBgMusicOn);
        vibration.Show(isVibration);
        gunSfx.Show(IsGunSFXOn);
        opNote.Show(isDisplayOpNote);
        rating.Show(IsShowRating);
        combo.Show(IsShowCombo);
        noteSplash.Show(IsShowNoteSplash);
        flashLight.Show(isFlashLightEnable);
        cameraEffect.Show(IsCameraEffectEnable);
        songLength.Show(IsShowSongLength);
        fps.Show(IsShowFPS);
        hud.Show(IsShowHUD);
        tapAreaTransparent.Show(TapAreaTransparentEnabled);
        multiNoteHitEffect.Show(MultiNoteHitEffectEnable);
        touchEffectRepeating.Show(IsTouchEffectRepeatingEnable);
        combineNote.Show(IsCombineNote);

        // A step of 0 leaves the level as it is and only fills the pips.
        ChangeVolume(0);
        // Not ChooseOutput, since opening the screen is no choice by the player and must not be
        // remembered as one.
        SelectOutput(AudioOutputDevice.Heard);
        ShowServer();
        fpsText.Set($"{FrameRate}");
        ShowWords();
    }

    protected override void OnDisable()
    {
        // These locals hide the images of the same names. A delay that was moved and then put back
        // equals its old value and isn't reported.
        var (speaker, bluetooth) = (GetTimeNoteDelay(""), GetTimeNoteDelay(Bluetooth));
        if (speaker != delaysBefore.Speaker)
            AnalyticsLog.ReportEvent($"AdjustLatency:{Application.DeviceModel}:device", (int)speaker);
        else if (bluetooth != delaysBefore.Bluetooth)
            AnalyticsLog.ReportEvent($"AdjustLatency:{Application.DeviceModel}:bluetooth", (int)bluetooth);
    }

    /// <summary>Returns the index that is this many places further. The first follows the last.</summary>
    private static int Beside(int index, int by, int count) => (index + by + count) % count;

    private void ChangeVolume(int by)
    {
        VolumeLevel += by;
        // Reads the property again after the change instead of adding up a value of its own, so
        // the pips show what was really stored.
        volume.Value = VolumeLevel;
    }

    /// <summary>Selects the kind of output, and remembers it for the connected device, so that plays use the same delay.</summary>
    private void ChooseOutput(string device)
    {
        AudioOutputDevice.Choose(device);
        SelectOutput(device);
    }

    private void SelectOutput(string device)
    {
        // Must come before UpdateDelayTimeText, which reads the delay of the output named here.
        // ChangeDelay uses it too.
        CurrentAudioOutputDeviceSelected = device;
        speaker.tint = device.Length == 0 ? selected : unselected;
        bluetooth.tint = device.Length == 0 ? unselected : selected;
        UpdateDelayTimeText();
    }

    private void ChangeDelay(int by)
    {
        string device = CurrentAudioOutputDeviceSelected;
        // The limit is the same in both directions, so the delay can be negative. A step beyond it
        // stops at the limit and doesn't wrap.
        SetTimeNoteDelay(Math.Clamp(GetTimeNoteDelay(device) + by, -GameConfig.MAX_LATENCY_AUDIO_TIME, GameConfig.MAX_LATENCY_AUDIO_TIME), device);
        UpdateDelayTimeText();
    }

    private void ShowServer() => serverText.Set(IsUseMainServer ? "S1" : "S2");

    private void ChangeQuality(int by)
    {
        // Beside adds the count before taking the remainder, since the remainder of a negative
        // number is negative in C#. With 4 levels, a step down from 0 gives (0 - 1 + 4) % 4 = 3.
        Quality = Beside(Quality, by, Enum.GetValues<QualityLevel>().Length);
        ShowWords();
    }

    private void ChangeFrameRate(int by)
    {
        int[] rates = FrameRates;
        // Searches by value and not by index, because the current rate can lie between the
        // choices: from 45, up gives 60 and down gives 30. When no rate is left in that direction,
        // it goes on at the other end.
        FPS = by > 0 ? rates.FirstOrDefault(static rate => rate > FrameRate, rates[0]) : rates.LastOrDefault(static rate => rate < FrameRate, rates[^1]);
        fpsText.Set($"{FPS}");
    }

    private void ChangeTapArea(int by)
    {
        TapAreaPositionSetting = Beside(TapAreaPositionSetting, by, TapAreaPositions);
        ShowWords();
    }

    private void ChangeSensitivity(float by)
    {
        // Rounding to tenths keeps the small errors of adding 0.1f from piling up over many
        // clicks. At 0.5 a step down gives 0.4, which is raised to 0.5 again.
        PlayerSensitivity = MathF.Round(Math.Clamp(PlayerSensitivity + by, 0.5f, 10) * 10) / 10;
        ShowWords();
    }
}
