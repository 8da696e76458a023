namespace LanternBeat.Core;

/// <summary>Preference keys of the sound settings, and the folders of the sounds.</summary>
public static class AudioKeys
{
    public const string MusicVolume = "MUSIC_VOLUME_KEY";
    public const string SfxVolume = "SFX_VOLUME_KEY";
    public const string VoicesVolume = "VOICES_VOLUME_KEY";
    public const string IsMusicLooping = "BGM_ISLOOP_KEY";
    public const string AllSound = "ALL_SOUND_KEY";

    public static string FolderOf(AudioType type) => type switch
    {
        AudioType.Background => "Music/",
        AudioType.Voice or AudioType.SFX => "Sounds/",
        _ => "",
    };
}
