using System.Globalization;
using Engine;
using LanternBeat;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace Album;

/// <summary>Runs the game without a window, as fast as the machine can, and takes pictures of its screens.</summary>
public sealed class Photographer
{
    private const float Frame = 1 / 60f;
    private const float LongestWait = 10;   // seconds, for things that may never happen

    private readonly GameRunner game;

    /// <param name="width">Width of the window in pixels.</param>
    /// <param name="height">Height of the window in pixels.</param>
    /// <param name="language">Language code, such as de.</param>
    public Photographer(int width, int height, string language)
    {
        Application.DataFolder = Path.Combine(Path.GetTempPath(), "lantern-beat-album");   // kept after the run, so that the next one needn't draw the same pictures again
        Application.PackageId = GameConfig.PACKAGE_ID;
        Resources.Open(Startup.FindAssets() ?? throw new DirectoryNotFoundException("There is no folder assets above the program."));
        GameRunner.KeepPictures(Application.DataFolder);
        game = new(new CpuSurface(width, height));
        Scenes.Home = nameof(Home);
        Startup.CreateServices();
        Settings.CurrentLanguage = Array.IndexOf(GameConfig.LANGUAGES_CODE, language);
        game.Step(0);
    }

    /// <summary>Takes one picture. A step that isn't possible is reported, and doesn't stop the other pictures.</summary>
    public void Take(Shot shot, string file)
    {
        try
        {
            CommonPopup.ins.Hide();
            // Rewards would cover everything that comes after a result.
            GameConfig.IS_REWARD_ACHIEVEMENT_ENABLED = shot.Name.StartsWith("result", StringComparison.Ordinal) ? 0 : 1;
            Player.Become(isNew: shot.Name.StartsWith("new", StringComparison.Ordinal));
            Go(shot.Place.Split('/'));
            foreach (string step in shot.Steps)
                Do(step);
            AutoPlaySkill.TRIGGERED_AUTO_PLAY = false;   // or the picture would say so
            GameController.THIS?.gameUI.UpdateScoreInfo();
            game.Save(file);
        }
        catch (Exception wrong) when (wrong is InvalidOperationException or FormatException or AssetException)
        {
            Console.Error.WriteLine($"{shot.Name}: {wrong.Message}");
        }
    }

    private void Go(string[] place)
    {
        if (place is [['p', 'l', 'a', 'y', ':', .. var mode], var song])
        {
            Play(Enum.Parse<GameMode>(mode), song);
            return;
        }

        Open(place[0]);
        if (place.Length == 1)
            return;
        ModeSelectController.ins!.OpenSubScreen(place[1]);
        Run(2);
    }

    private void Play(GameMode mode, string song)
    {
        LevelController.ins.SetGameMode(mode);
        SceneLoading.Instance.StartLoading();
        string scene = LevelController.ins.Begin(new(song) { Mode = mode, Difficulty = GameDifficultMode.normal });
        SceneController.SetScreenOrientation(scene);
        Open(scene);
        WaitWhile(static () => GameController.THIS is { isLevelLoaded: false });
        AutoPlaySkill.TRIGGERED_AUTO_PLAY = true;   // the last play has switched it off
    }

    private void Open(string scene)
    {
        var loading = Scenes.Load(scene);
        while (!loading.IsDone)
        {
            game.Step(0);
            game.FinishLoading();
        }

        if (loading.Problem is { } problem)
            throw new InvalidOperationException(problem.Message, problem);
        Run(2);
    }

    private void Do(string step)
    {
        if (float.TryParse(step, CultureInfo.InvariantCulture, out float seconds))
        {
            Run(seconds);
            return;
        }

        string scene = Scenes.ActiveName;
        switch (step)
        {
            case "end":
                GameController.THIS!.EndSong();
                WaitWhile(() => Scenes.ActiveName == scene);
                break;
            case "revive":
                GameController.THIS!.PreGameOver();
                break;
            case "lose":
                GameController.THIS!.ContinueGameOver();
                break;
            case "back":
                var key = new InputScript("0 Escape tap", onSong: false);
                key.Advance(0);
                Run(Frame);
                key.Advance(1);
                break;
            default:
                if (step.Split('=') is [var group, var tab])
                    All<TabGroup>().First(tabs => tabs.Object.Name == group).Choose(int.Parse(tab, CultureInfo.InvariantCulture));
                else
                    Press(step);
                break;
        }

        Run(1.5f);
    }

    private static void Press(string step)
    {
        string[] parts = step.Split(':');
        int index = parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
        var buttons = All<Button>();
        var found = buttons.Where(button => button.Object.Name == parts[0] || Describe(button) == parts[0]).ElementAtOrDefault(index);
        if (found is null)
            throw new InvalidOperationException($"{step} is none of {string.Join(' ', buttons.Select(Describe))}");
        found.Click();
    }

    private static string Describe(Button button) => $"{button.Object.Parent?.Name}/{button.Object.Name}";

    /// <summary>Returns all active components, including those that lie over the scene.</summary>
    private static List<T> All<T>() where T : class
    {
        var all = new List<T>();
        Scenes.Root.GetAllBelow(all, alsoInactive: false);
        Scenes.Permanent.GetAllBelow(all, alsoInactive: false);
        return all;
    }

    private void WaitWhile(Func<bool> isBusy)
    {
        for (float waited = 0; waited < LongestWait && isBusy(); waited += Frame)
            Run(Frame);
    }

    private void Run(float seconds)
    {
        for (float gone = 0; gone < seconds; gone += Frame)
        {
            while (Sound.IsAnyPending || Resources.IsAnyPending)
                Thread.Yield();
            game.Step(Frame);
            game.FinishLoading();
            game.Finish();   // plays begin only when their pictures are loaded
        }
    }
}
