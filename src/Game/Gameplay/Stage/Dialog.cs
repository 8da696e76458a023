using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>A conversation in a speech box. Letters appear one by one; a tap completes the line, and another one shows the next.</summary>
[ForStages]
public class Dialog : Component
{
    private const string Folder = "maps/";
    private const string Blip = "Sounds/pixelText";
    private const float SecondsPerLetter = 0.05f;
    private const float AutoRunSeconds = 1;

    /// <summary>Distance from the middle, in world units, up to which a speaker gets the centred box.</summary>
    private const float MiddleWidth = 2;

    public SceneObject? opPlayer;
    public SceneObject? myPlayer;

    /// <summary>Whether speakers are looked up by name in <see cref="listCustomPlayer"/>.</summary>
    public bool isUseCustomCharacter;
    public List<SceneObject> listCustomPlayer = [];

    /// <summary>Portraits for the previous speaker.</summary>
    public List<SceneObject> listCustomPlayerBefore = [];

    public Text dialogText;
    public Text? dialogTextBefore;

    /// <summary>Name of the conversation's file in the folder of the stages.</summary>
    public string dialogTextId = "";
    public TextAsset? dialogTextAsset;

    /// <summary>Texts for all languages, in the order of the settings.</summary>
    public List<TextAsset> listDialogTextAsset = [];

    /// <summary>Whether only one line is shown, chosen at random each time.</summary>
    public bool isRandomText;

    public List<Sound> listCustomSound = [];
    public Sound? opPlayerSound;
    public Sound? myPlayerSound;
    public Sound? defaultPlayerSound;

    /// <summary>Played when the box opens for another speaker.</summary>
    public Sound? dialogCloseSound;

    /// <summary>Whether the next line follows without a tap.</summary>
    public bool autoRun;
    public Animator? animBoxState;

    /// <summary>Shown when a line is complete.</summary>
    public SceneObject? next;

    private List<DialogueLine> lines = [];
    private int lineIndex = -1;
    private Action? onEnd;
    private Tween typing;
    private Tween autoRunning;
    private float untilBlip;

    public bool hasExpression { get; private set; }

    /// <summary>The current line; null before the first.</summary>
    public DialogueLine? Current => lineIndex >= 0 && lineIndex < lines.Count ? lines[lineIndex] : null;

    protected bool IsTyping => typing.IsRunning;

    public void Load() => Load(dialogTextId, null);

    /// <param name="name">Path of the text. Ignored if <see cref="dialogTextId"/> is set.</param>
    /// <param name="onEnd">Called once, also if there is no text.</param>
    public void Load(string name, Action? onEnd)
    {
        (this.onEnd, lineIndex) = (onEnd, -1);
        if (FindText(name, out bool isEnglish) is not { } asset)
        {
            Log.Error($"Error load text assets {name}");
            End();
            return;
        }

        defaultPlayerSound ??= Resources.Load<Sound>(Blip);
        lines = DialogueText.Read(asset.Text, out bool named);
        hasExpression = named;
        if (isRandomText && lines.Count > 1 && !asset.Text.StartsWith('{'))
            lines = [Dice.Pick(lines)];
        if (isEnglish)
            lines = lines.ConvertAll(static line => line with { Text = TextTranslator.Translate(line.Text) });
        SetActive(true);
        NextLine();
    }

    /// <summary>Completes the line that is appearing, or shows the next.</summary>
    public virtual void NextLine()
    {
        autoRunning.Stop();
        if (typing.IsRunning)
        {
            typing.Complete();
            return;
        }

        if (lineIndex >= lines.Count - 1)
        {
            End();
            return;
        }

        var before = Current;
        if (before is not null)
            ShowOnly(listCustomPlayerBefore, before.Speaker);
        dialogTextBefore?.Set(before?.Text ?? "");
        lineIndex++;
        ShowLine(before);
    }

    /// <summary>Called by taps and the skip button. Does nothing while the play ignores touches.</summary>
    public void OnSkip()
    {
        if (GameController.THIS is { canTouchedNote: false })
            return;
        NextLine();
        AudioManager2.Instance.PlaySFX("clickText");
    }

    public void End()
    {
        typing.Stop();
        autoRunning.Stop();
        var then = onEnd;
        onEnd = null;
        SetActive(false);
        then?.Invoke();
    }

    public void AddSound(Sound clip)
    {
        if (!listCustomSound.Contains(clip))
            listCustomSound.Add(clip);
    }

    public Sound? GetSound(string name) =>
        listCustomSound.Find(clip => Path.GetFileName(clip.Path).Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Returns the portrait of the speaker.</summary>
    public SceneObject? GetCurrentPlayer()
    {
        myPlayer ??= listCustomPlayer.FirstOrDefault();
        opPlayer ??= listCustomPlayer.FirstOrDefault();
        return isUseCustomCharacter || Current is { IsPlayer: true } ? myPlayer : opPlayer;
    }

    protected override void OnUpdate()
    {
        // The keys of the lanes show the next line, but don't complete one: they may have been meant for notes.
        if (!typing.IsRunning && LaneKeys.IsAnyStruck())
            OnSkip();
        if (!typing.IsRunning || (untilBlip -= Time.Delta) > 0 || Voice() is not { Clip: { } clip } voice)
            return;
        untilBlip += (float)clip.Seconds;
        AudioManager2.Instance.PlaySFX(voice);
    }

    protected override void OnEnable() => TellPlay(true);

    protected override void OnDisable()
    {
        End();
        TellPlay(false);
    }

    private static void TellPlay(bool isTalking) => GameController.THIS?.gameUI.Alive()?.SetTalking(isTalking);

    private static void ShowOnly(List<SceneObject> portraits, string speaker)
    {
        foreach (var portrait in portraits)
            portrait.SetActive(portrait.Name.Equals(speaker, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Finds the text in the player's language. Without a file for it, returns the English text, whose lines must be translated.</summary>
    private TextAsset? FindText(string name, out bool isEnglish)
    {
        string path = dialogTextId.Length == 0 ? name : Folder + dialogTextId;
        string language = Settings.CurrentLanguageCode;
        var own = GameConfig.SETTING_LANGUAGE_ENABLE < 1 ? null
            : listDialogTextAsset.ElementAtOrDefault(Settings.CurrentLanguage) ?? Resources.Load<TextAsset>(language == "en" ? path : $"{path}-{language}");
        isEnglish = own is null;
        return own ?? dialogTextAsset ?? Resources.Load<TextAsset>(path);
    }

    private Sound? Voice() =>
        Current is not { } line ? null : GetSound(line.Sound) ?? (line.IsPlayer ? myPlayerSound : opPlayerSound) ?? defaultPlayerSound;

    private void ShowLine(DialogueLine? before)
    {
        var line = Current!;
        DebugLogger.Log($"char name {line.Speaker} text : {line.Text} :: expression = {line.Expression}");
        ShowSpeaker(line);
        dialogText.Set(line.Text);
        next?.SetActive(false);
        untilBlip = (float)(Voice()?.Clip?.Seconds ?? 0);
        typing = dialogText.TypeOut(dialogText.Length * SecondsPerLetter, then: OnTyped).RealTime(false);   // stops during a pause
        ShowBox(line, before);
        Talk(line.Expression);
    }

    private void ShowSpeaker(DialogueLine line)
    {
        if (isUseCustomCharacter)
        {
            ShowOnly(listCustomPlayer, line.Speaker);
            myPlayer = listCustomPlayer.Find(static portrait => portrait.IsActive) ?? myPlayer;
            return;
        }

        opPlayer?.SetActive(!line.IsPlayer);
        myPlayer?.SetActive(line.IsPlayer);
    }

    private void OnTyped()
    {
        next?.SetActive(true);
        StopTalking();
        if (autoRun)
            autoRunning = this.After(AutoRunSeconds, static dialog => dialog.NextLine()).RealTime(false);
    }

    /// <summary>Opens the box towards a new speaker, or changes its look if the same speaker goes on in another mood.</summary>
    private void ShowBox(DialogueLine line, DialogueLine? before)
    {
        if (animBoxState is null)
            return;
        bool isNew = line.Speaker != before?.Speaker;
        if (!isNew && line.BoxState == before?.BoxState)
            return;

        float x = GetCurrentPlayer()?.Position.X ?? 0;
        if (Object.FindAbove<Canvas>() is not null)
            x /= Screen.UnitPixels;
        bool isMiddle = Math.Abs(x) < MiddleWidth;
        if (isNew && !isMiddle)
            animBoxState.Object.LocalScale.X = x < 0 ? -1 : 1;
        animBoxState.SetTrigger($"{(isMiddle ? "center-" : "")}{line.BoxState}{(isNew ? "-open" : "")}");
        if (isNew && dialogCloseSound is not null)
            AudioManager2.Instance.PlaySFX(dialogCloseSound);
    }

    private void Talk(string expression)
    {
        var portrait = GetCurrentPlayer();
        portrait?.Find<ImageAnimate>()?.Play();
        if (portrait?.Find<Animator>() is not { } animator)
            return;
        animator.Enabled = true;
        if (FindClip(animator, expression) is { } clip)
            animator.Play(clip);
    }

    private void StopTalking()
    {
        var portrait = GetCurrentPlayer();
        portrait?.Find<ImageAnimate>()?.Stop();
        if (portrait?.Find<Animator>() is { Enabled: true } animator && FindClip(animator, Current?.Expression ?? "") is { } clip)
        {
            animator.Play(clip);
            animator.Enabled = false;
        }
    }

    private static string? FindClip(Animator animator, string expression)
    {
        foreach (var clip in animator.Clips)
            if (clip.Name.Equals(expression.Trim(), StringComparison.OrdinalIgnoreCase))
                return clip.Name;
        return null;
    }
}
