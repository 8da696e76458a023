using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Tools;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>A word whose letters have to be tapped in order, in the middle of a song. What follows is up to the stage.</summary>
[ForStages]
public sealed class TextGameController : Component, ITapSpriteListener
{
    private const string QuestionMark = "1QUESTION";   // no file can be called ?
    private const string Words = "Modes/word-game/words-";
    private const string LastWord = "HAHA";
    private const int LastTime = 12;
    private const float Late = 0.5f;   // seconds

    private static TextGameController? current;

    /// <summary>Where a stage brings none, those of the player's language.</summary>
    public List<TextGameTextList> dataConfig = [];
    public TimeCountDown timeCountDown;

    /// <summary>Pictures of letters; their names begin with the letter. All others are written.</summary>
    public List<Picture> missingAlphaBet = [];

    /// <summary>Places for letters, each below a cover, its first child.</summary>
    public List<ImageAnimate> missingTextList = [];

    /// <summary>What is tapped.</summary>
    public List<Text> textList = [];

    /// <summary>Units from one letter to the next, so that every word is in the middle; 0 leaves them where they are.</summary>
    public float letterWidth;

    /// <summary>Seconds of the song. Who begins to play later has notes to hit by then, and no time for words.</summary>
    public float? opensAt;

    /// <summary>Points to the first letter.</summary>
    public SceneObject? hint;

    public SceneEvent onCompleteText = new(), onOutOfTime = new(), onWrongText = new(), onTrueText = new(), onClose = new();

    private int nextLetterIndex;

    public static TextGameController? ins => current.Alive();

    public string word { get; private set; } = "TEST";

    /// <summary>Seconds.</summary>
    public int timeLimit { get; private set; }

    private static GameController? Song => GameController.THIS;

    private SceneObject Puzzle => Object.Children[0];

    /// <param name="seconds">Only words that need no more are chosen.</param>
    public void Play(int seconds)
    {
        if (Song?.musicController.HeardTime > opensAt + Late)
            return;
        word = RandomText(seconds).Replace(" ", "", StringComparison.Ordinal);
        word = word[..Math.Min(word.Length, missingTextList.Count)];
        nextLetterIndex = 0;
        Object.LocalPosition.X = Song is { } play ? play.StageMiddle.X * Screen.UnitPixels / play.mainCamera.Zoom : 0;
        timeCountDown.Clock = Song is null ? null : static () => Song?.musicController.GetCurrentTimePlay() ?? 0;   // a pause costs no time
        timeCountDown.StartRun(timeLimit, _ =>
        {
            onOutOfTime.Invoke();
            Close();
        });

        char[] shuffled = word.ToCharArray();
        do
            Dice.Shuffle(shuffled);
        while (shuffled.AsSpan().SequenceEqual(word) && word.Distinct().Count() > 1);   // or there would be nothing to do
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
        var fitting = dataConfig.FindAll(group => group.time <= seconds);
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
        timeCountDown.Stop();   // nobody runs out of time who has finished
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
            dataConfig = ReadWords(SettingController.CurrentLanguageCode);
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
        Song?.canTouchedNote = false;   // whoever types or misses a letter doesn't mean the drums
        for (var key = Key.A; key <= Key.Slash; key++)
        {
            if (Input.WentDown(key) && LetterOf(key) is { } letter)
            {
                Choose(letter);
                return;
            }
        }
    }

    /// <summary>Once the last note before can't be hit any more. The time runs already, so that it ends before the next.</summary>
    private IEnumerator Open()
    {
        while (Song?.HasNoteInReach() == true)
            yield return null;
        Puzzle.SetActive(true);
    }

    /// <summary>A language without words of its own plays the English ones.</summary>
    internal static List<TextGameTextList> ReadWords(string language) =>
        Resources.Load<TextGameWords>(Words + (Resources.Has(Words + language) ? language : "en"))!.groups;

    /// <summary>Only where the hands are free, and the song is the one that the place was chosen for.</summary>
    private static bool IsWelcome(GameController play) =>
        LevelController.ins is { mode.HasWords: true, isBotPlay: false, isSwapCharacter: false } && play is { isUseCustomMap: false, isCustomSong: false };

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

    /// <summary>What is printed on the key, or for scripts without such keys the place of the letter.</summary>
    private Text? LetterOf(Key key)
    {
        int place = key - Key.Digit1;
        if (place >= 0 && place < textList.Count)
            return textList[place].Object.IsActive ? textList[place] : null;
        string sign = Input.SignOf(key);
        return Find(letter => letter == word[nextLetterIndex].ToString() && IsOn(sign, letter)) ?? Find(letter => IsOn(sign, letter));

        Text? Find(Predicate<string> isWanted) => textList.Find(letter => letter.Object.IsActive && isWanted(letter.content));
    }

    /// <summary>Few keyboards have letters with all their accents.</summary>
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
