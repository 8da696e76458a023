/*
 * Checks the road of challenges as data and as a screen. The data tests walk the road from lantern
 * to lantern or build small faulty ones; the screen tests enter the mode menu through Open and
 * then use keys or the detail sheet. Progress lies in Preferences under keys that begin with
 * ChallengeStorage, and several tests write these directly to get a player who is further on. They
 * do so before Open, so that the screen starts from that progress.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Progression;

public class ChallengeRoadTests : Player
{
    private static ChallengeRoadMap Road => Resources.Load<ChallengeRoadMap>(ChallengeRoadMap.Path)!;

    /// <summary>No lantern depends on a mode that may be switched off, and none needs an ad.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheWholeRoadOpensWithNotesAloneAndWithFilmsAlone(bool byFilm)
    {
        var road = Road;
        int passed = 0;
        // The road is opened again before each search, so that a lantern just passed can unlock
        // what follows. The loop ends when no playable challenge is left; the count below then
        // shows whether any was out of reach.
        for (road.Open(); road.challenges.FirstOrDefault(c => c is { CanPlay: true, IsGotOver: false }) is { } next; road.Open(), passed++)
        {
            // First throws if a challenge has no achievement for one of these two modes, so a
            // lantern that needs another mode fails here.
            var notes = next.ChallengeAchievements.First(a => a.GameModes.Intersect([GameMode.FreePlay, GameMode.FreePlayNoteUp]).Any());
            Assert.NotNull(LevelController.ins.GetSong(notes.SongId));
            Assert.NotEmpty(notes.LiveRecordFilters);
            if (byFilm)
                next.PassByFilm(notes);
            else
                notes.MarkGotOver(next.Id);
        }

        Assert.Equal(road.challenges.Length, passed);
        Assert.DoesNotContain(road.challenges, c => c.Locked);
        // Titles are keys into the translation files, and one without an entry there fails.
        var table = Resources.LoadAll<Dictionary<string, Dictionary<string, string>>>("TextTranslator").SelectMany(file => file.Keys).ToHashSet();
        Assert.All(road.challenges.SelectMany(c => c.challengeAchievements), a => Assert.Contains(a.title, table));
        // The plan for drawing must have found a place for all challenges too.
        Assert.Equal(road.challenges.Length, new RoadPlan(road.StartChallenge, isWide: true).Challenges.Count);
    }

    /// <summary>
    /// The ways are separated by blanks, and an id is followed by &gt; and the ids it leads to. In
    /// "a&gt;b,c b&gt;d c&gt;d d" both b and c lead to d, so the message must name 'd'.
    /// </summary>
    [Theory]
    [InlineData("a", "a>b b>c", "'c'")]          // missing
    [InlineData("a", "a>b,c b>d c>d d", "'d'")]  // two ways
    [InlineData("a", "a>b b>a", "'a'")]          // a ring
    [InlineData("a", "a b", "'b'")]              // out of reach
    [InlineData("a", "a>b b b", "'b'")]          // twice
    public void ARoadThatIsNoTreeIsRefusedWithTheNameOfTheFault(string start, string ways, string named)
    {
        // An id without > becomes a challenge that leads nowhere.
        var road = new ChallengeRoadMap { start = start, challenges = [.. ways.Split(' ').Select(w => w.Split('>')).Select(w => new GeneralChallenge { id = w[0], nextChallenges = w.Length > 1 ? w[1].Split(',') : [] })] };

        // The check runs as part of deserializing. The kind of exception doesn't matter, but its
        // message must contain the id in quotes.
        Assert.Contains(named, Assert.ThrowsAny<Exception>(road.OnDeserialized).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void ARunIsStartedOnceAndFreePlayIsAsItWasBefore()
    {
        // The player's own choice for free play. The run below is played on hell and must leave
        // this as it is.
        LevelController.ins.gameDifficultMode = GameDifficultMode.easy;
        var detail = Open().challengeAchievementDetail;
        var gate = Road.challenges.First(c => c.Id == "rising-6");

        detail.Show(gate, gate.ChallengeAchievements[0]);
        detail.OnPlayButtonClicked();
        // Another mode is chosen and play is pressed again while the first start is still under
        // way. The run must keep the rising notes of the first press.
        detail.SelectNoteDownMode();
        detail.OnPlayButtonClicked();
        Scene.WaitFor(() => GameController.THIS is not null, 1 / 60f);
        var run = PlaySetup.Current;
        Assert.Equal((GameMode.Challenge, GameMode.FreePlayNoteUp, GameDifficultMode.hell), (run.Mode, run.ChallengeMode, run.Difficulty));

        GameController.THIS!.GoToHome();
        Scene.WaitFor(() => Scenes.ActiveName == SceneController.SCENE_MODE_SELECT, 1 / 60f);
        // Back in the menu, the setup must have the difficulty from before the challenge again.
        Assert.Equal(GameDifficultMode.easy, PlaySetup.Current.Difficulty);
    }

    /// <summary>If the player has set all notes to rise, no challenge may offer falling notes.</summary>
    [Theory]
    [InlineData("fair-1")]
    [InlineData("stone-6")]
    public void ASheetOffersWhatIsPlayed(string id)
    {
        Settings.CurrentNoteDirection = NoteDirection.DOWN_TO_UP;
        var detail = Open().challengeAchievementDetail;
        var challenge = Road.challenges.First(c => c.Id == id);

        detail.Show(challenge, challenge.ChallengeAchievements[0]);

        // The button for falling notes is hidden, and the other is not just visible but already
        // chosen, so that play starts what the sheet shows.
        Assert.Equal((false, true, true), (detail.noteDownButton.Object.IsActive, detail.noteUpButton.Object.IsActive, detail.noteUpButton.active));
    }

    [Fact]
    public void KeysReachOpenLanternsAndOnlyThose()
    {
        var screen = Open();
        var seen = new HashSet<string>();
        Tap(Key.Down);   // to the chosen one
        // The fixed seed repeats the same walk, so a failure can be looked into.
        var way = new Random(3);
        for (int i = 0; i < 60; i++)
        {
            if (!screen.Object.ActiveInScene)
                screen = Open();   // the keys have found the way out, too
            Tap(way.GetItems([Key.Up, Key.Down, Key.Left, Key.Right], 1)[0]);
            Tap(Key.Enter);
            if (CommonPopup.ins.IsShown)
            {
                Tap(Key.Escape);   // it has asked whether to get more coins
                Scene.Run(0.2f);
            }

            // Enter may have met a locked lantern or another button. Then there is no sheet and no
            // title to note.
            if (!screen.challengeAchievementDetail.Object.IsActive)
                continue;
            seen.Add(screen.challengeAchievementDetail.txtTitle.content);
            Tap(Key.Escape);
            // Escape must close the sheet alone and leave the road behind it open.
            Assert.True(!screen.challengeAchievementDetail.Object.IsActive && screen.Object.ActiveInScene);
        }

        // The set drops repeated visits and sorting removes the order of the walk, so the title of
        // a locked lantern would show up as additional words.
        Assert.Equal("High Jump Light Up", string.Join(' ', seen.Order()));
    }

    [Fact]
    public void KeysBeginAtTheChosenChallengeAndPlayIt()
    {
        // The keys end in the id of the challenge and that of the achievement. With these two
        // passed, fair-3 can be played.
        foreach (string passed in (string[])["fair-1_light-up", "fair-2_in-the-bag"])
            Preferences.SetInt($"ChallengeStorage_GetOver_{passed}", 1);
        var last = Road.challenges.First(c => c.Id == "fair-3");
        last.SetPlaying(last.ChallengeAchievements[0]);
        var detail = Open().challengeAchievementDetail;

        Tap(Key.Down);
        Tap(Key.Enter);
        Assert.Equal((true, "No Rain"), (detail.Object.IsActive, detail.txtTitle.content));
        // Closing the sheet must give the keys back to the lantern: the next Enter opens the sheet
        // again, and the one after it starts the song.
        Tap(Key.Escape);
        Tap(Key.Enter);
        Assert.True(detail.Object.IsActive);
        Tap(Key.Enter);
        Scene.WaitFor(() => GameController.THIS is not null, 1 / 60f);
    }

    /// <summary>After a backup, a restore or Clear data, the road has nothing of the player before.</summary>
    [Theory]
    [InlineData("", "fair-1")]
    [InlineData("fair-1_light-up fair-2_in-the-bag", "fair-3")]
    public void TheFigureOfANewPlayerIsAtTheNextLantern(string restored, string expected)
    {
        // First comes a player who has chosen fair-1 and passed it by film, so that there is
        // something to be forgotten.
        var last = Road.challenges.First(c => c.Id == "fair-1");
        last.SetPlaying(last.ChallengeAchievements[0]);
        last.PassByFilm(last.ChallengeAchievements[0]);
        // The list is a copy, so that deleting can't disturb the loop over the keys.
        foreach (string key in Preferences.Keys.Where(static key => key.StartsWith("ChallengeStorage", StringComparison.Ordinal)).ToList())
            Preferences.Delete(key);
        foreach (string passed in restored.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Preferences.SetInt($"ChallengeStorage_GetOver_{passed}", 1);
        // The stored progress was changed directly, while the road had already been used by the
        // player before. This call must bring the two together again.
        LevelController.ins.BeginAnew();

        var road = Open();
        Scene.Run(3);   // what follows a lantern that was just passed would light up now

        Assert.Equal(expected, Chosen(road).Lantern.Challenge.Id);
        List<ChallengeItemController> lanterns = [];
        road.Object.GetAllBelow(lanterns);
        // After three seconds, every lock must still agree with its challenge, so nothing was
        // opened by a pass that no longer exists.
        Assert.All(lanterns, static lantern => Assert.Equal(lantern.Challenge.Locked, lantern.lockObject.IsActive));
    }

    [Fact]
    public void TheFigureStaysWhereItIsWhenTheWindowGetsAnotherShape()
    {
        Preferences.SetInt("ChallengeStorage_GetOver_fair-1_light-up", 1);
        var passed = Road.challenges.First(c => c.Id == "fair-1");
        passed.SetPlaying(passed.ChallengeAchievements[0]);
        var screen = Open();
        // The second face is taken, because a figure that fell back to the first one would
        // otherwise go unnoticed.
        var face = screen.rootContainer.Children.Select(o => o.Need<ChallengeItemController>()).First(l => l.Challenge.Id == "fair-2").Faces[1];
        screen.Choose(face);
        Tap(Key.Tab);   // to the button that plays it

        Scene.Resize(1920, 1080);
        Scene.Run(0.5f);
        var stands = Chosen(screen);
        // Compared by challenge and achievement and not by the face itself, so the lanterns may be
        // built anew for the new shape.
        Assert.Equal(("fair-2", face.Achievement), (stands.Lantern.Challenge.Id, stands.Achievement));
        // The selection must have lasted as well: Enter still reaches the play button that Tab had
        // moved to before the resize.
        Tap(Key.Enter);
        Scene.WaitFor(() => GameController.THIS is not null, 1 / 60f);
    }

    /// <summary>Returns the challenge at which the figure stands.</summary>
    private static ChallengeAchievementItemController Chosen(ChallengeController screen) =>
        screen.challengeAchievementDetail.opener!.Object.Need<ChallengeAchievementItemController>();

    /// <summary>
    /// Enters the menu with the road as its open part. The login bonus is marked as shown to keep
    /// it from covering the road, and both settings must be made before the scene is entered.
    /// </summary>
    private ChallengeController Open()
    {
        PlayerProgressStore.IsLoginBonusShown = true;
        Preferences.SetString("ModeSelect5subScene", nameof(ModeSelectScreen.Challenge));
        Scene.Enter("ModeSelect5");
        Scene.Run(0.5f);
        return Scenes.Find<ChallengeController>()!;
    }

    /// <summary>
    /// Lets the scene run for a tenth of a second, so that the menu has reacted before the test
    /// looks at it.
    /// </summary>
    private void Tap(Key key)
    {
        Scene.Strike(key);
        Scene.Run(0.1f);
    }
}
