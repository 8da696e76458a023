namespace Engine;

/// <summary>Steps of <see cref="Screen.Quality"/>.</summary>
public enum QualityLevel
{
    VeryLow,
    Low,
    Normal,
    High,
}
