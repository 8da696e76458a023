/*
 * Plays one chosen piece of background music, and effects and voices beside it. The music is held
 * in two fields: clip is the chosen sound, and music is the voice that plays it. Both overloads of
 * PlayBGMusic end in PlayBGMusicTemp, which replaces the two, and StopBGM clears them. A volume is
 * read when a sound starts, and the methods that change volumes only store the number.
 */
using Engine;

namespace LanternBeat.Core;

/// <summary>All music, effects and voices of the game, with the player's three volumes.</summary>
public sealed class AudioManager2 : SingletonComponent<AudioManager2>
{
    public const float DEFAULT_MUSIC_VALUE = 0.3f;
    public const float DEFAULT_VOLUME_VALUE = 0.5f;

    private Sound? clip;
    private Voice? music;

    public float musicVolume { get; set; } = DEFAULT_MUSIC_VALUE;
    public float sfxVolume { get; set; } = DEFAULT_VOLUME_VALUE;
    public float voiceVolume { get; set; } = DEFAULT_VOLUME_VALUE;
    public bool bgmISLOOP { get; set; } = true;

    /// <summary>By name, in the order of the folder of sounds.</summary>
    public void PlayBGMusic(string name) => PlayBGMusic(Resources.Load<Sound>(name));

    public void PlayBGMusic(Sound? clip, bool fade = true) => PlayBGMusicTemp(clip, fade);

    public void PlayBGMusicTemp(Sound? clip, bool fade = true)
    {
        // Must come before the new clip is stored: StopBGM sets clip to null, and PlayBGM would
        // then have nothing to play.
        StopBGM();
        this.clip = clip;
        PlayBGM();
    }

    public void PlayBGM() => music = clip is null ? null : Sounds.Mixer.Play(clip.Clip!, musicVolume);

    public void PauseBGM() => music?.Pause();

    public void StopBGM()
    {
        music?.Release();
        (clip, music) = (null, null);
    }

    /// <summary>
    /// Without music the pattern doesn't match, so the result is false, as it is for a paused
    /// piece.
    /// </summary>
    public bool IsPlayingBGM() => music is { IsFinished: false, IsPaused: false };

    public Sound? GetBgmClip() => clip;

    public void SetBGMLoop(bool loop) => bgmISLOOP = loop;

    /// <summary>
    /// The path is put before the name as it is, so a folder needs its closing slash. Without a
    /// path, "hit" is loaded from "Sounds/hit". If no sound is found, nothing plays.
    /// </summary>
    public void PlaySFX(string name, string path = "", float volume = -1)
    {
        if (Resources.Load<Sound>((path.Length > 0 ? path : "Sounds/") + name) is { } sound)
            Sounds.Play(sound, volume > 0 ? volume : sfxVolume);
    }

    public void PlaySFX(Sound? clip, string path = "")
    {
        if (clip is not null)
            Sounds.Play(clip, sfxVolume);
    }

    public void PlayVoiceClip(string name) => PlaySFX(name, volume: voiceVolume);

    public void ChangeBGMusicVolume(float volume) => musicVolume = volume;

    public void ChangeSFXVolume(float volume) => sfxVolume = volume;

    public void ChangeVoiceVolume(float volume) => voiceVolume = volume;

    public void ChangeMasterVolume(float volume)
    {
        ChangeBGMusicVolume(volume);
        ChangeSFXVolume(volume);
        ChangeVoiceVolume(volume);
    }

    public void UpdateVolume() { }

    public void SetGameVolume(float volume) { }

    public void MusicOn(bool on) => ChangeBGMusicVolume(on ? DEFAULT_MUSIC_VALUE : 0);

    public void EffectOn(bool on) => ChangeSFXVolume(on ? DEFAULT_VOLUME_VALUE : 0);

    public void Mute(bool on) { }

    public bool IsMute() => false;
}
