using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>The sheet of the chosen challenge: its conditions, its rewards, and the modes in which it can be played.</summary>
public sealed class ChallengeAchievementDetail : Component
{
    private const float Way = 160;   // pixels that the sheet rises when it opens
    private const float Seconds = 0.22f;

    public Text txtTitle, txtSong, txtDescription;

    /// <summary>The opponent of the song.</summary>
    public Image imgIcon;

    /// <summary>Shown if the challenge was passed by an ad. Each play then costs another ad, until it is passed by playing.</summary>
    public SceneObject adsIcon;

    /// <summary>Shows whether the button starts the play or an ad.</summary>
    public Image playIcon;

    /// <summary>Modes to play it in. One of them is selected.</summary>
    public TabHeader noteDownButton, noteUpButton, plinkrowButton, shootingGameButton;

    /// <summary>One of these is shown.</summary>
    public List<SceneObject> difficulties = [];

    /// <summary>Parent of the rewards for the first pass.</summary>
    public SceneObject rewards;

    /// <summary>Template of a reward: a picture and a number.</summary>
    public SceneObject gRewardItem;

    public Button play;

    /// <summary>Gets the focus back when the sheet closes.</summary>
    public Widget? opener;

    private BaseChallenge challenge;
    private ChallengeAchievement achievement;
    private GameMode mode;
    private bool isStarting;

    private static ChallengeEventReporter Reporter => EventReporterHub.Instance.Challenge;

    private (TabHeader Tab, GameMode Mode)[] Ways =>
    [
        (noteDownButton, GameMode.FreePlay), (noteUpButton, GameMode.FreePlayNoteUp), (plinkrowButton, GameMode.PlinkrowFreePlay), (shootingGameButton, GameMode.FreePlayShottingGame),
    ];

    public void Show(BaseChallenge challenge, ChallengeAchievement achievement)
    {
        (this.challenge, this.achievement) = (challenge, achievement);
        var song = SongCatalogue.Current.Find(achievement.SongId);
        txtTitle.Set(achievement.Title);
        txtSong.Set(song?.songName ?? "");
        txtDescription.Set(achievement.Description);
        imgIcon.picture = song?.opCharacterIcon;
        bool isByFilm = achievement.IsGotOverByAds(challenge.Id);
        adsIcon.SetActive(isByFilm);
        playIcon.picture = Resources.Load<Picture>(isByFilm ? "Icons/ad" : "Icons/play");
        for (int i = 0; i < difficulties.Count; i++)
            difficulties[i].SetActive(i == (int)achievement.DifficultMode);
        var modes = achievement.GameModes.Select(PlaySetup.InWantedDirection).ToList();
        foreach (var way in Ways)
            way.Tab.SetActive(modes.Contains(way.Mode));
        Select(modes[0]);
        ShowRewards(isEarned: achievement.IsGotOver(challenge.Id) && !isByFilm);
        SetActive(true);
        play.OfferFocus();
    }

    public void Hide()
    {
        Object.Dissolve();
        opener.Alive()?.OfferFocus();
    }

    public void SelectNoteDownMode() => Select(GameMode.FreePlay);

    public void SelectNoteUpMode() => Select(GameMode.FreePlayNoteUp);

    public void SelectPlinkrowMode() => Select(GameMode.PlinkrowFreePlay);

    public void SelectShootingGameMode() => Select(GameMode.FreePlayShottingGame);

    public void OnPlayButtonClicked()
    {
        if (isStarting)
            return;
        isStarting = true;
        if (!achievement.IsGotOverByAds(challenge.Id))
        {
            Play(hasAd: true);
            return;
        }

        RewardFilm.Watch(() => Play(hasAd: false), () => isStarting = false);
        Reporter.ReportWatchAdsToPlay(challenge.Id, achievement.Id);
    }

    protected override void OnEnable()
    {
        isStarting = false;
        Object.Shift = new(0, -Way);
        Object.ShiftTo(default, Seconds, Ease.OutBack);
    }

    private void Select(GameMode chosen)
    {
        mode = chosen;
        foreach (var way in Ways)
            way.Tab.setActive(way.Mode == chosen);
    }

    private void ShowRewards(bool isEarned)
    {
        rewards.DestroyChildren();
        rewards.Alpha = isEarned ? 0.4f : 1;
        foreach (var reward in achievement.Rewards)
        {
            var item = gRewardItem.Clone(rewards);
            item.Find<Image>()!.picture = reward.Icon;
            item.Find<Text>()!.Set($"x{reward.Num}");
        }
    }

    private void Play(bool hasAd)
    {
        Reporter.ReportStarted(challenge.Id, achievement.Id);
        challenge.SetPlaying(achievement);
        PlayGate.Start(
            new PlaySetup(achievement.SongId) { Mode = GameMode.Challenge, ChallengeMode = mode, Difficulty = achievement.DifficultMode }, hasAd);
    }
}
