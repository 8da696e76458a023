/*
 * Renders the mixer's output and reads volumes from it, rather than trusting the manager's own
 * numbers alone. Scene.Run moves time on for fades and delays, and Level then samples what is
 * heard. The manager, the mixer, the settings and the preferences are shared, so the constructor
 * closes the preferences before it asks for the instance. The scenes are empty and serve only to
 * be entered, since a change of scene decides whether menu music returns.
 */
using Engine;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Core;

/// <summary>Checks the mixed sound. All sounds are constant tones, so that their volume can be read.</summary>
public sealed class AudioManager2Tests
{
    private const float Loudness = 0.4f;
    private const float Music = Loudness * AudioManager2.MusicLevel;
    private const float Effects = Loudness * AudioManager2.EffectLevel;

    /// <summary>
    /// Two separate sounds of equal content: they can't be told apart by level, only by comparing
    /// the clip.
    /// </summary>
    private static readonly Sound Menu = Tone();
    private static readonly Sound Stage = Tone();

    private readonly TestScene scene = new(
        (Path(SceneNames.ModeSelect), "<scene/>"), (Path("Game"), "<scene/>"), (Path("Home"), "<scene/>"));

    private readonly AudioManager2 audio;

    public AudioManager2Tests()
    {
        Preferences.Close();
        audio = AudioManager2.Instance;
    }

    [Fact]
    public void EachKindHasItsVolume()
    {
        audio.PlayBGMusic(Menu, fade: false);
        Assert.Equal(0.3f * Music, Level(), 0.001f);
        // Half of the full level 10, so 0.3 becomes 0.15.
        Settings.VolumeLevel = 5;
        Assert.Equal(0.15f * Music, Level(), 0.001f);
        audio.StopBGM();
        Assert.InRange(Level(), 0.1f, 0.15f * Music);   // it fades
        // Lets the fade run out; a rest of the music would add to the effects measured next.
        scene.Run(0.4f);

        Settings.VolumeLevel = 10;
        audio.PlaySFX(Stage);
        Assert.Equal(0.5f * Effects, Level(), 0.001f);
        audio.ChangeSFXVolume(0.2f);
        Assert.Equal(0.2f * Effects, Level(), 0.001f);
        // The effect from before lasts ten seconds and still sounds at 0.2, so the second one
        // brings the sum to 0.4.
        Sounds.Play(Stage);   // as buttons do
        Assert.Equal(0.4f * Effects, Level(), 0.001f);
    }

    [Fact]
    public void OffIsSilentAndMutingForgetsNothing()
    {
        audio.ChangeSFXVolume(0.8f);
        audio.ChangeBGMusicVolume(0.7f);
        audio.PlayBGMusic(Menu, fade: false);

        audio.Mute(true);
        audio.PlaySFX(Stage);
        Assert.Equal((0f, true), (Level(), audio.IsMute()));

        audio.Mute(false);
        // Exactly the music's level: the effect that was asked for while muted must not turn up
        // now.
        Assert.Equal(0.7f * Music, Level(), 0.001f);
        Assert.Equal((0.8f, 0.7f, false), (audio.sfxVolume, audio.musicVolume, audio.IsMute()));

        audio.MusicOn(false);
        audio.EffectOn(false);
        audio.PlaySFX(Stage);
        Sounds.Play(Stage);
        Assert.Equal(0, Level());

        audio.EffectOn(true);
        // Switching effects off and on gives the default volume, not the 0.8 from before. Only
        // Mute keeps the old value.
        Assert.Equal(AudioManager2.DEFAULT_VOLUME_VALUE, audio.sfxVolume);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnEffectWithAVolumeOfItsOwnCanBeOffToo(bool on)
    {
        _ = new TestScene(Assets.Folder);
        var other = AudioManager2.Instance;
        var missed = other.LoadClip(AudioType.SFX, "missnote1")!;
        // A clip that isn't decoded yet would be silent too, and the case with effects off would
        // then pass for the wrong reason.
        SpinWait.SpinUntil(() => missed.IsReady);

        other.EffectOn(on);
        other.PlaySFX("missnote1", volume: 0.1f);

        var heard = new float[Mixer.Rate];
        Sounds.Mixer.Render(heard);
        Assert.Equal(on, heard.Any(sample => sample != 0));
    }

    /// <summary>A sound counts as music if it is long, and that is known only when it is decoded.</summary>
    [Fact]
    public void ALongSoundOfAnObjectIsHeardThoughItIsntDecodedYet()
    {
        var song = Sound.Open(System.IO.Path.Combine(Assets.Folder, "Music/menu.ogg"));
        scene.Add<PlaySoundOnEnable>(p => p.listAudioClip = [song, Stage]);
        scene.WaitFor(() => audio.GetBgmClip() == song);
        Assert.True(audio.IsPlayingBGM());
    }

    [Theory]
    [InlineData(SceneNames.ModeSelect, true, true)]
    [InlineData(SceneNames.ModeSelect, false, true)]   // otherwise the music of the result would go on
    [InlineData("Game", true, false)]
    public void MenuMusicReturnsOnlyToMenus(string next, bool isSilent, bool returns)
    {
        audio.PlayBGMusic(Menu);
        audio.PlayBGMusicTemp(Stage);
        if (isSilent)
            audio.StopBGM();

        scene.Enter(SceneNames.ModeSelect, frame: 0);
        scene.Run(0.5f);
        // Half a second after the change the menu music isn't back yet: a stopped result stays
        // silent and a running one is still heard.
        Assert.Equal(isSilent, !audio.IsPlayingBGM());
        // Enters the next scene within that delay, so the pending return has to be dropped when it
        // is no menu.
        if (next != SceneNames.ModeSelect)
            scene.Enter(next, frame: 0);
        scene.Run(2);

        Assert.Equal(returns ? Menu : null, audio.GetBgmClip());
    }

    /// <summary>Players who come back from a play may choose the next song at once.</summary>
    [Fact]
    public void MenuMusicDoesntReturnWhileAPreviewIsHeard()
    {
        audio.PlayBGMusic(Menu);
        scene.Enter(SceneNames.ModeSelect, frame: 0);
        scene.Run(0.5f);
        // The pause falls between entering the menu and the return of its music, which must then
        // leave the music paused.
        audio.PauseBGM();
        scene.Run(2);

        Assert.True(Sounds.Music.IsPaused);
    }

    [Fact]
    public void TheSameSongGoesOnAndAPauseKeepsItsPlace()
    {
        audio.PlayBGMusic(Menu);
        scene.Run(1);
        audio.PlayBGMusic(Menu);
        // Starting again from the beginning would show about 0 seconds here instead of 1.
        Assert.InRange(Sounds.Music.Seconds, 0.9, 1.1);

        audio.PauseBGM();
        scene.Run(1);
        Assert.False(audio.IsPlayingBGM());
        audio.PlayBGM();
        scene.Run(0.1f);
        Assert.InRange(Sounds.Music.Seconds, 1, 1.5);   // it fades before it rests
    }

    [Fact]
    public void AFanfareIsHeardOnceAndThenTheMenu()
    {
        audio.PlayBGMusic(Menu);
        audio.PlayFanfare(Stage);
        // Nine of the tone's ten seconds, so the fanfare is still the current clip. Two more pass
        // its end, and the menu music must then be back and looping.
        scene.Run(9);
        Assert.Equal(Stage, audio.GetBgmClip());

        scene.Run(2);
        Assert.Equal((Menu, true, true), (audio.GetBgmClip(), audio.IsPlayingBGM(), Sounds.Music.Loops));
    }

    [Fact]
    public void ACopyInASceneRemovesItself()
    {
        var copy = scene.Add<AudioManager2>();

        Assert.True(copy.IsDestroyed);
        Assert.Same(audio, AudioManager2.Instance);
    }

    [Fact]
    public void EffectsOfADensePlayMakeNoGarbage()
    {
        var heard = new float[1600];
        void Play()
        {
            Sounds.Mixer.Render(heard);
            audio.PlaySFX(Stage);
            // An unknown name takes the path that finds no clip, which must not allocate on each
            // call either.
            audio.PlaySFX("unknown", volume: 0.1f);
            audio.UpdateVolume();
        }

        var write = Log.Write;
        // Writing messages would allocate and spoil the measurement. The delegate is static and is
        // put back at the end.
        Log.Write = static _ => { };
        // Warms up first, so that what is allocated only once, such as caches and buffers, isn't
        // counted.
        for (int i = 0; i < 20; i++)
            Play();

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (int i = 0; i < 100; i++)
                Play();
        }));
        Log.Write = write;
    }

    private static string Path(string name) => $"Scenes/{name}.xml";

    /// <summary>
    /// Each sample is 32767 * 0.4 cut to 13106, which is heard as about 0.39997, well within the
    /// tolerance of 0.001. Ten times the rate in one channel makes ten seconds.
    /// </summary>
    private static Sound Tone() => new("Tone", new([.. Enumerable.Repeat((short)(short.MaxValue * Loudness), 10 * Mixer.Rate)], 1, Mixer.Rate));

    private static float Level()
    {
        var heard = new float[2400];
        Sounds.Mixer.Render(heard);
        // The last sample is read, so that a volume change at the start of the block has had time
        // to settle. Each call also moves the sounds on by the rendered block.
        return heard[^1];
    }
}
