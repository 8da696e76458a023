namespace LanternBeat.Ads;

/// <summary>The callbacks of a rewarded ad. Exactly one of success, fail and skip is called, and only once.</summary>
internal sealed class RewardedCallbacks(Action? success, Action? fail, Action? skip, Action afterwards)
{
    private bool isAnswered;

    public void Succeed() => Answer(success);

    public void Fail() => Answer(fail);

    public void Skip() => Answer(skip);

    private void Answer(Action? answer)
    {
        if (isAnswered)
            return;
        isAnswered = true;
        afterwards();
        answer?.Invoke();
    }
}
