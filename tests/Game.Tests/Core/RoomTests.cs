using Xunit;

namespace LanternBeat.Core;

public class RoomTests
{
    [Fact]
    public void CoreUsesNoOtherRoomOfTheGame() => Assert.Empty(
        from file in Directory.GetFiles(Path.Combine(Assets.Folder, "../src/Game/Core"), "*.cs", SearchOption.AllDirectories)
        from line in File.ReadLines(file)
        where line.StartsWith("using LanternBeat", StringComparison.Ordinal)
        select $"{Path.GetFileName(file)}: {line}");
}
