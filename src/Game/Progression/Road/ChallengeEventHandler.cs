/*
 * Created and registered by ChallengeRun, it listens to the reports on that run's play. The first
 * report whose record can't pass any more is answered with a ChallengeActivity, on which
 * ChallengeRun ends the play. At the end of the song, Check decides the result.
 */
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Judges the play of a challenge: while the song plays, whether it can still pass, and at the end whether it has.</summary>
[HandlesActivity(typeof(ChallengeFinishedActivity), typeof(FinishedSongActivity))]
public sealed class ChallengeEventHandler(ChallengeRun run) : IGameActivityHandler
{
    private bool isBroken;

    public string Id { get; } = Guid.NewGuid().ToString();

    private static ChallengeEventReporter Reporter => EventReporterHub.Instance.Challenge;

    public void Handle(IGameActivity activity)
    {
        switch (activity)
        {
            case ChallengeFinishedActivity { Record: var record } when run.IsOf(record) && !isBroken && run.Challenge.IsBroken(record):
                isBroken = true;
                GameActivityCenter.Instance.PushActivity(new ChallengeActivity(run.Challenge, record));
                Reporter.ReportBrokenWhilePlaying(run.Challenge.Id, run.Achievement.Id);
                break;
            // Check also marks a pass, so IsOf comes first to keep the record of another play from
            // reaching it.
            case FinishedSongActivity { Record: var record } when run.IsOf(record) && !run.Challenge.Check(activity):
                Reporter.ReportBrokenAtEnd(run.Challenge.Id, run.Achievement.Id);
                break;
        }
    }
}
