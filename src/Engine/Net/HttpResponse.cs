namespace Engine;

/// <summary>Response to a request, or why there is none.</summary>
/// <param name="Status">HTTP status code; 0 if the request failed.</param>
/// <param name="Body">Content of the response; empty if it went into a file.</param>
/// <param name="Problem">Why there is no complete response; null if there is one.</param>
public sealed record HttpResponse(int Status, byte[] Body, string? Problem = null)
{
    public bool IsSuccess => Problem is null && Status is >= 200 and < 300;

    internal static HttpResponse Failed(string problem) => new(0, [], problem);
}
