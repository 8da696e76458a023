/*
 * Keeps on/off settings in the preferences, where other code reads and writes them through static
 * properties. Each property passes its own key to Get and Set, and nothing is cached, so a change
 * is seen at the next read.
 */
using Engine;

namespace LanternBeat.Tools;

/// <summary>The player's settings.</summary>
public sealed partial class SettingController : Component
{
    /// <summary>
    /// The key is what finds the saved choice, and its spelling follows no single pattern. Under a
    /// changed key the old choice would no longer be read, and the setting would be on again.
    /// </summary>
    public static bool isDisplayOpNote { get => Get("isDisplayOpNote"); set => Set("isDisplayOpNote", value); }

    public static bool IsShowRating { get => Get("is_show_rating"); set => Set("is_show_rating", value); }

    public static bool IsShowCombo { get => Get("is_show_combo"); set => Set("is_show_combo", value); }

    public static bool IsShowNoteSplash { get => Get("is_show_note_splash"); set => Set("is_show_note_splash", value); }

    public static bool isFlashLightEnable { get => Get("IsFlashLightEnable"); set => Set("IsFlashLightEnable", value); }

    public static bool IsCameraEffectEnable { get => Get("IsCameraEffectEnable"); set => Set("IsCameraEffectEnable", value); }

    public static bool IsShowFPS { get => Get("is_show_fps"); set => Set("is_show_fps", value); }

    public static bool IsShowSongLength { get => Get("is_show_song_length"); set => Set("is_show_song_length", value); }

    /// <summary>Everything that lies over a play.</summary>
    public static bool IsShowHUD { get => Get("is_show_hud"); set => Set("is_show_hud", value); }

    public static bool IsGunSFXOn { get => Get("isGunSFXOn"); set => Set("isGunSFXOn", value); }

    /// <summary>Dense notes are thinned out on the lower difficulties.</summary>
    public static bool IsCombineNote { get => Get("is_combine_note"); set => Set("is_combine_note", value); }

    /// <summary>Notes hit together look like one hit.</summary>
    public static bool MultiNoteHitEffectEnable { get => Get("multi_note_hit_effect"); set => Set("multi_note_hit_effect", value); }

    public static bool IsTouchEffectRepeatingEnable { get => Get("is_touch_effect_repeating"); set => Set("is_touch_effect_repeating", value); }

    /// <summary>
    /// A setting that was never stored counts as on: the default 1 is above 0. After Set with false
    /// the stored 0 makes this false.
    /// </summary>
    private static bool Get(string key) => Preferences.GetInt(key, 1) > 0;

    private static void Set(string key, bool value) => Preferences.SetInt(key, value ? 1 : 0);
}
