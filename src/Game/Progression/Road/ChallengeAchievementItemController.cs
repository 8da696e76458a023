using Engine;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>The face of a challenge on the road.</summary>
public sealed class ChallengeAchievementItemController : Component
{
    /// <summary>Whoever has to be beaten. A gate has a face of its own.</summary>
    public Image? icon;

    /// <summary>It was passed by a film, or by playing.</summary>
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
        if (icon is not null && LevelController.ins.GetSong(achievement.SongId)?.opCharacterIcon is { } face)
            icon.picture = isPassed ? Resources.Load<Picture>(face.Path.Replace("-normal", "-losing", StringComparison.Ordinal)) ?? face : face;
    }

    /// <summary>Whoever has chosen it stands beside it.</summary>
    public void Mark(bool isChosen)
    {
        chosen.SetActive(isChosen);
        Lantern.MakeRoom(isChosen);
    }

    public void OnClick() => Lantern.Choose(this);
}
