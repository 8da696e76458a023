namespace Engine;

/// <summary>Result of a request.</summary>
/// <param name="Status">HTTP status code; 0 if the request failed.</param>
/// <param name="Body">Content of the answer; empty if it went into a file.</param>
/// <param name="Problem">Why there is no complete answer; null if there is one.</param>
public sealed record HttpAnswer(int Status, byte[] Body, string? Problem = null)
{
    public bool IsSuccess => Problem is null && Status is >= 200 and < 300;

    internal static HttpAnswer Failed(string problem) => new(0, [], problem);
}
