using Engine;

namespace LanternBeat.Ui;

/// <summary>Shows one of several options. Two arrows switch between them.</summary>
public sealed class CustomSelectOptionUI : Component
{
    /// <summary>Whether the first option follows the last. If not, the arrow that leads nowhere is hidden.</summary>
    public bool isCircleLoop;
    public List<SceneObject> optionObjs;
    public Button btnNext;
    public Button btnPrevious;

    /// <summary>A button on the option itself. It does the same as the next arrow.</summary>
    public Button? btnSelection;

    private int currentIndex = -1;

    /// <summary>Called with the new index after the player has pressed an arrow.</summary>
    public Action<int>? onNextAction { get; set; }
    public Action<int>? onPreviousAction { get; set; }

    private int Last => optionObjs.Count - 1;

    /// <summary>Returns the index of the option that is shown.</summary>
    public int GetCurrentSelection() => currentIndex;

    /// <summary>Shows an option without calling the actions.</summary>
    public void SetCurrentSelection(int index)
    {
        if (index >= 0 && index <= Last && index != currentIndex)
            Show(index);
    }

    public void SelectNext()
    {
        if (!isCircleLoop && currentIndex >= Last)
            return;
        Show(currentIndex >= Last ? 0 : currentIndex + 1);
        onNextAction?.Invoke(currentIndex);
    }

    public void SelectPrevious()
    {
        if (!isCircleLoop && currentIndex <= 0)
            return;
        Show(currentIndex <= 0 ? Last : currentIndex - 1);
        onPreviousAction?.Invoke(currentIndex);
    }

    protected override void OnStart()
    {
        Bind(btnNext, SelectNext);
        Bind(btnPrevious, SelectPrevious);
        Bind(btnSelection, SelectNext);
        SetCurrentSelection(0);
    }

    private static void Bind(Button? button, Action action)
    {
        button?.onClick.Clear();
        button?.onClick.Add(action);
    }

    private void Show(int index)
    {
        currentIndex = index;
        if (!isCircleLoop)
        {
            btnNext.SetActive(index < Last);
            btnPrevious.SetActive(index > 0);
        }

        for (int i = 0; i <= Last; i++)
            optionObjs[i].SetActive(i == index);
    }
}
