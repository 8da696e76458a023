namespace Engine;

/// <summary>Chance, shared by the whole game. With the same seed everything falls the same way again.</summary>
public static class Dice
{
    private static Random random = new();

    /// <summary>From 0 up to, not including, 1.</summary>
    public static float Share => random.NextSingle();

    public static void Seed(int seed) => random = new(seed);

    /// <summary>A number from 0 up to, not including, the count.</summary>
    public static int Next(int count) => random.Next(count);

    /// <summary>From the first up to, not including, the last.</summary>
    public static int Range(int from, int to) => random.Next(from, to);

    public static float Range(float from, float to) => float.Lerp(from, to, random.NextSingle());

    public static bool Chance(float share) => random.NextSingle() < share;

    public static T Pick<T>(IReadOnlyList<T> items) => items[random.Next(items.Count)];

    /// <summary>So many of the items, or all, in a random order.</summary>
    public static IEnumerable<T> Draw<T>(IEnumerable<T> items, int count)
    {
        List<T> copy = [.. items];
        Shuffle(copy);
        return copy.Take(count);
    }

    public static void Shuffle<T>(IList<T> items)
    {
        for (int i = items.Count - 1; i > 0; i--)
        {
            int other = random.Next(i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }
}
