namespace Engine;

/// <summary>What came of a request.</summary>
/// <param name="Status">Of HTTP; 0 if nobody answered.</param>
/// <param name="Body">As it came.</param>
/// <param name="Problem">Why there is no whole answer.</param>
public sealed record HttpAnswer(int Status, byte[] Body, string? Problem = null)
{
    public bool IsSuccess => Problem is null && Status is >= 200 and < 300;

    internal static HttpAnswer Failed(string problem) => new(0, [], problem);
}
