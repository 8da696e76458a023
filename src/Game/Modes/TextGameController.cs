using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>A word whose letters have to be tapped in order, in the middle of a song. What follows is up to the stage.</summary>
[ForStages]
public sealed class TextGameController : Component, ITapSpriteListener
{
    private const string QuestionMark = "1QUESTION";   // no file can be called ?
    private const string LastWord = "HAHA";
    private const int LastTime = 12;

    private static TextGameController? current;

    public List<TextGameTextList> dataConfig = [];
    public TimeCountDown timeCountDown;

    /// <summary>Pictures of letters; their names begin with the letter.</summary>
    public List<Picture> missingAlphaBet = [];

    /// <summary>Places for letters, each below a cover, its first child.</summary>
    public List<ImageAnimate> missingTextList = [];

    /// <summary>What is tapped.</summary>
    public List<Text> textList = [];

    public SceneEvent onCompleteText = new(), onOutOfTime = new(), onWrongText = new(), onTrueText = new(), onClose = new();

    private int nextLetterIndex;

    public static TextGameController? ins => current.Alive();

    public string word { get; private set; } = "TEST";

    /// <summary>Seconds.</summary>
    public int timeLimit { get; private set; }

    private SceneObject Puzzle => Object.Children[0];

    /// <param name="seconds">Only words that need no more are chosen.</param>
    public void Play(int seconds)
    {
        word = RandomText(seconds).Replace(" ", "", StringComparison.Ordinal);
        word = word[..Math.Min(word.Length, missingTextList.Count)];
        nextLetterIndex = 0;
        Puzzle.SetActive(true);
        timeCountDown.StartRun(timeLimit, _ =>
        {
            onOutOfTime.Invoke();
            Close();
        });

        char[] shuffled = word.ToCharArray();
        Dice.Shuffle(shuffled);
        for (int i = 0; i < missingTextList.Count; i++)
            ShowSlot(missingTextList[i], i < word.Length ? word[i] : null);
        for (int i = 0; i < textList.Count; i++)
        {
            textList[i].Object.SetActive(i < shuffled.Length);
            if (i < shuffled.Length)
                textList[i].Set(shuffled[i].ToString());
        }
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
        onClose.Invoke();
    }

    public void OnTapSpriteDown(OnTapSprite sprite)
    {
        if (!Puzzle.IsActive || sprite.Object.Get<Text>() is not { } letter)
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
        onTrueText.Invoke();
        if (nextLetterIndex < word.Length)
            return;
        Close();
        onCompleteText.Invoke();
    }

    public void OnTapSpriteUp(OnTapSprite sprite)
    {
    }

    protected override void OnStart()
    {
        current = this;
        if (GameController.THIS is not { } play)
            return;
        Object.SetParent(play.Object.Parent);
        Object.LocalScale = Vector3.One;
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
        slot.UpdateSpriteList(frames);
        if (frames.Count > 0 && slot.Object.Get<Sprite>() is { } sprite)
            sprite.size = new(frames[0].Size.X * sprite.Size.Y / frames[0].Size.Y, sprite.Size.Y);
    }
}
