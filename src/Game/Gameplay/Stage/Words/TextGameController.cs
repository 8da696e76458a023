using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>
/// A word game in the middle of a song: the player taps shuffled letters in the right order. The events tell the stage how it ended.
/// </summary>
[ForStages]
public sealed class TextGameController : Component, ITapSpriteListener
{
    private const string QuestionMark = "1QUESTION";   // file names can't contain ?
    private const string Words = "Modes/word-game/words-";
    private const string LastWord = "HAHA";
    private const int LastTime = 12;
    private const float Late = 0.5f;   // seconds after opensAt at which the word may still come

    private static TextGameController? current;

    /// <summary>Words to choose from. If the stage has none, those of the player's language are loaded.</summary>
    public List<TextGameTextList> dataConfig = [];
    public TimeCountDown timeCountDown;

    /// <summary>A dial that shows the share of the time that is left.</summary>
    public Image? timeRing;

    /// <summary>Pictures of letters; each file name begins with its letter. Letters without a picture are shown as text.</summary>
    public List<Picture> missingAlphaBet = [];

    /// <summary>Slots for the letters of the word. The first child of each slot is the cover that hides its letter.</summary>
    public List<ImageAnimate> missingTextList = [];

    /// <summary>The shuffled letters, which the player taps.</summary>
    public List<Text> textList = [];

    /// <summary>Distance from one letter to the next in units, used to centre the word. 0 leaves the letters where they are.</summary>
    public float letterWidth;

    /// <summary>
    /// Song time in seconds at which the stage opens the word game. If the play starts later than that, the word is left out, because
    /// there would be notes to hit at the same time.
    /// </summary>
    public float? opensAt;

    /// <summary>Points to the first letter of the word.</summary>
    public SceneObject? hint;

    public SceneEvent onCompleteText = new(), onOutOfTime = new(), onWrongText = new(), onTrueText = new(), onClose = new();

    private int nextLetterIndex;

    public static TextGameController? ins => current.Alive();

    public string word { get; private set; } = "TEST";

    /// <summary>Seconds to complete the word.</summary>
    public int timeLimit { get; private set; }

    private static GameController? Song => GameController.THIS;

    private SceneObject Puzzle => Object.Children[0];

    /// <param name="seconds">Seconds available; only words that need no more are chosen.</param>
    public void Play(int seconds)
    {
        if (Song?.musicController.HeardTime > opensAt + Late)
            return;
        word = RandomText(seconds).Replace(" ", "", StringComparison.Ordinal);
        word = word[..Math.Min(word.Length, missingTextList.Count)];
        nextLetterIndex = 0;
        Object.LocalPosition.X = Song is { } play ? play.StageMiddle.X * Screen.UnitPixels / play.mainCamera.Zoom : 0;
        timeCountDown.Clock = Song is null ? null : static () => Song?.musicController.GetCurrentTimePlay() ?? 0;   // song time, so a pause costs nothing
        timeCountDown.StartRun(timeLimit, _ =>
        {
            onOutOfTime.Invoke();
            Close();
        });

        char[] shuffled = word.ToCharArray();
        do
            Dice.Shuffle(shuffled);
        while (shuffled.AsSpan().SequenceEqual(word) && word.Distinct().Count() > 1);   // again if the letters are still in order
        for (int i = 0; i < missingTextList.Count; i++)
        {
            ShowSlot(missingTextList[i], i < word.Length ? word[i] : null);
            Place(missingTextList[i].Object, i);
        }

        for (int i = 0; i < textList.Count; i++)
        {
            textList[i].Object.SetActive(i < shuffled.Length);
            if (i < shuffled.Length)
                textList[i].Set(shuffled[i].ToString());
            Place(textList[i].Object, i);
        }

        if (hint is not null && textList.Find(letter => letter.Object.IsActive && letter.content == word[..1]) is { } first)
        {
            hint.Position = first.Object.Position;
            hint.SetActive(true);
        }

        StartRoutine(Open());
    }

    public string RandomText(int seconds)
    {
        var fitting = dataConfig.FindAll(group => group.time <= seconds && group.listText.Count > 0);
        float drawn = Dice.Range(0, fitting.Sum(static group => group.percent));
        foreach (var group in fitting)
        {
            if (drawn < group.percent)
            {
                timeLimit = (int)group.time;
                return Dice.Pick(group.listText);
            }

            drawn -= group.percent;
        }

        timeLimit = LastTime;
        return LastWord;
    }

    public void Close()
    {
        timeCountDown.Stop();   // or it would run out after the last letter
        Puzzle.SetActive(false);
        Song?.canTouchedNote = Song.gameState != GameState.PAUSE;
        onClose.Invoke();
    }

    public void OnTapSpriteDown(OnTapSprite sprite)
    {
        if (sprite.Object.Get<Text>() is { } letter)
            Choose(letter);
    }

    public void OnTapSpriteUp(OnTapSprite sprite)
    {
    }

    protected override void OnStart()
    {
        current = this;
        if (dataConfig.Count == 0)
            dataConfig = ReadWords(Settings.CurrentLanguageCode);
        if (Song is not { } play)
            return;
        if (IsWelcome(play))
        {
            Object.SetParent(play.Object.Parent);
            Object.LocalScale = Vector3.One;
        }
        else
        {
            Object.Destroy();
        }
    }

    protected override void OnUpdate()
    {
        if (!Puzzle.IsActive || Song is { gameState: GameState.PAUSE })
            return;
        timeRing?.fill = timeCountDown.time / timeLimit;
        Song?.canTouchedNote = false;   // keys and taps are meant for the letters now
        for (var key = Key.A; key <= Key.Slash; key++)
        {
            if (Input.WentDown(key) && LetterOf(key) is { } letter)
            {
                Choose(letter);
                return;
            }
        }
    }

    /// <summary>Shows the word once no earlier note can be hit any more. The countdown runs already, so that it ends before the next note.</summary>
    private IEnumerator Open()
    {
        while (Song?.HasNoteInReach() == true)
            yield return null;
        Puzzle.SetActive(timeCountDown.time > 0);   // a long hold may have taken all of it
    }

    /// <summary>Reads the words of a language. Languages without words of their own get the English ones.</summary>
    internal static List<TextGameTextList> ReadWords(string language) =>
        Resources.Load<TextGameWords>(Words + (Resources.Has(Words + language) ? language : "en"))!.groups;

    /// <summary>
    /// Whether the word game fits this play: the mode leaves the hands free, a person
    /// plays, and song and side are those for which the stage placed the word.
    /// </summary>
    private static bool IsWelcome(GameController play) =>
        PlaySetup.Current is { Rules.HasWords: true, IsBot: false, IsSwapped: false } && play is { isUseCustomMap: false, isCustomSong: false };

    private void Choose(Text letter)
    {
        if (!Puzzle.IsActive)
            return;
        DebugLogger.Log($"Expected {word[nextLetterIndex]}, tapped {letter.content}");
        if (letter.content != word[nextLetterIndex].ToString())
        {
            onWrongText.Invoke();
            Close();
            return;
        }

        Cover(missingTextList[nextLetterIndex++])?.SetActive(false);
        AudioManager2.Instance.PlaySFX("clickText");
        letter.Object.SetActive(false);
        hint?.SetActive(false);
        onTrueText.Invoke();
        if (nextLetterIndex < word.Length)
            return;
        Close();
        onCompleteText.Invoke();
    }

    /// <summary>
    /// Returns the letter that a key stands for, or null. Number keys choose a letter by its position, which also works for scripts
    /// that no keyboard has; other keys choose by the character printed on them.
    /// </summary>
    private Text? LetterOf(Key key)
    {
        int place = key - Key.Digit1;
        if (place >= 0 && place < textList.Count)
            return textList[place].Object.IsActive ? textList[place] : null;
        string sign = Input.SignOf(key);
        return Find(letter => letter == word[nextLetterIndex].ToString() && IsOn(sign, letter)) ?? Find(letter => IsOn(sign, letter));

        Text? Find(Predicate<string> isWanted) => textList.Find(letter => letter.Object.IsActive && isWanted(letter.content));
    }

    /// <summary>Whether a key has a letter. Accents are ignored, since few keyboards have them all.</summary>
    private static bool IsOn(string sign, string letter) =>
        CultureInfo.InvariantCulture.CompareInfo.Compare(sign, letter, CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace) == 0;

    private void Place(SceneObject letter, int place)
    {
        if (letterWidth > 0)
            letter.LocalPosition.X = (place - (word.Length - 1) / 2f) * letterWidth;
    }

    private static SceneObject? Cover(ImageAnimate slot) => slot.Object.Children.Count > 0 ? slot.Object.Children[0] : null;

    private void ShowSlot(ImageAnimate slot, char? letter)
    {
        slot.Object.SetActive(letter is not null);
        Cover(slot)?.SetActive(true);
        if (letter is null)
            return;
        string name = letter == '?' ? QuestionMark : letter.Value.ToString();
        var frames = missingAlphaBet.FindAll(picture => Path.GetFileName(picture.Path).StartsWith(name, StringComparison.OrdinalIgnoreCase));
        slot.Object.Children.FirstOrDefault(child => child != Cover(slot))?.Get<Text>()?.Set(frames.Count > 0 ? "" : name);
        if (frames.Count == 0)
            return;
        slot.UpdateSpriteList(frames);
        if (slot.Object.Get<Sprite>() is { } sprite)
            sprite.size = new(frames[0].Size.X * sprite.Size.Y / frames[0].Size.Y, sprite.Size.Y);
    }
}
