using System.Collections;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>
/// Reveals a text in a rhythm. Blocks begin with <c>--</c> at the start of a line; in a block <c>--</c> separates lines
/// and <c>++</c> texts, of which one is chosen by chance.
/// </summary>
[ForStages]
public sealed class SetUITextFromFile : Component
{
    public Text uiText;
    public TextAsset textFile;

    /// <summary>Beats until the next line; begins anew after the last.</summary>
    public List<float> textDisplayBeat = [3, 1, 2, 1, 1, 2, 1, 1, 1, 1, 1, 1];

    public float bpm = 103;

    private string[] blocks = [];
    private int blockIndex;
    private Routine? revealing;

    /// <summary>Goes on to the next block.</summary>
    public void OnClick()
    {
        revealing?.Stop();
        blockIndex++;
        revealing = StartRoutine(Reveal());
    }

    protected override void OnStart()
    {
        blocks = textFile.Text.ReplaceLineEndings("\n").Split("\n--");
        revealing = StartRoutine(Reveal());
    }

    private IEnumerator Reveal()
    {
        for (int line = 0; blockIndex < blocks.Length; blockIndex++)
        {
            string shown = "";
            foreach (string text in Dice.Pick(blocks[blockIndex].Split("++")).Split("--"))
            {
                shown += "\n" + text.ToUpperInvariant();
                uiText.Set(shown);
                yield return Wait.Seconds(textDisplayBeat[line++ % textDisplayBeat.Count] * 60 / bpm);
            }
        }

        Object.Destroy();
    }
}
