using System.Collections;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>
/// Reveals a text line by line to a rhythm. In the file, <c>--</c> at the start of a line begins a new block. Within a block,
/// <c>++</c> separates alternatives, of which one is chosen at random, and <c>--</c> separates their lines.
/// </summary>
[ForStages]
public sealed class SetUITextFromFile : Component
{
    public Text uiText;
    public TextAsset textFile;

    /// <summary>Beats between two lines. After the last value the list starts again.</summary>
    public List<float> textDisplayBeat = [3, 1, 2, 1, 1, 2, 1, 1, 1, 1, 1, 1];

    public float bpm = 103;

    private string[] blocks = [];
    private int blockIndex;
    private Routine? revealing;

    /// <summary>Skips to the next block.</summary>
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
