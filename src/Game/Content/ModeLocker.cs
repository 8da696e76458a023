using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Content;

/// <summary>Keeps a mode closed until the story has got far enough. Its button then says what is missing.</summary>
public abstract class ModeLocker : Component
{
    private static readonly Colour Locked = new(0.5f, 0.5f, 0.5f);

    public SceneObject lockIcon;
    public SomethingWentWrong modeWarning;
    public Button lockButton;

    /// <summary>The week whose end opens the mode.</summary>
    public int requiredWeek => Math.Min(ConfiguredWeek, LevelController.ins.GetMaxWeekLocal());

    public bool IsLocked => requiredWeek >= LevelController.ins.GetMaxWeekUnlocked(GameMode.StoryMode)
        && !LevelController.ins.IsWeekCompleted(GameMode.StoryMode, requiredWeek);   // no week opens after the last one

    protected abstract int ConfiguredWeek { get; }

    /// <summary>The explanation, with a place for the name of the week.</summary>
    protected virtual string Explanation => TextTranslator.Translate("Clear {0} in STORY MODE to unlock this mode");

    public string GetRequiredWeekName() =>
        LevelController.ins.weeksInfo.Find(w => w.week == requiredWeek)?.weekName ?? "Week " + GameUtils.ToOrdinal(Math.Max(1, requiredWeek));

    public virtual void ShowLockedWarning()
    {
        lockButton.Object.ShakeHead();
        modeWarning.ShowWarning(Explanation.Replace("{0}", GetRequiredWeekName(), StringComparison.Ordinal));
    }

    protected override void OnStart()
    {
        lockIcon.SetActive(IsLocked);
        if (!IsLocked)
            return;
        if (lockButton.Object.Get<Image>() is { } face)
            face.tint = Locked;
        GameUtils.ClearButtonListeners(lockButton);
        lockButton.onClick.Add(ShowLockedWarning);
    }
}
