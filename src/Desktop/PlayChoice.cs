using Engine;
using LanternBeat.Chart.Rhythm;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat;

/// <summary>The play that the command line asks for, as if it had been chosen in the menus.</summary>
public sealed record PlayChoice
{
    public string? Song { get; set; }
    public GameDifficultMode Difficulty { get; set; } = GameDifficultMode.normal;
    public GameMode Mode { get; set; } = GameMode.FreePlay;

    /// <summary>Arrangement of the lanes in landscape, from 1 to 3.</summary>
    public int Control { get; set; } = 1;

    /// <summary>Whether the notes play themselves.</summary>
    public bool IsAutomatic { get; set; }

    /// <summary>Chooses the song and returns the scene in which it is played. Throws a <see cref="FormatException"/> if there is no such song.</summary>
    public string Make(string song)
    {
        var levels = LevelController.ins;
        levels.SetGameMode(Mode);
        levels.tapAreaControlMode = Control;
        if (!File.Exists(song) && levels.GetSong(song) is null)
            throw new FormatException($"--song: there is no {song}, but {string.Join(", ", levels.listSong.Select(s => s.id))}");
        SceneLoading.Instance.StartLoading();
        string scene = levels.Begin(File.Exists(song) ? SetupOf(song) : new(song) { Mode = Mode, Difficulty = Difficulty });
        SceneController.SetScreenOrientation(scene);
        return scene;
    }

    /// <summary>Makes a play of any music file, on the stage of the first song.</summary>
    private PlaySetup SetupOf(string file)
    {
        var sound = Sound.Open(file);
        SpinWait.SpinUntil(() => sound.IsReady);
        var rhythm = new RhythmData();
        RhythmAnalyzer.Listen(sound.Clip ?? throw new FormatException($"--song: {file} holds no sound"), RhythmAnalyzer.DefaultSensitivity, rhythm);
        var stage = LevelController.ins.listSong.First(static s => s.id != Content.Song.TutorialId);
        return RhythmDataConverter.MakeSetup(stage, sound, Path.GetFileNameWithoutExtension(file), rhythm, Difficulty);
    }
}
