/*
 * Plays the word game that opens in the quiet moments of a song, and checks the charts and word
 * lists it depends on. A play test builds a TestPlay first and only then reads the static
 * TextGameController.ins. It waits for a word to open or forces one with Play, sends letters
 * through Strike, and takes the first child of the game's object as the sign of whether a word is
 * open. The last two tests play nothing: they compare the places that Place finds in the maps with
 * the notes of the charts, and look through the words of the languages.
 */
using System.Text;
using System.Text.RegularExpressions;
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public partial class WordGameTests
{
    [Fact]
    public void AWordIsTypedAndAPauseCostsNoTime()
    {
        var play = new TestPlay("parasol", GameDifficultMode.easy);   // so that a player who hits nothing survives until the word comes
        var game = TextGameController.ins!;
        // Only the second group can give a word, although its percent is 1 against 99. The keys
        // struck below spell FJORD, so no other word would pass.
        game.dataConfig = [new() { time = 5, percent = 99 }, new() { time = 5, percent = 1, listText = ["FJORD"] }];   // the first has no words yet
        var puzzle = game.Object.Children[0];
        play.Until(() => puzzle.IsActive, 60);
        float health = play.Controller.healthBar.currentHealth;
        int misses = play.Controller.missCount;

        // Half of the letters are also keys of lanes, which the play must ignore now.
        Strike(play, Key.F);
        // The pause lasts 9 seconds, more than the 5 that the word has, so a clock that ran on
        // would have closed it. The J struck meanwhile must not count either, or the J after the
        // pause would be a wrong letter.
        play.Controller.gameUI.OnPauseButtonClick(play.Controller.gameUI.gPause!);
        play.Scene.Run(9);
        Strike(play, Key.J);
        play.Controller.gameUI.OnPauseScreenPlayButtonClick(play.Controller.gameUI.gPause!);
        play.Until(play.Controller.isPlaying, 9);
        Assert.True(puzzle.IsActive);
        foreach (var key in (Key[])[Key.J, Key.O, Key.R, Key.D])
            Strike(play, key);

        Assert.False(puzzle.IsActive);
        // Solving the word gives 5 health. Equal misses show that F and J were not taken as lane
        // keys, and notes can be touched again.
        Assert.Equal((health + 5, misses, true), (play.Controller.healthBar.currentHealth, play.Controller.missCount, play.Controller.canTouchedNote));
    }

    [Theory]
    [InlineData("parasol", 10)]
    [InlineData("patchwork-dragon", 9)]
    [InlineData("noodle-singer", 20)]
    public void WhoIsLateForTheLastNoteStillHitsIt(string song, int start)
    {
        var play = new TestPlay(song, part: (start, 60));
        var game = TextGameController.ins!;
        // The last note that the player must hit before the word opens. If opensAt were null, the
        // comparison would be false for each note and Last would throw.
        var last = play.Music.levelData.boxes.Last(note => note.mustHitSection && note.start_time < game.opensAt);

        // A tap 0.2 seconds late is a bad hit but still a hit, so the word may not take the keys
        // before it. One step later it is open.
        play.Tap(TestPlay.Keys[last.note_id % 4], last.start_time + 0.2);
        Assert.Equal(1, play.Controller.badCount);

        play.Scene.Step();
        Assert.True(game.Object.Children[0].IsActive);
        play.Until(() => !game.Object.Children[0].IsActive, 9);
        // Nobody types here, so the word has to close by itself: with opensAt at 12, for example,
        // by 17.2 of the song.
        Assert.InRange(play.Music.HeardTime, 0, game.opensAt!.Value + 5.2f);
    }

    /// <summary>The first E counts for the first letter, which has an accent that no key has, and not for the last one.</summary>
    [Fact]
    public void LettersAreTypedWithoutTheirAccents()
    {
        var play = new TestPlay("parasol");
        var game = TextGameController.ins!;
        game.dataConfig = [new() { time = 5, percent = 1, listText = ["ÉTÉE"] }];
        game.Play(5);
        // The letters lie in another order than in the word, or there would be no puzzle.
        Assert.NotEqual(game.word, string.Concat(game.textList.Take(4).Select(static letter => letter.content)));

        // These three keys stand for É, T and É, so the plain E at the end is still missing and
        // the word stays open.
        foreach (var key in (Key[])[Key.E, Key.T, Key.E])
            Strike(play, key);
        Assert.True(game.Object.Children[0].IsActive);
        Strike(play, Key.E);

        Assert.False(game.Object.Children[0].IsActive);
        Assert.All(game.textList, static letter => Assert.False(letter.Object.IsActive));

        int wrong = 0;
        game.onWrongText.Add(() => wrong++);
        // The word begins with É, so T is wrong. One wrong letter is reported once and closes the
        // word.
        game.Play(5);
        Strike(play, Key.T);
        Assert.Equal((1, false), (wrong, game.Object.Children[0].IsActive));
    }

    [Theory]
    [InlineData(GameMode.StoryMode, true)]
    [InlineData(GameMode.FreePlayNoteUp, true)]
    [InlineData(GameMode.PracticeFreePlay, false)]
    [InlineData(GameMode.TwoDornel, false)]
    public void WordsComeWhereHandsAreFree(GameMode mode, bool expected)
    {
        var play = new TestPlay("parasol", mode: mode);
        play.Scene.Step();
        Assert.Equal(expected, TextGameController.ins is not null);
    }

    [Fact]
    public void WhoBeginsLaterInASongHasNoTimeForWords()
    {
        // The same song does open a word when the play starts at 10, as the test of the late
        // player shows.
        var play = new TestPlay("parasol", part: (20, 40));
        play.Until(() => play.Music.HeardTime > 22, 10);
        Assert.False(TextGameController.ins!.Object.Children[0].IsActive);
    }

    /// <summary>When a chart is changed, its quiet moments may move.</summary>
    [Fact]
    public void WordsOpenInQuietMoments()
    {
        var places = Directory.GetFiles(Path.Combine(Assets.Folder, "maps"), "*.xml").SelectMany(static file => Place().Matches(File.ReadAllText(file)).Select(match =>
            (Song: Path.GetFileNameWithoutExtension(file), From: CommonUtil.ParseNumber(match.Groups[1].Value)!.Value, Seconds: CommonUtil.ParseNumber(match.Groups[2].Value)!.Value))).ToList();
        // If the pattern stopped matching the maps, the loop below would check nothing and still
        // pass.
        Assert.NotEmpty(places);
        var chart = new TestScene(Assets.Folder).Add<LevelData>();
        foreach (var (song, from, seconds) in places)
        {
            foreach (string difficulty in (string[])["-easy", "", "-hard", "-hell"])
            {
                Assert.True(chart.Init(song, song + difficulty, null));
                // A note is in the way if it overlaps the place or the half second after it. For a
                // place at 10 that lasts 5 seconds, a note held from 9 to 10.2 fails, as does one
                // that starts at 15.4, while one at 15.5 is fine.
                Assert.DoesNotContain(chart.boxes, note => note.mustHitSection && note.end_time > from && note.start_time < from + seconds + 0.5f);
            }
        }
    }

    [Fact]
    public void EveryLanguageHasGoodWords()
    {
        foreach (string language in GameConfig.LANGUAGES_CODE)
        {
            var words = TextGameController.ReadWords(language).SelectMany(static group => group.listText).ToList();
            Assert.True(words.Count >= 20, language);
            // Form C keeps an accented letter in one char where such a char exists, so that it
            // counts as one letter.
            Assert.All(words, static word => Assert.True(word.Length is >= 3 and <= 7 && word.IsNormalized(NormalizationForm.FormC) && !word.Any(char.IsLower), word));
            // Sorting the letters gives words made of the same ones the same text: STOP and POST
            // both become OPST.
            Assert.Equal(words.Count, words.Select(static word => string.Concat(word.Order())).Distinct().Count());   // otherwise the letters could form another word, and a right letter would count as wrong
        }
    }

    /// <summary>
    /// Press and release get a frame each, so that the same key can be struck twice in a row, as
    /// ÉTÉE needs at its end.
    /// </summary>
    private static void Strike(TestPlay play, Key key)
    {
        play.Scene.Press(key, isDown: true, Engine.Time.SinceStart);
        play.Scene.Step(play.Frame);
        play.Scene.Press(key, isDown: false, Engine.Time.SinceStart);
        play.Scene.Step(play.Frame);
    }

    /// <summary>
    /// The time may have decimals, the seconds are whole. The attributes must follow the name in
    /// just this order to be found.
    /// </summary>
    [GeneratedRegex("word-game/Words\" time=\"([0-9.]+)\" seconds=\"([0-9]+)\"")]
    private static partial Regex Place();
}
