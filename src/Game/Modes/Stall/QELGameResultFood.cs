/*
 * Fills the result screen of a snack stall run from `Played`, the level's current score and the
 * stored high scores. The reveal routine rebuilds the row of snack pictures, then appends the
 * plates line and the score line with a pause before each, and lifts the shield last. The other
 * overrides pick heading and music by whether a plate was counted, and reduce the buttons to
 * replay and home.
 */
using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>The result of the snack stall: what was eaten, the score, and the best of both.</summary>
public sealed class QELGameResultFood : QELGameResult
{
    /// <summary>
    /// Both the limit of pictures and the count at which their scale is 1.
    /// </summary>
    private const int Places = 7;
    private const int StepsOfLine = 5;
    private const float Largest = 1.35f;   // scale of the pictures while there are few

    public Text txtResult;

    /// <summary>Parent of the snack pictures. Only the last snacks have room there.</summary>
    public SceneObject snacks;

    /// <summary>Template of a snack picture.</summary>
    public SceneObject snack;

    protected override IEnumerator CreateRevealRoutine()
    {
        int plates = Played.totalDisk, score = LevelController.ins.currentScore;
        // The greater of this run and the stored value, so a new record shows as best even if it
        // isn't stored yet.
        int mostPlates = Math.Max(plates, PlayerProgressStore.GetHighScore(GameMode.Food, FoodGameController.PlatesId));
        int bestScore = Math.Max(score, PlayerProgressStore.GetHighScore(GameMode.Food, PlayerProgressStore.RunScoreId));
        string platesLine = TextTranslator.Translate("\nDisk:{0} - <color=#FBEF73>Best : {1}</color>", plates, TextUtil.FormatThousands(mostPlates));
        string scoreLine = TextTranslator.Translate("\nScore:{0} - <color=#FBEF73>High score: {1}</color>", TextUtil.FormatThousands(score), TextUtil.FormatThousands(bestScore));

        txtResult.Set("");
        ShowSnacks();
        yield return Wait.Seconds(Pace * StepsOfLine);
        Add(platesLine);
        yield return Wait.Seconds(Pace * StepsOfLine);
        Add(scoreLine);
        yield return Wait.Seconds(Pace * StepsOfLine);
        shield.Lift();
    }

    protected override void ShowOutcome()
    {
        bool isFed = Played.totalDisk > 0;
        stage.Show(isFed, isFed ? TextTranslator.Translate("DELICIOUS!") : TextTranslator.Translate("STILL HUNGRY"), null, null, null);
        AudioManager2.Instance.PlayFanfare(isFed ? bgmNormal : bgmPoor);
    }

    protected override void LayoutButtons()
    {
        foreach (var button in buttons.Object.Children)
            button.SetActive(button == buttons.btnReplay || button == buttons.btnHome);
    }

    private void ShowSnacks()
    {
        // Backwards, so that removing a child doesn't shift those still to be visited. The old
        // pictures must be gone before the children are counted for the scale.
        for (int i = snacks.Children.Count - 1; i >= 0; i--)
            snacks.Children[i].DestroyNow();
        snacks.Parent!.SetActive(Played.eatenFoods.Count > 0);
        foreach (var food in Played.eatenFoods.TakeLast(Places))
            snack.Clone(snacks, active: true).Need<Image>().picture = food.foodImage;
        // Seven pictures give 7/7 = 1, six about 1.17, and five would give 1.4, so 1.35 is used.
        // With none, the float division gives infinity, which is capped too.
        snacks.LocalScale = new(Math.Min(Largest, Places / (float)snacks.Children.Count));
    }

    private void Add(string line)
    {
        AudioManager2.Instance.PlaySFX("confirmMenu");
        // Both lines start with a line break; trimming drops it only when the text was still
        // empty.
        txtResult.Set((txtResult.content + line).TrimStart('\n'));
    }
}
