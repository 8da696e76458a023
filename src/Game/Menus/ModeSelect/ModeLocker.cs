using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Locks a mode until the player has got far enough in the story. Until then, its button says what is missing.</summary>
public abstract class ModeLocker : Component
{
    private static readonly Colour Locked = new(0.5f, 0.5f, 0.5f);

    public SceneObject lockIcon;
    public SomethingWentWrong modeWarning;
    public Button lockButton;

    /// <summary>Week that must be completed to unlock the mode.</summary>
    public abstract int requiredWeek { get; }

    public bool IsLocked => requiredWeek >= LevelController.ins.GetMaxWeekUnlocked(GameMode.StoryMode)
        && !LevelController.ins.IsWeekCompleted(GameMode.StoryMode, requiredWeek);   // completing the last week unlocks no further one

    /// <summary>Explains how to unlock the mode. "{0}" stands for the name of the week.</summary>
    protected virtual string Explanation => TextTranslator.Translate("Clear {0} in STORY MODE to unlock this mode");

    public string GetRequiredWeekName() =>
        SongCatalogue.Current.Weeks.Find(w => w.week == requiredWeek)?.weekName ?? "Week " + GameUtils.ToOrdinal(Math.Max(1, requiredWeek));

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
