/*
 * Lays out text in the fonts of the "body" style and compares where lines break and where text
 * that is too long is cut.
 */
using Xunit;

namespace Engine.Tests;

public class TextBlockTests
{
    /// <summary>If there is room for only one character, lines end wherever they are allowed to.</summary>
    [Theory]
    [InlineData(1, "熱々の麺だよ！", "熱々|の|麺|だ|よ！")]
    [InlineData(1, "「祭」は9～12時", "「祭」|は|9～12|時")]
    [InlineData(1, "在“灯会”上", "在|“灯|会”|上")]
    [InlineData(1, "ランタン・ホップ、開始", "ランタン・|ホップ、|開|始")]
    [InlineData(1, "축제에 와요!", "축제에 |와요!")]
    [InlineData(6, "灯笼选中的奖品。", "灯笼选中的|奖品。")]
    [InlineData(9, "次サウンドチェックへ。", "次サウンドチェック|へ。")]
    public void LinesBreakWhereReadersExpectIt(int signs, string text, string lines)
    {
        _ = new TestScene(Assets.Folder);
        // Room for the given number of signs as wide as the font size, with 1 to spare. With six,
        // the line still ends after five, so that 奖品 stays whole.
        var block = new TextBlock(TextStyles.Current.Fonts(TextStyles.Current["body"]), text, size: 34, spacing: 40, room: 34 * signs + 1);
        // The text's length is added as a last start, so each neighbouring pair of starts encloses
        // one line.
        int[] starts = [.. Enumerable.Range(0, block.Starts.Count).Select(i => block.Starts[i]), text.Length];

        Assert.Equal(lines, string.Join('|', starts.Zip(starts.Skip(1), (from, to) => text[from..to])));
    }

    [Theory]
    [InlineData("Short", "Short")]
    [InlineData("A title that is far too long", "A title that...")]
    [InlineData("A <color=#FFCC00>title that</color> is too long", "A |title that|...")]
    public void WhatIsTooLongEndsWithDots(string text, string expected)
    {
        _ = new TestScene(Assets.Folder);
        var fonts = TextStyles.Current.Fonts(TextStyles.Current["body"]);
        float longest = fonts.Shape("A title that...", 34).Width + 4;
        var block = new TextBlock(fonts, text, size: 34, spacing: 40, room: float.PositiveInfinity, longest: longest);

        // Runs are joined by a bar, so the third case also shows that the dots stand outside the
        // coloured run.
        Assert.Equal(expected, string.Join('|', Enumerable.Range(0, block.Runs.Count).Select(i => block.Runs[i].Text)));
        Assert.InRange(block.Size.X, 1, longest);
    }
}
