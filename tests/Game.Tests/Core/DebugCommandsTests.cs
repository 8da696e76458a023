/*
 * Checks that DebugCommands finds a static method by the first word of a line, converts the rest
 * to its parameter and calls it. The methods of the nested class put what they received into the
 * static field heard, which is emptied for each case, so a refused line shows as false with
 * nothing heard.
 */
using System.Globalization;
using Xunit;

namespace LanternBeat.Core;

public class DebugCommandsTests
{
    private static string heard = "";

    [Theory]
    [InlineData("say 14/03/2026 10:00", true, "14/03/2026 10:00")]
    [InlineData(" count  -3 ", true, "-2")]
    [InlineData("count many", false, "")]
    [InlineData("count", false, "")]
    [InlineData("stop", true, "stopped")]
    [InlineData("gone", false, "")]
    [InlineData("", false, "")]
    public void ATypedLineCallsItsOperation(string line, bool expected, string told)
    {
        heard = "";
        DebugCommands.Register("say", "Say", nameof(Commands.Say), typeof(Commands));
        DebugCommands.Register("count", "Count", nameof(Commands.Count), typeof(Commands));
        DebugCommands.Register("stop", "Stop", nameof(Commands.Stop), typeof(Commands));
        // Commands has no such method; running "gone" has to return false instead of throwing.
        DebugCommands.Register("gone", "Gone", "Gone", typeof(Commands));
        DebugCommands.Register("two words", "Two words", nameof(Commands.Stop), typeof(Commands));

        Assert.Equal((expected, told), (DebugCommands.Run(line), heard));
        Assert.DoesNotContain(DebugCommands.All, command => command.Key.Contains(' ', StringComparison.Ordinal));
    }

    private static class Commands
    {
        public static void Say(string what) => heard = what;

        /// <summary>
        /// Adding one proves that a number arrived: -3 is told as "-2".
        /// </summary>
        public static void Count(int number) => heard = (number + 1).ToString(CultureInfo.InvariantCulture);

        public static void Stop() => heard = "stopped";
    }
}
