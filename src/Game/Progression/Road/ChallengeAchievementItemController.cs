using Engine;
using LanternBeat.Content;

namespace LanternBeat.Progression;

/// <summary>The icon of a challenge on the road.</summary>
public sealed class ChallengeAchievementItemController : Component
{
    /// <summary>The opponent of the song. Null for a gate, which has a picture of its own.</summary>
    public Image? icon;

    /// <summary>Shown if the challenge was passed by an ad, or by playing.</summary>
    public SceneObject byPassIcon, collectedIcon;

    public SceneObject chosen;

    public ChallengeItemController Lantern { get; private set; }

    public ChallengeAchievement Achievement { get; private set; }

    public void Show(ChallengeAchievement achievement, ChallengeItemController lantern)
    {
        (Achievement, Lantern) = (achievement, lantern);
        string id = lantern.Challenge.Id;
        bool isPassed = achievement.IsGotOver(id), isByFilm = achievement.IsGotOverByAds(id);
        collectedIcon.SetActive(isPassed && !isByFilm);
        byPassIcon.SetActive(isPassed && isByFilm);
        if (icon is not null && SongCatalogue.Current.Find(achievement.SongId)?.opCharacterIcon is { } face)
            icon.picture = isPassed ? Resources.Load<Picture>(face.Path.Replace("-normal", "-losing", StringComparison.Ordinal)) ?? face : face;
    }

    /// <summary>Marks the challenge as chosen, and makes room beside it for the figure on the road.</summary>
    public void Mark(bool isChosen)
    {
        chosen.SetActive(isChosen);
        Lantern.MakeRoom(isChosen);
    }

    public void OnClick() => Lantern.Choose(this);
}
