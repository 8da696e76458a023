using System.Collections;
using Engine;

namespace LanternBeat.Core;

/// <summary>
/// Music, effects and voices, as loud as the player wants them. Menu music comes back after a play.
/// What a sound is heard at is its own volume times <see cref="gameVolume"/> times <see cref="AllSoundValue"/>, raised to the level of the songs.
/// </summary>
public sealed class AudioManager2 : SingletonComponent<AudioManager2>
{
    public const float DEFAULT_MUSIC_VALUE = 0.3f;
    public const float DEFAULT_VOLUME_VALUE = 0.5f;

    /// <summary>
    /// Music and singing of a song are each as loud as a recording can be. Together they would be bent by the limiter;
    /// so the loudest moment of all songs stays 2 dB below full.
    /// </summary>
    public const float SongLevel = 0.6f;

    /// <summary>Keeps effects beside the songs, at the volume that players have stored.</summary>
    public const float EffectLevel = SongLevel / 0.45f;

    /// <summary>Menus are 3 dB below the songs at the volume that players have stored: a play may begin louder, but doesn't startle.</summary>
    public const float MusicLevel = 2.2f;

    /// <summary>In seconds. Music never breaks off.</summary>
    public const double MusicFade = 0.3;

    private const float MenuMusicDelay = 1;
    private const float LongestDecoding = 0.15f;  // an effect that comes later would only confuse

    /// <summary>What menus return to.</summary>
    public Sound? currentMusic;

    /// <summary>Of the settings screen, on top of the three volumes.</summary>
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

    /// <summary>0 while all is muted. The three volumes stay as they are meanwhile.</summary>
    public float AllSoundValue
    {
        get => Preferences.GetFloat(AudioKeys.AllSound, 1);
        set => Preferences.SetFloat(AudioKeys.AllSound, value);
    }

    /// <summary>By which everything is multiplied that is heard.</summary>
    public float OverallVolume => gameVolume * AllSoundValue;

    /// <summary>By name; menus will return to it.</summary>
    public void PlayBGMusic(string name)
    {
        if (LoadClip(AudioType.Background, name) is { } found)
            PlayBGMusic(found);
        else
            Log.Info($"Not found BGMusic: {name}");
    }

    /// <summary>Menus will return to it.</summary>
    public void PlayBGMusic(Sound? clip, bool fade = true)
    {
        PlayBGMusicTemp(clip, fade);
        currentMusic = clip ?? currentMusic;
    }

    /// <summary>For stages, previews and results: menus won't return to it. The song that plays already goes on.</summary>
    public void PlayBGMusicTemp(Sound? clip, bool fade = true)
    {
        if (clip is not null && clip == GetBgmClip() && IsPlayingBGM())
            return;
        Sounds.Music.Loops = bgmISLOOP;
        Sounds.Music.Play(clip, fade ? MusicFade : 0);
    }

    /// <summary>Once, as for a result; whoever stays longer hears the music of the menus again.</summary>
    public void PlayFanfare(Sound? clip)
    {
        PlayBGMusicTemp(clip);
        Sounds.Music.Loops = false;
        if (clip is not null)
            StartRoutine(ReturnAfter(clip));
    }

    /// <summary>Goes on after a pause, or starts anew.</summary>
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

    /// <param name="name">Such as confirmMenu.</param>
    /// <param name="path">The folder; that of the effects if it is empty.</param>
    /// <param name="volume">Above 0 it takes the place of the player's effects volume, unless effects are off.</param>
    public void PlaySFX(string name, string path = "", float volume = -1)
    {
        if (!effectsByName.TryGetValue((path, name), out var clip))
            effectsByName[(path, name)] = clip = LoadClip(AudioType.SFX, name, path);
        PlayOnce(effects, clip, sfxVolume > 0 && volume > 0 ? volume : sfxVolume);
    }

    public void PlaySFX(Sound? clip, string path = "") => PlayOnce(effects, clip, sfxVolume);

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

    /// <summary>Lets what plays already follow the settings.</summary>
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
            return;   // one of a scene, on its way out
        UpdateVolume();
        Scenes.Entered.Add(OnSceneEntered);
    }

    private float Heard(float volume) => volume * OverallVolume * EffectLevel;

    private void OnSceneEntered(string name)
    {
        // Some menus name their song in their file.
        currentMusic = Scenes.Find<Music>()?.song ?? currentMusic;
        if (SceneNames.IsSongMenu(name))
            StartRoutine(ReturnToMenuMusic(name));
    }

    private IEnumerator ReturnToMenuMusic(string scene)
    {
        var before = GetBgmClip();   // such as that of a result; what the menu itself begins may go on
        yield return Wait.Seconds(MenuMusicDelay);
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
