/*
 * Prepares text for searching and display, and checks the form of email addresses. Removing marks
 * works letter by letter through a table of Vietnamese vowels and đ, while the formatting methods
 * and the email check stand alone. Nothing here keeps state between calls.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace LanternBeat.Core;

public static partial class TextUtil
{
    /// <summary>
    /// Only lower case is listed, as single composed characters. A letter followed by a separate
    /// combining mark isn't matched and keeps that mark.
    /// </summary>
    private static readonly (string Marked, char Plain)[] VietnameseLetters =
    [
        ("áàảãạâấầẩẫậăắằẳẵặ", 'a'),
        ("đ", 'd'),
        ("éèẻẽẹêếềểễệ", 'e'),
        ("íìỉĩị", 'i'),
        ("óòỏõọôốồổỗộơớờởỡợ", 'o'),
        ("úùủũụưứừửữự", 'u'),
        ("ýỳỷỹỵ", 'y'),
    ];

    /// <summary>Makes a text easier to search: "Tiếng Việt" becomes "Tieng Viet".</summary>
    public static string RemoveVietnameseMarks(string text) => string.Create(text.Length, text, static (plain, text) =>
    {
        // One character gives exactly one, so the result fits the length reserved for it.
        for (int i = 0; i < text.Length; i++)
            plain[i] = WithoutMark(text[i]);
    });

    public static bool IsValidEmail(string text) => Email().IsMatch(text);

    /// <summary>Writes a whole number with the thousands separator of the player's language.</summary>
    public static string FormatThousands(double number) => number.ToString("#,###0", CultureInfo.CurrentCulture);

    /// <summary>Writes a waiting time, such as 40sec or 1h 2m 5sec.</summary>
    public static string FormatDuration(int seconds)
    {
        // Negative times count as 0 and give "0sec".
        var time = TimeSpan.FromSeconds(Math.Max(seconds, 0));
        string days = time.Days > 0 ? $"{time.Days}d " : "";
        string hours = time.Hours > 0 ? $"{time.Hours}h " : "";
        string minutes = time.Minutes > 0 ? $"{time.Minutes}m " : "";
        // Parts that are zero are left out, except seconds: 3605 gives "1h 5sec".
        return $"{days}{hours}{minutes}{time.Seconds}sec";
    }

    private static char WithoutMark(char letter)
    {
        // All letters in the table lie at or above 'À', so plain ASCII skips the search.
        if (letter < 'À')
            return letter;
        char small = char.ToLowerInvariant(letter);
        // The case is restored afterwards: 'Đ' is looked up as 'đ', finds 'd' and returns 'D'.
        foreach (var (marked, plain) in VietnameseLetters)
            if (marked.Contains(small, StringComparison.Ordinal))
                return letter == small ? plain : char.ToUpperInvariant(plain);
        return letter;
    }

    [GeneratedRegex(@"\A(?:[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])?)\z", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Email();
}
