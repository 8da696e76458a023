using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>A lantern on the road, with the icons of its challenges.</summary>
public sealed class ChallengeItemController : Component
{
    private const float LightUp = 1.15f;
    private const float GuestRoom = 70;

    /// <summary>The lantern while it can be played, after it was passed, and while it is locked.</summary>
    public SceneObject open, passed, lockObject;

    /// <summary>How much lower its base is than that of other lanterns, in pixels.</summary>
    public float floor;

    public SceneObject challengeAchievementContainer;
    public ChallengeAchievementItemController challengeAchievementPrefab;

    private readonly List<ChallengeAchievementItemController> faces = [];
    private ChallengeController road;

    public BaseChallenge Challenge { get; private set; }

    public IReadOnlyList<ChallengeAchievementItemController> Faces => faces;

    public void Show(BaseChallenge challenge, ChallengeController road)
    {
        (Challenge, this.road) = (challenge, road);
        foreach (var achievement in challenge.ChallengeAchievements)
        {
            var face = challengeAchievementPrefab.Clone(challengeAchievementContainer);
            face.Show(achievement, this);
            faces.Add(face);
        }

        ShowState(challenge.Locked);
    }

    /// <summary>Unlocks the lantern when the light has reached it.</summary>
    public void Light()
    {
        ShowState(isLocked: false);
        Object.Sequence(s => s.Append(Object.ScaleTo(LightUp, 0.12f)).Append(Object.ScaleTo(1, 0.2f)));
    }

    public void ShowState(bool isLocked)
    {
        lockObject.SetActive(isLocked);
        passed.SetActive(!isLocked && Challenge.IsGotOver);
        open.SetActive(!isLocked && !passed.IsActive);
        challengeAchievementContainer.SetActive(!isLocked);
    }

    /// <summary>Moves the icons aside if the figure stands to their left.</summary>
    public void MakeRoom(bool hasGuest) => challengeAchievementContainer.Shift = new(hasGuest && faces.Count > 1 ? GuestRoom : 0, 0);

    public void Choose(ChallengeAchievementItemController face) => road.Choose(face);

    public void Refuse()
    {
        Object.ShakeHead();
        ToastManager.Instance.showToast(TextTranslator.Translate("Pass the lantern before this one first!"));
    }
}
