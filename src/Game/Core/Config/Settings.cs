using System.Globalization;
using Engine;

namespace LanternBeat.Core;

/// <summary>The player's settings. They are fast enough to be read every frame. The screen that changes them derives from this class.</summary>
public abstract class Settings : Component
{
    private const int English = 1;
    protected const int CustomTapArea = 3;
    protected const float NoTapArea = -999;

    /// <summary>Volume of the whole game, from 0 to 1.</summary>
    public static float CurrentVolume { get; private set; } = 1;

    /// <summary>The output whose delay is being set: "bluetooth", or empty for speakers and cables.</summary>
    public static string CurrentAudioOutputDeviceSelected { get; set; } = "";

    /// <summary>Volume of the whole game, from 0 to 10.</summary>
    public static int VolumeLevel
    {
        get => Preferences.GetInt("volume_level", 10);
        set
        {
            Preferences.SetInt("volume_level", Math.Clamp(value, 0, 10));
            ApplyVolume();
        }
    }

    public static bool isSfxOn
    {
        get => IsOn("isSfxOn");
        set
        {
            Set("isSfxOn", value);
            AudioManager2.Instance.EffectOn(value);
        }
    }

    public static bool isBgMusicOn
    {
        get => IsOn("isBgMusicOn");
        set
        {
            Set("isBgMusicOn", value);
            AudioManager2.Instance.MusicOn(value);
        }
    }

    public static bool isVibration
    {
        get => IsOn("isVibration");
        set
        {
            Set("isVibration", value);
            Device.Current.IsVibrationOn = value;
        }
    }

    public static bool isDisplayOpNote { get => IsOn("isDisplayOpNote"); set => Set("isDisplayOpNote", value); }

    public static bool IsShowRating { get => IsOn("is_show_rating"); set => Set("is_show_rating", value); }

    public static bool IsShowCombo { get => IsOn("is_show_combo"); set => Set("is_show_combo", value); }

    public static bool IsShowNoteSplash { get => IsOn("is_show_note_splash"); set => Set("is_show_note_splash", value); }

    public static bool isFlashLightEnable { get => IsOn("IsFlashLightEnable"); set => Set("IsFlashLightEnable", value); }

    public static bool IsCameraEffectEnable { get => IsOn("IsCameraEffectEnable"); set => Set("IsCameraEffectEnable", value); }

    /// <summary>Off by default.</summary>
    public static bool IsShowFPS { get => IsOn("is_show_fps", usually: false); set => Set("is_show_fps", value); }

    public static bool IsShowSongLength { get => IsOn("is_show_song_length"); set => Set("is_show_song_length", value); }

    /// <summary>Whether frame rate, song length, ratings and combos may be shown during a play.</summary>
    public static bool IsShowHUD { get => IsOn("is_show_hud"); set => Set("is_show_hud", value); }

    public static bool IsShowFPSStatus => IsShowFPS && IsShowHUD;

    public static bool IsShowSongLengthStatus => IsShowSongLength && IsShowHUD;

    public static bool IsShowRatingStatus => IsShowRating && IsShowHUD;

    public static bool IsShowComboStatus => IsShowCombo && IsShowHUD;

    public static bool IsGunSFXOn { get => IsOn("isGunSFXOn"); set => Set("isGunSFXOn", value); }

    /// <summary>Whether dense notes are thinned out at the lower difficulties.</summary>
    public static bool IsCombineNote { get => IsOn("is_combine_note"); set => Set("is_combine_note", value); }

    public static bool TapAreaTransparentEnabled { get => IsOn("tap_area_transparent"); set => Set("tap_area_transparent", value); }

    /// <summary>Whether notes that are hit together share one effect.</summary>
    public static bool MultiNoteHitEffectEnable { get => IsOn("multi_note_hit_effect"); set => Set("multi_note_hit_effect", value); }

    public static bool IsTouchEffectRepeatingEnable { get => IsOn("is_touch_effect_repeating"); set => Set("is_touch_effect_repeating", value); }

    /// <summary>Whether content comes from the main server or from the backup server.</summary>
    public static bool IsUseMainServer { get => IsOn("is_use_main_server"); set => Set("is_use_main_server", value); }

    public static int Quality
    {
        get => Preferences.GetInt("setting_quality", GameConfig.DEFAULT_QUALITY_LEVEL);
        set
        {
            Preferences.SetInt("setting_quality", value);
            ApplyQuality();
        }
    }

    public static int maxFPS => Screen.RefreshRate;

    public static int FPS
    {
        get => Preferences.GetInt("setting_fps", Math.Min(GameConfig.DEFAULT_FPS, maxFPS));
        set
        {
            Preferences.SetInt("setting_fps", value);
            SetFPS();
        }
    }

    /// <summary>Index into the languages of <see cref="GameConfig"/>. It is English while an operator has switched off the others.</summary>
    public static int CurrentLanguage
    {
        get => GameConfig.SETTING_LANGUAGE_ENABLE > 0 && Preferences.GetInt("CurrentLanguage", English) is >= 0 and var chosen
            && chosen < GameConfig.LANGUAGES_CODE.Length ? chosen : English;
        set => Preferences.SetInt("CurrentLanguage", value);
    }

    public static string CurrentLanguageCode => GameConfig.LANGUAGES_CODE[CurrentLanguage];

    public static string CurrentLanguageName => GameConfig.LANGUAGES_NAME[CurrentLanguage];

    public static NoteDirection CurrentNoteDirection
    {
        get => (NoteDirection)Preferences.GetInt("currentNoteDirection", GameConfig.DEFAULT_NOTE_DIRECTION);
        set => Preferences.SetInt("currentNoteDirection", (int)value);
    }

    /// <summary>Sensitivity of steering in Lantern Hop, from 0.5 to 10.</summary>
    public static float PlayerSensitivity
    {
        get => Preferences.GetFloat("player_sensitivity", 2.7f);
        set => Preferences.SetFloat("player_sensitivity", value);
    }

    /// <summary>Place of the tap line: 0 low, 1 medium, 2 high, 3 the player's own.</summary>
    public static int TapAreaPositionSetting
    {
        get => Preferences.GetInt("tap_area_position", GameConfig.TAP_AREA_POS_SETTING);
        set => Preferences.SetInt("tap_area_position", value);
    }

    /// <summary>The player's own height for the tap line, or -999 if there is none.</summary>
    public static float CustomTapAreaPosition
    {
        get => GameConfig.CUSTOM_TAP_AREA_POSITION_ENABLE == 0 ? NoTapArea : Preferences.GetFloat("custom_tap_area_position", NoTapArea);
        set => Preferences.SetFloat("custom_tap_area_position", value);
    }

    /// <summary>Height of the tap line in world units.</summary>
    public static float TapAreaPosition => TapAreaPositionSetting switch
    {
        CustomTapArea when CustomTapAreaPosition != NoTapArea => CustomTapAreaPosition,
        1 => GameConfig.LINE_POS_Y,
        2 => GameConfig.LINE_POS_Y_HIGH,
        _ => GameConfig.LINE_POS_Y_LOW,
    };

    /// <summary>Returns how many milliseconds too late the player hears the notes.</summary>
    /// <param name="device">"bluetooth", or empty for speakers and cables.</param>
    public static float GetTimeNoteDelay(string device) => Preferences.GetFloat(
        DelayKey(device), device.Length == 0 ? GameConfig.DEFAULT_LATENCY_TIME : GameConfig.DEFAULT_LATENCY_BLUETOOTH_TIME);

    public static void SetTimeNoteDelay(float value, string device) => Preferences.SetFloat(DelayKey(device), value);

    /// <summary>Applies the settings. Called at the start, and when remote configuration has changed the defaults.</summary>
    public static void ApplySetting()
    {
        SettingDefaultLanguage();
        Device.Current.IsVibrationOn = isVibration;
        ApplyQuality();
        SetFPS();
        ApplyVolume();
    }

    public static void ApplyVolume()
    {
        CurrentVolume = VolumeLevel / 10f;
        AudioManager2.Instance.SetGameVolume(CurrentVolume);
    }

    private static void ApplyQuality() => Screen.Quality = (QualityLevel)Math.Clamp(Quality, 0, (int)QualityLevel.High);

    public static void SetFPS() => Screen.TargetFrameRate = FPS;

    /// <summary>Uses the language of the system until the player chooses one.</summary>
    public static void SettingDefaultLanguage()
    {
        if (Preferences.Has("CurrentLanguage"))
            return;
        string language = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
        int index = Array.IndexOf(GameConfig.LANGUAGES_CODE, language == "zh" ? "zh-CN" : language);
        CurrentLanguage = index < 0 ? English : index;
    }

    private static string DelayKey(string device) => $"timeNoteDelay{device}";

    private static bool IsOn(string key, bool usually = true) => Preferences.GetInt(key, usually ? 1 : 0) > 0;

    private static void Set(string key, bool on) => Preferences.SetInt(key, on ? 1 : 0);
}
