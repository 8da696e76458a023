using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace Plinkrow;

/// <summary>Shows on the HUD how many of the song's rafts the ball has landed on, and the stars won for it.</summary>
public sealed class StarBar : Component
{
    private const float FillSeconds = 0.2f;
    private const float PopSeconds = 0.15f;   // to grow, and again to shrink
    private const float PopSize = 3;

    /// <summary>Parent of everything that can be seen. It is shown together with the numbers.</summary>
    public SceneObject bar;
    public SceneObject numbers;

    public Image progressStar;

    /// <summary>The lit stars, in the order in which they are won.</summary>
    public List<SceneObject> stars = [];

    private PlinkrowGameController play;
    private float share;
    private int count;

    protected override void OnStart()
    {
        play = (PlinkrowGameController)GameController.THIS!;
        SetActive(PlaySetup.Current.Rules.HasStars);
        progressStar.fill = 0;
    }

    protected override void OnUpdate()
    {
        bar.SetActive(numbers.IsActive);
        if (share != play.LandedShare)
            progressStar.FillTo(share = play.LandedShare, FillSeconds);
        if (count != play.resultRecord.Stars)
            UpdateStarUI(play.resultRecord.Stars);
    }

    private void UpdateStarUI(int won)
    {
        for (int i = 0; i < stars.Count; i++)
            stars[i].SetActive(i < won);
        if (won > count)
            Pop(stars[won - 1]);
        count = won;
    }

    private static void Pop(SceneObject star)
    {
        star.LocalScale = new(0, 0, 1);
        star.Sequence(s => s.Append(star.ScaleTo(PopSize, PopSeconds)).Append(star.ScaleTo(1, PopSeconds)));
        AudioManager2.Instance.PlaySFX("star-tap");
    }
}
