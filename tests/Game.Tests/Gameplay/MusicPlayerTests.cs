/*
 * Checks how the music of a song is loaded, timed and mixed, from added files, stage sounds,
 * videos and the player's own recordings. LoadSongAudio reports its end through one of two events,
 * which the constructor counts in completed and failed. Volume tests render samples from
 * Sounds.Mixer and compare their values, so nobody has to listen. Application.DataFolder, Settings
 * and the mute switch are shared by the whole process and have to be put back after use.
 */
using Engine;
using LanternBeat.Chart.Rhythm;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Gameplay;

public sealed class MusicPlayerTests : IDisposable
{
    private readonly TestScene scene = new(Assets.Folder);
    private readonly string usualFolder = Application.DataFolder;
    private readonly string folder = Directory.CreateTempSubdirectory("music-").FullName;
    private readonly MusicPlayer player;
    private int completed, failed;

    /// <summary>
    /// The data folder is changed before the player is added, so that the player can't pick up the
    /// usual one.
    /// </summary>
    public MusicPlayerTests()
    {
        Application.DataFolder = folder;
        player = scene.Add<MusicPlayer>();
        player.onLoadMusicCompleted += () => completed++;
        player.onLoadMusicError += () => failed++;
    }

    /// <summary>
    /// The usual folder is put back before the temporary one is deleted, so DataFolder doesn't
    /// point to a folder that is gone.
    /// </summary>
    public void Dispose()
    {
        Application.DataFolder = usualFolder;
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Players can add music files in any common format. Some of these cases lack a file or have a bad name.</summary>
    [Theory]
    [InlineData("mine", true, "mine_Inst.ogg mine_Voices.ogg", 1, 0)]
    [InlineData("mine", true, "mine_Inst.ogg", 0, 1)]
    [InlineData("mine", false, "mine.mp3", 1, 0)]
    [InlineData("mine", false, "", 0, 1)]
    [InlineData("../mine", false, "", 0, 1)]
    public void EveryLoadEndsOnce(string id, bool hasVocal, string files, int completions, int failures)
    {
        Directory.CreateDirectory(Path.Combine(folder, "MusicData"));
        // This copy lies one folder above MusicData, just where the id "../mine" leads. That case
        // therefore fails because of its name and not for want of a file. The content is Ogg
        // whatever the ending says, so the mp3 case needs the format to be told from the content.
        File.Copy(Path.Combine(Assets.Folder, "Sounds/pop.ogg"), Path.Combine(folder, "mine.mp3"));
        foreach (string file in files.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            File.Copy(Path.Combine(Assets.Folder, "Sounds/pop.ogg"), Path.Combine(folder, "MusicData", file));

        player.LoadSongAudio(new Song { id = id, hasVocal = hasVocal }, stage: null);
        scene.WaitFor(() => completed + failed > 0);
        // A second more gives a late second event the time to show up in the counts.
        scene.Run(1);

        Assert.Equal((completions, failures), (completed, failed));
        Assert.Equal(completions == 1, player.IsAudioReady);
    }

    [Theory]
    [InlineData(48000, 1, 0)]
    [InlineData(44100, 0, 1)]
    public void BothTracksNeedTheSameRate(int rate, int completions, int failures)
    {
        var stage = scene.Add<MapData>(map => (map.musicInst, map.musicVoice) = (Track(48000), Track(rate)));
        // Sounds that a stage already holds need no waiting: the event comes before LoadSongAudio
        // returns.
        player.LoadSongAudio(new Song { id = "any", hasVocal = true }, stage);

        Assert.Equal((completions, failures), (completed, failed));

        // As many samples as the rate make one second of silence, so the tracks are equally long
        // and differ in their rate alone.
        static Sound Track(int rate) => new("track", new Clip(new short[rate], 1, rate));
    }

    /// <summary>The song is the second half of the video. With music of its own, the video is only shown.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void AVideoCanBeTheSong(bool hasOwnMusic, float length)
    {
        string file = Path.Combine(folder, "video.mp4");
        // Where no video can be made, the test ends here and has checked nothing.
        if (!TestVideo.Make(file))
            return;
        var video = scene.Add<Video>(v => v.source = file);
        // From second 1 to 2 of the video makes a song of 1 second. Music of the stage's own has 3
        // * 48000 samples at 48000 a second, and its 3 seconds count instead.
        var song = video.Object.Add<VideoSiteVideoPlayer>(p => (p.startTime, p.endTime) = (1, 2));
        song.onLoadMusicCompleted += () => completed++;
        song.LoadSongAudio(new Song { id = "any", hasVocal = false }, scene.Add<MapData>(map =>
            (map.videoPlayer, map.isVideoSiteVideoOnly, map.musicInst) = (video, hasOwnMusic, new("track", new Clip(new short[3 * 48000], 1, 48000)))));
        scene.WaitFor(() => completed > 0);
        Assert.Equal((1, length), (video.Seconds, song.GetLength()));

        // Song time begins Lead seconds before the music. Half a second into the music is thus 1 +
        // 0.5 = 1.5 in the video, and at time 0 the video waits at its startTime.
        song.ChangeTime(MusicPlayer.Lead + 0.5f);
        Assert.Equal(1.5, video.Seconds, 0.01);
        song.ChangeTime(0);
        Assert.Equal(1, video.Seconds);

        song.Play();
        // Steps of a millisecond stop close to the moment when the video begins, so the hitch that
        // follows is the main cause of its delay.
        scene.WaitFor(() => video is { IsPlaying: true, IsPrepared: true }, 0.001f);
        scene.Step(0.7f);   // the pictures go on by a part of such a hitch only
        scene.Step();
        // After the hitch the pictures are behind the song, so the video runs faster to catch up.
        Assert.InRange(video.speed, 1.4f, 2);
    }

    [Theory]
    [InlineData(GameMode.PlinkrowFreePlay)]
    [InlineData(GameMode.CharacterTestV2)]
    public void AVideoIsTheSongAlsoWhereTheStageIsHidden(GameMode mode)
    {
        string file = Path.Combine(folder, "video.mp4");
        if (!TestVideo.Make(file))
            return;
        var play = new TestPlay(mode: mode);
        var stage = Resources.Load<SceneObject>("maps/first-lantern")!.Clone();
        var film = new SceneObject("Film", stage).Add<Video>(v => v.source = file);
        film.Object.Add<VideoSiteVideoPlayer>();
        var map = stage.Need<MapData>();
        (map.videoPlayer, map.musicVoice, map.voiceData) = (film, null, null);
        (LevelController.ins.mapPreload, LevelController.ins.mapPreloadId) = (stage, "first-lantern");

        // The changed stage has to be in mapPreload before the reload, which then takes it instead
        // of a freshly loaded one.
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());

        // No start or end is set on this player, so the whole film of 2 seconds is the song.
        Assert.Equal(2, play.Music.GetTotalTimePlay(), 0.1f);
        Assert.False(play.Controller.mapData!.videoPlayer!.Object.ActiveInScene);   // or its pictures would be decoded
    }

    [Fact]
    public void AVideoBeforeTheSongIsHeardOnceItCanBeSeen()
    {
        string file = Path.Combine(folder, "video.mp4");
        if (!TestVideo.Make(file))
            return;
        var video = scene.Add<Video>(v => v.source = file);
        var shown = video.Object.Add<VideoSiteVideoPlayer>(p => p.startTime = 1);

        shown.StartRoutine(shown.PlayOnce(static () => false));
        // The short steps end the wait just after the start, so the video still stands at about
        // its startTime of 1. Rounding to tenths allows for the little that has passed.
        scene.WaitFor(() => shown.IsPlaying, 0.001f);

        Assert.Equal((true, 1), (video.IsPrepared, Math.Round(video.Seconds, 1)));
    }

    /// <summary>The second video has neither sound nor a length. If one of these were waited for, the song would never begin.</summary>
    [Theory]
    [InlineData("Songs/parasol.preview.ogg")]
    [InlineData("pictures.mjpeg")]
    public void AVideoBeforeTheSongIsSkippedIfAPartOfItCantBePlayed(string name)
    {
        string file = Path.Combine(Assets.Folder, name);
        // The sound file is found among the assets. The other name isn't, so file is pointed to
        // the temporary folder within the condition and the video is made there.
        if (!File.Exists(file) && !TestVideo.Make(file = Path.Combine(folder, name)))
            return;
        var shown = scene.Add<Video>(v => v.source = file).Object.Add<VideoSiteVideoPlayer>();

        var showing = shown.StartRoutine(shown.PlayOnce(static () => false));
        // Either outcome ends the wait, so a video that is wrongly played fails the assertion
        // below instead of hanging here.
        scene.WaitFor(() => showing.IsDone || shown.IsPlaying);

        Assert.False(shown.IsPlaying);
    }

    [Fact]
    public void MusicOfThePlayersOwnIsReadyAtOnce()
    {
        var song = new Song { id = "any", hasVocal = true };
        player.LoadSongAudio(song, new Sound("mine", new Clip(new short[48000], 1, 48000)));

        // The player's own music is one track, so the song loses its hasVocal mark. Nothing is
        // waited for before the event is counted.
        Assert.Equal((1, false, 1f), (completed, song.hasVocal, player.GetLength()));
    }

    /// <summary>Heard are the music, the singing, and both as quiet as they should be.</summary>
    [Fact]
    public void ASongFollowsAllOfItsVolumes()
    {
        // A constant sample makes the result independent of the moment at which it is rendered.
        // 16384 is half of the 16-bit range, and five seconds outlast the four measurements.
        var tone = new Sound("tone", new Clip([.. Enumerable.Repeat((short)16384, 5 * 48000)], 1, 48000));
        player.LoadSongAudio(new Song { id = "any", hasVocal = true }, scene.Add<MapData>(map => (map.musicInst, map.musicVoice) = (tone, tone)));
        player.Play();
        float both = Heard();
        player.SetVolume(isVoice: true, 0);
        float music = Heard();
        player.Level = 0.5f;
        float quiet = Heard();
        AudioManager2.Instance.Mute(true);
        float muted = Heard();
        AudioManager2.Instance.Mute(false);

        // Each track arrives as 0.3, so both give 0.6 and the music alone 0.3. A Level of 0.5
        // halves that to 0.15.
        Assert.Equal([0.6f, 0.3f, 0.15f, 0], new[] { both, music, quiet, muted }, static (expected, actual) => Math.Abs(expected - actual) < 0.001f);

        // The scene runs first so that changed volumes reach the mixer. Two floats are one stereo
        // frame, of which the left sample is returned.
        float Heard()
        {
            scene.Run(0.1f);
            var heard = new float[2];
            Sounds.Mixer.Render(heard);
            return heard[0];
        }
    }

    /// <summary>At the snack stall, one song follows another.</summary>
    [Fact]
    public void ASongIsHeardAlsoIfTheOneBeforeHasFadedOut()
    {
        // These are the values that a fade-out leaves behind. Loading has to set both back to 1,
        // or the next song would be silent.
        player.Level = 0;
        player.SetVolume(isVoice: true, 0);
        player.LoadSongAudio(new Song(), new Sound("mine", new Clip(new short[48000], 1, 48000)));

        Assert.Equal((1, 1), (player.Level, player.Singing));
    }

    [Fact]
    public void TheVolumeOfTheGameCountsForARunningSongToo()
    {
        player.LoadSongAudio(new Song(), new Sound("mine", new Clip([.. Enumerable.Repeat((short)9000, 5 * Mixer.Rate)], 1, Mixer.Rate)));
        player.Play();
        float full = Level();

        // 5 of 10 steps is half the volume. The setting is put back before the assertions, so a
        // failure can't leave other tests quieter.
        Settings.VolumeLevel = 5;
        float half = Level();
        Settings.VolumeLevel = 10;

        Assert.True(full > 0);
        Assert.Equal(full / 2, half, 0.001f);

        float Level()
        {
            scene.Run(0.1f);
            var heard = new float[Mixer.Rate];
            Sounds.Mixer.Render(heard);
            // The last of half a second of stereo samples is taken, which gives a gradual change
            // of volume time to finish.
            return heard[^1];
        }
    }

    /// <summary>Most recordings are much louder than the game's songs.</summary>
    [Fact]
    public void LoudMusicOfThePlayersOwnIsAsLoudAsASong()
    {
        Sound[] stems = [Sound.Open(Path.Combine(Assets.Folder, "Songs/goldfish.inst.ogg")), Sound.Open(Path.Combine(Assets.Folder, "Songs/goldfish.voices.ogg"))];
        scene.WaitFor(() => stems.All(static stem => stem.IsReady));
        var both = new float[2][];
        for (int i = 0; i < 2; i++)
            stems[i].Clip!.CopyMono(0, both[i] = new float[stems[0].Clip!.Frames]);
        // The two stems are mixed, made three times as loud and cut off at full scale: 0.1 + 0.2
        // becomes 0.9, while 0.3 + 0.2 would be 1.5 and becomes 1.
        var loud = new Clip([.. both[0].Zip(both[1], static (a, b) => (short)(Math.Clamp(3 * (a + b), -1, 1) * short.MaxValue))], 1, stems[0].Clip!.Rate);
        player.LoadSongAudio(new Song { id = "any", hasVocal = true }, scene.Add<MapData>(map => (map.musicInst, map.musicVoice) = (stems[0], stems[1])));
        double usual = Loudness();

        var rhythm = new RhythmData();
        RhythmAnalyzer.Listen(loud, RhythmAnalyzer.DefaultSensitivity, rhythm);
        // The recording goes through analysis and setup before it is loaded, as its volume has to
        // be matched to the game's songs somewhere on that way.
        PlaySetup.Current = RhythmDataConverter.MakeSetup(new(), new("mine", loud), "Mine", rhythm, GameDifficultMode.normal);
        player.LoadSongAudio(new Song(), PlaySetup.Current.Own!.Sound);

        Assert.InRange(Loudness() / usual, 0.9, 1.1);

        // The root mean square over a minute of stereo sound. Squaring keeps positive and negative
        // samples from cancelling out, so 0.3 and -0.3 give 0.3.
        double Loudness()
        {
            player.Play();
            scene.Run(0.1f);
            var heard = new float[60 * Mixer.Rate * 2];
            Sounds.Mixer.Render(heard);
            return Math.Sqrt(heard.Average(static sample => sample * (double)sample));
        }
    }
}
