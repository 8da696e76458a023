using System.Collections;
using Engine;

namespace LanternBeat.Core;

/// <summary>
/// Plays music, effects and voices at the player's volumes, and brings back the menu music after a play.
/// A sound is played at its own volume times <see cref="gameVolume"/> times <see cref="AllSoundValue"/>, adapted to the level of the songs.
/// </summary>
public sealed class AudioManager2 : SingletonComponent<AudioManager2>
{
    public const float DEFAULT_MUSIC_VALUE = 0.3f;
    public const float DEFAULT_VOLUME_VALUE = 0.5f;

    /// <summary>
    /// Factor for the music and the vocals of songs. Each is as loud as a recording can be, so the limiter would distort them together.
    /// With this factor the loudest moment of all songs stays 2 dB below full scale.
    /// </summary>
    public const float SongLevel = 0.6f;

    /// <summary>Factor that balances effects with the songs, at the volumes that players have stored.</summary>
    public const float EffectLevel = SongLevel / 0.45f;

    /// <summary>Factor that keeps menu music 3 dB below the songs at these volumes, so that a play begins louder but doesn't startle.</summary>
    public const float MusicLevel = 2.2f;

    /// <summary>Seconds in which music fades in or out. It never stops abruptly.</summary>
    public const double MusicFade = 0.3;

    private const float MenuMusicDelay = 1;
    private const float LongestDecoding = 0.15f;  // seconds; an effect that comes later would only confuse

    /// <summary>The music that menus return to.</summary>
    public Sound? currentMusic;

    /// <summary>The overall volume from the settings, on top of the three separate volumes.</summary>
    public float gameVolume = 1;

    private readonly Dictionary<(string Folder, string Name), Sound?> effectsByName = [];
    private VoicePool effects;
    private VoicePool voices;

    public float musicVolume
    {
        get => Preferences.GetFloat(AudioKeys.MusicVolume, DEFAULT_MUSIC_VALUE);
        set => Preferences.SetFloat(AudioKeys.MusicVolume, value);
    }

    public float sfxVolume
    {
        get => Preferences.GetFloat(AudioKeys.SfxVolume, DEFAULT_VOLUME_VALUE);
        set => Preferences.SetFloat(AudioKeys.SfxVolume, value);
    }

    public float voiceVolume
    {
        get => Preferences.GetFloat(AudioKeys.VoicesVolume, DEFAULT_VOLUME_VALUE);
        set => Preferences.SetFloat(AudioKeys.VoicesVolume, value);
    }

    public bool bgmISLOOP
    {
        get => Preferences.GetFloat(AudioKeys.IsMusicLooping, 1) == 1;
        set => Preferences.SetFloat(AudioKeys.IsMusicLooping, value ? 1 : 0);
    }

    /// <summary>0 while all sound is muted, otherwise 1. The three volumes aren't changed by it.</summary>
    public float AllSoundValue
    {
        get => Preferences.GetFloat(AudioKeys.AllSound, 1);
        set => Preferences.SetFloat(AudioKeys.AllSound, value);
    }

    /// <summary>Factor for everything that is heard.</summary>
    public float OverallVolume => gameVolume * AllSoundValue;

    /// <summary>Plays music by name. Menus will return to it.</summary>
    public void PlayBGMusic(string name)
    {
        if (LoadClip(AudioType.Background, name) is { } found)
            PlayBGMusic(found);
        else
            Log.Info($"Not found BGMusic: {name}");
    }

    /// <summary>Plays music. Menus will return to it.</summary>
    public void PlayBGMusic(Sound? clip, bool fade = true)
    {
        PlayBGMusicTemp(clip, fade);
        currentMusic = clip ?? currentMusic;
    }

    /// <summary>Plays music that menus don't return to, as for stages, previews and results. If it is playing already, it goes on.</summary>
    public void PlayBGMusicTemp(Sound? clip, bool fade = true)
    {
        if (clip is not null && clip == GetBgmClip() && IsPlayingBGM())
            return;
        Sounds.Music.Loops = bgmISLOOP;
        Sounds.Music.Play(clip, fade ? MusicFade : 0);
    }

    /// <summary>Plays music once, as for a result. If the player stays longer, the menu music follows.</summary>
    public void PlayFanfare(Sound? clip)
    {
        PlayBGMusicTemp(clip);
        Sounds.Music.Loops = false;
        if (clip is not null)
            StartRoutine(ReturnAfter(clip));
    }

    /// <summary>Resumes paused music, or starts it again.</summary>
    public void PlayBGM()
    {
        if (Sounds.Music.IsPaused)
            Sounds.Music.Resume(MusicFade);
        else
            Sounds.Music.Play(GetBgmClip());
    }

    public void PauseBGM() => Sounds.Music.Pause(MusicFade);

    public void StopBGM() => Sounds.Music.Stop(MusicFade);

    public bool IsPlayingBGM() => Sounds.Music.IsPlaying;

    public Sound? GetBgmClip() => Sounds.Music.Song;

    /// <param name="name">Name of the sound, such as confirmMenu.</param>
    /// <param name="path">Its folder; if empty, that of the effects.</param>
    /// <param name="volume">If above 0, replaces the player's effects volume. Effects that are off stay off.</param>
    public void PlaySFX(string name, string path = "", float volume = -1)
    {
        if (!effectsByName.TryGetValue((path, name), out var clip))
            effectsByName[(path, name)] = clip = LoadClip(AudioType.SFX, name, path);
        PlayOnce(effects, clip, sfxVolume > 0 && volume > 0 ? volume : sfxVolume);
    }

    public void PlaySFX(Sound? clip, string path = "") => PlayOnce(effects, clip, sfxVolume);

    /// <summary>Plays a spoken or sung line by name. Lines have a volume of their own.</summary>
    public void PlayVoiceClip(string name) => PlayOnce(voices, LoadClip(AudioType.Voice, name), voiceVolume);

    public Sound? LoadClip(AudioType type, string name, string path = "") =>
        Resources.Load<Sound>((path.Length > 0 ? path : AudioKeys.FolderOf(type)) + name);

    public void ChangeBGMusicVolume(float volume)
    {
        musicVolume = volume;
        UpdateVolume();
    }

    public void ChangeSFXVolume(float volume)
    {
        sfxVolume = volume;
        UpdateVolume();
    }

    /// <summary>Applies the volumes to everything that is playing.</summary>
    public void UpdateVolume()
    {
        Sounds.Music.Volume = musicVolume * OverallVolume * MusicLevel;
        Sounds.EffectVolume = Heard(sfxVolume);
        effects.SetVolume(Heard(sfxVolume));
        voices.SetVolume(Heard(voiceVolume));
    }

    public void SetGameVolume(float volume)
    {
        gameVolume = volume;
        UpdateVolume();
    }

    public void MusicOn(bool on) => ChangeBGMusicVolume(on ? DEFAULT_MUSIC_VALUE : 0);

    public void EffectOn(bool on) => ChangeSFXVolume(on ? DEFAULT_VOLUME_VALUE : 0);

    public void Mute(bool on)
    {
        AllSoundValue = on ? 0 : 1;
        UpdateVolume();
    }

    public bool IsMute() => AllSoundValue == 0 || musicVolume == 0 && voiceVolume == 0 && sfxVolume == 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        (effects, voices) = (new(Sounds.Mixer, 6) { Apart = Sounds.EffectsApart }, new(Sounds.Mixer, 6));
        if (this != Instance)
            return;   // a copy from a scene, about to be removed
        UpdateVolume();
        Scenes.Entered.Add(OnSceneEntered);
    }

    private float Heard(float volume) => volume * OverallVolume * EffectLevel;

    private void OnSceneEntered(string name)
    {
        // Some menus have their own music in their scene file.
        currentMusic = Scenes.Find<Music>()?.song ?? currentMusic;
        if (SceneNames.IsSongMenu(name))
            StartRoutine(ReturnToMenuMusic(name));
    }

    private IEnumerator ReturnToMenuMusic(string scene)
    {
        var before = GetBgmClip();   // such as that of a result; if the menu has started other music by then, that goes on
        yield return Wait.Seconds(MenuMusicDelay);
        yield return Wait.Until(static () => !Sounds.Music.IsPaused);   // a preview has paused it, and lets it go on afterwards
        if (Scenes.ActiveName == scene && currentMusic is not null && (!IsPlayingBGM() || GetBgmClip() == before))
            PlayBGMusicTemp(currentMusic, fade: IsPlayingBGM());
    }

    private IEnumerator ReturnAfter(Sound fanfare)
    {
        while (GetBgmClip() == fanfare && (IsPlayingBGM() || Sounds.Music.IsPaused))
            yield return null;
        if (GetBgmClip() == fanfare)
            PlayBGMusicTemp(currentMusic ?? fanfare);
    }

    private void PlayOnce(VoicePool pool, Sound? sound, float volume)
    {
        if (sound is null)
            Log.Info("Not found");
        else if (Heard(volume) <= 0)
            return;
        else if (sound.Clip is { } clip)
            pool.Play(clip, Heard(volume));
        else if (!sound.IsReady)
            StartRoutine(PlayOnceDecoded(pool, sound, volume));
    }

    private IEnumerator PlayOnceDecoded(VoicePool pool, Sound sound, float volume)
    {
        for (float waited = 0; !sound.IsReady && waited < LongestDecoding; waited += Time.Real)
            yield return null;
        if (sound.Clip is { } clip)
            pool.Play(clip, Heard(volume));
    }
}
