/*
 * Keeps a text on screen in step with the achievement being played. OnStart shows the progress of
 * an empty record and then registers for reports; each report on the current play goes through
 * Show, which sets the text only if it changed. OnDestroy ends the registration.
 */
using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Shows during a play whether the conditions of the challenge are still met.</summary>
[HandlesActivity(typeof(ChallengeFinishedActivity))]
public sealed class ChallengeGameLiveUpdate : Component, IGameActivityHandler
{
    public Text txtChallengeGameInformation;

    private string shown = "";

    public string Id { get; } = Guid.NewGuid().ToString();

    public void Handle(IGameActivity activity)
    {
        if (activity is ChallengeFinishedActivity { Record: var record } && record == GameController.THIS?.resultRecord)
            Show(record);
    }

    protected override void OnStart()
    {
        Show(ChallengeRunContext.CreateEmpty().Record);
        GameActivityCenter.Instance.Register(this);
    }

    protected override void OnDestroy()
    {
        if (!Application.IsQuitting)
            GameActivityCenter.Instance.Unregister(this);
    }

    private void Show(PlayResultRecord record)
    {
        string text = BaseChallenge.PlayingChallengeAchievement?.GetLiveProgressText(record) ?? "";
        // Reports can come every frame, so an unchanged text stops here. The punch below therefore
        // plays only when a broken challenge also changes its text.
        if (text == shown)
            return;
        shown = text;
        txtChallengeGameInformation.Set(StatusColors.OnDark(text));
        if (BaseChallenge.PlayingChallengeAchievement?.IsBroken(record) == true)
            Object.Parent?.PunchScale(0.4f, 0.6f, vibrato: 3);
    }
}
