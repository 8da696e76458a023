namespace Engine;

/// <summary>Random numbers for the whole game. The same seed gives the same sequence again.</summary>
public static class Dice
{
    private static Random random = new();

    /// <summary>Random number from 0 (inclusive) to 1 (exclusive).</summary>
    public static float Share => random.NextSingle();

    public static void Seed(int seed) => random = new(seed);

    /// <summary>Returns a number from 0 (inclusive) to the count (exclusive).</summary>
    public static int Next(int count) => random.Next(count);

    /// <summary>Returns a number from the first (inclusive) to the second (exclusive).</summary>
    public static int Range(int from, int to) => random.Next(from, to);

    public static float Range(float from, float to) => float.Lerp(from, to, random.NextSingle());

    public static T Pick<T>(IReadOnlyList<T> items) => items[random.Next(items.Count)];

    /// <summary>Returns up to this many of the items in random order.</summary>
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
