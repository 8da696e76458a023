using Engine;

namespace LanternBeat.Ui;

/// <summary>Shows one of several options at a time; two arrows lead to the others.</summary>
public sealed class CustomSelectOptionUI : Component
{
    /// <summary>After the last comes the first again. Otherwise arrows that lead nowhere are hidden.</summary>
    public bool isCircleLoop;
    public List<SceneObject> optionObjs;
    public Button btnNext;
    public Button btnPrevious;

    /// <summary>The option itself: leads on as the next arrow does.</summary>
    public Button? btnSelection;

    private int currentIndex = -1;

    /// <summary>Called with the index after a step that the player took.</summary>
    public Action<int>? onNextAction { get; set; }
    public Action<int>? onPreviousAction { get; set; }

    private int Last => optionObjs.Count - 1;

    /// <summary>Tells nobody.</summary>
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
