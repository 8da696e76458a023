/*
 * Looks for texts that are larger than the room they have. A test opens a screen or adds a piece
 * to it, then hands InEveryLanguage an action that writes the texts anew. That method runs the
 * action for both window shapes and all languages, and IsTooLong judges the texts that are active
 * afterwards. Findings gather in a list that is asserted empty only at the end, so one run reports
 * all of them. Services must be created before a scene is entered, since the screens use them.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Progression;
using Xunit;

namespace LanternBeat.Ui;

public sealed class TextRoomTests : FreshStores
{
    /// <summary>Texts can shrink a little. Those that still don't fit would overlap their neighbours.</summary>
    [Fact]
    public void EveryTextOfEveryScreenFitsInEveryLanguage()
    {
        var tooLong = new List<string>();
        foreach (string file in Directory.GetFiles(Path.Combine(Assets.Folder, "Scenes"), "*.xml"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            if (!name.Contains("Test", StringComparison.Ordinal))
                Check(name, tooLong);
        }

        // These screens are no scenes of their own. They are opened as sub screens of the mode
        // selection, with their file name as the name of the part.
        foreach (string file in Directory.GetFiles(Path.Combine(Assets.Folder, "Menus/Screens"), "*.xml"))
            Check(SceneController.SCENE_MODE_SELECT, tooLong, Path.GetFileNameWithoutExtension(file));

        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));
    }

    /// <summary>Names and conditions of goals, in their list and in the message about a reached goal.</summary>
    [Fact]
    public void EveryGoalFitsItsRowsInEveryLanguage()
    {
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        scene.Enter("Support");   // any with both layouts
        var tooLong = new List<string>();
        foreach (var goal in Resources.Load<AchievementCollection>(AchievementCollection.Path)!.AllAchievements)
        {
            // Both pieces are made anew for a goal and destroyed after it, so that texts of
            // earlier goals aren't measured again.
            var (row, notice) = (scene.Add("Progression/GoalRow"), scene.Add("Progression/WonGoal"));
            InEveryLanguage(scene, tooLong, () =>
            {
                row.Need<AchievementItemController>().Show(goal);
                notice.Need<AchievementNotificationItemController>().Show(goal);
            });
            row.DestroyNow();
            notice.DestroyNow();
        }

        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));
    }

    [Fact]
    public void ManyGoalsTogetherFitTheirNoticeInEveryLanguage()
    {
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        scene.Enter("Support");
        var tooLong = new List<string>();
        // Four goals share a notice; the last group may be smaller.
        foreach (var goals in Resources.Load<AchievementCollection>(AchievementCollection.Path)!.AllAchievements.Chunk(4))
        {
            SceneObject? notice = null;
            InEveryLanguage(scene, tooLong, () =>
            {
                // Add appends a goal to the notice, so a notice kept from the previous language
                // would hold the same goals twice. The variable lives outside the action so that
                // the last notice can be destroyed after the loop.
                notice?.DestroyNow();
                notice = scene.Add("Progression/WonGoal");
                foreach (var goal in goals)
                    notice.Need<AchievementNotificationItemController>().Add(goal);
            });
            notice!.DestroyNow();
        }

        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));
    }

    /// <summary>The longest text is there only while a change of the options costs a film.</summary>
    [Fact]
    public void TheOptionsOfASongFitTheirSheetInEveryLanguage()
    {
        GameConfig.UNLOCK_CUSTOM_SONG_OPTION_DEFAULT = 0;
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        scene.Enter(SceneController.SCENE_MODE_SELECT);
        ModeSelectController.ins!.OnClickFreePlay();
        scene.Run(0.2f);
        var (options, list) = (SongOptionPopup.ins!, Scenes.Find<ListSongController>()!);
        var tooLong = new List<string>();
        InEveryLanguage(scene, tooLong, () =>
        {
            // Refreshing comes first, because Show then writes the texts that depend on the song
            // and its options.
            TextTranslator.Refresh(scene.Root);
            options.Show(list.Lines[1], list);
            options.botPlay.IsOn = true;
        });

        // Hidden texts aren't measured. Without this line the test would also pass if the longest
        // text had never been on the sheet.
        Assert.True(options.guideText.ActiveInScene);
        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));
    }

    [Fact]
    public void EveryChallengeFitsItsSheetInEveryLanguage()
    {
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        scene.Enter(SceneController.SCENE_MODE_SELECT);
        ModeSelectController.ins!.OpenSubScreen("Challenge");
        scene.Run(0.2f);
        var (sheet, tooLong) = (Scenes.Find<ChallengeController>()!.challengeAchievementDetail, new List<string>());
        foreach (var challenge in Resources.Load<ChallengeRoadMap>(ChallengeRoadMap.Path)!.challenges)
        {
            foreach (var way in challenge.ChallengeAchievements)
            {
                InEveryLanguage(scene, tooLong, () =>
                {
                    // The fixed texts of the sheet are refreshed before Show fills in the
                    // challenge, so both are in the language being measured.
                    TextTranslator.Refresh(scene.Root);
                    sheet.Show(challenge, way);
                });
            }
        }

        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));
    }

    /// <summary>Screens write these texts themselves when they open.</summary>
    [Fact]
    public void WhatDependsOnTheModeFitsInEveryLanguage()
    {
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        var tooLong = new List<string>();
        LeaderboardController.gameMode = GameMode.FreePlay;
        scene.Enter("Leaderboard");
        var board = Scenes.Find<LeaderboardController>()!;
        InEveryLanguage(scene, tooLong, () =>
        {
            // Switching the board off and on makes it open again, and so write its texts in the
            // current language.
            board.SetActive(false);
            board.SetActive(true);
        });

        DataTransaction.Instance.InitDataForTestCase();
        scene.Enter(SceneController.SCENE_GAME_RESULT);
        var (card, song) = (Scenes.Find<ResultCard>()!, LevelController.ins.GetSong("noodle-singer")!);   // the longest name of a singer
        // One song is prepared as a free play, a practice, a play of the bot and a story, as the
        // card words these differently.
        foreach (var setup in (PlaySetup[])[new(song.id), new(song.id) { Mode = GameMode.PracticeFreePlay }, new(song.id) { IsBot = true }, new(song.id) { Mode = GameMode.StoryMode }])
        {
            // Prepare is given only the song. The mode and the bot reach the card through this
            // static property, which must therefore be set first.
            PlaySetup.Current = setup;
            InEveryLanguage(scene, tooLong, () => card.Prepare(song));
        }

        // The field is static and outlives the test. It is set back before the assertion, so that
        // a text that is too long doesn't leave the other mode behind.
        LeaderboardController.gameMode = GameMode.StoryMode;
        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));
    }

    /// <summary>
    /// Opens one scene, or with a part one sub screen of it, and adds its texts that are too long
    /// to the list. A new scene and new services are made per call, so screens don't influence each
    /// other.
    /// </summary>
    private static void Check(string name, List<string> tooLong, string part = "")
    {
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        DataTransaction.Instance.InitDataForTestCase();   // a result needs a play
        scene.Enter(name);
        if (part.Length > 0)
            Scenes.Find<SceneController>()!.OpenSubScreen(part);
        scene.Run(0.2f);
        InEveryLanguage(scene, tooLong, () => TextTranslator.Refresh(scene.Root));
        // One test calls this method for many screens, so the preferences are closed after each of
        // them and not at the end of the test.
        Preferences.Close();
    }

    /// <summary>
    /// The action must leave the texts written in the current language; it runs once per language
    /// and window shape. Afterwards the window stays wide and the last language stays chosen.
    /// </summary>
    private static void InEveryLanguage(TestScene scene, List<string> tooLong, Action write)
    {
        var texts = new List<Text>();
        foreach (bool isWide in (bool[])[false, true])
        {
            scene.Resize(isWide ? 1920 : 1080, isWide ? 1080 : 1920);
            for (int language = 0; language < GameConfig.LANGUAGES_CODE.Length; language++)
            {
                Settings.CurrentLanguage = language;
                write();
                scene.Step();
                scene.Step();   // the layout follows what has changed
                texts.Clear();
                scene.Root.GetAllBelow(texts, alsoInactive: false);
                // AddRange runs the query at once, before the list of texts is cleared for the
                // next language. Equal findings within one pass are reported once.
                tooLong.AddRange(texts.Where(IsTooLong).Select(t => $"{GameConfig.LANGUAGES_CODE[language]} {t.Object}: '{t.Written}'{(isWide ? " in landscape" : "")}").Distinct());
            }
        }
    }

    private static bool IsTooLong(Text text)
    {
        var room = text.Object.Size;
        if (text.Object.Placement is null || text.Object.Layer != Layers.Interface || text.Object.Get<TextScroller>() is not null || text.Object.FindAbove<InputField>() is not null)
            return false;   // it has no limits, or it scrolls
        return text.wrap ? text.Measure(room.X / text.shrink).Y * text.shrink > room.Y + 1 : text.Measure(0).X * text.shrink > room.X + 1;
    }
}
