using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>
/// Turns a play into a challenge: it reports how the play is going, ends it as soon as it can't pass any more, and pays the coins for a
/// pass. Controllers of challenges only have to create one in their constructor.
/// </summary>
[HandlesActivity(typeof(ChallengeActivity))]
public sealed class ChallengeRun : IGameActivityHandler
{
    private readonly GameController play;
    private readonly ChallengeEventHandler judge;
    private ChallengeFinishedActivity progress = new(new());
    private PlayResultRecord? ended;

    public ChallengeRun(GameController play) => (this.play, judge) = (play, new(this));

    public string Id { get; } = Guid.NewGuid().ToString();

    public BaseChallenge Challenge { get; private set; } = new EmptyChallenge();

    public ChallengeAchievement Achievement { get; private set; } = new();

    private static GameActivityCenter Center => GameActivityCenter.Instance;

    /// <summary>Returns whether a record is that of this play.</summary>
    public bool IsOf(PlayResultRecord record) => record == play.resultRecord;

    public void Begin()
    {
        (Challenge, Achievement) = (BaseChallenge.PlayingChallenge ?? Challenge, BaseChallenge.PlayingChallengeAchievement ?? Achievement);
        Center.ForgetChallenges();
        Center.Register(judge);
        Center.Register(this);
    }

    /// <summary>Reports how the play is going. Must be called at most once a frame, after notes were judged.</summary>
    public void Publish()
    {
        if (ended == play.resultRecord)
            return;
        play.FillResultRecord();
        if (!IsOf(progress.Record))
            progress = new(play.resultRecord);
        Center.PushActivity(progress);
    }

    /// <summary>Ends the play, since it can't pass any more.</summary>
    public void Handle(IGameActivity activity)
    {
        if (activity is not ChallengeActivity { Record: var record } || !IsOf(record) || ended == record)
            return;
        DebugLogger.Log("Broke Challenge!!!");
        play.PauseGame();
        play.GoToResultScreen(PlayOutcome.CHALLENGE_BROKEN);
    }

    /// <summary>Hands the play over to the result. Reports that arrive later are ignored.</summary>
    public void End()
    {
        ended = play.resultRecord;
        DataTransaction.Instance.onFinishedSongActivity = new(ended);
    }

    /// <summary>Returns the coins for a pass. Skills of singers don't multiply them.</summary>
    public int GetCoinBonus(PlayOutcome outcome)
    {
        var result = DataTransaction.Instance;
        result.xCoinTimes = 1;
        if (outcome != PlayOutcome.WIN || !Achievement.Check(result.onFinishedSongActivity))
            return 0;
        var difficulty = PlaySetup.Current.Difficulty;
        int bonus = LevelController.ins.GetCurrentSong().GetCoinBonus(difficulty);
        return bonus != -1 ? bonus : difficulty switch
        {
            GameDifficultMode.easy => GameConfig.NUM_COIN_BONUS_EACH_SONG_CHALLENGE_EASY,
            GameDifficultMode.hard => GameConfig.NUM_COIN_BONUS_EACH_SONG_CHALLENGE_HARD,
            GameDifficultMode.hell => GameConfig.NUM_COIN_BONUS_EACH_SONG_CHALLENGE_HELL,
            _ => GameConfig.NUM_COIN_BONUS_EACH_SONG_CHALLENGE,
        };
    }

    public void Leave()
    {
        Center.Unregister(judge);
        Center.Unregister(this);
    }
}
