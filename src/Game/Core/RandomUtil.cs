using Engine;

namespace LanternBeat.Core;

public static class RandomUtil
{
    /// <param name="list">Shuffled in place.</param>
    /// <param name="generator">For an order that can be repeated.</param>
    public static void Shuffle<T>(IList<T> list, Random? generator = null)
    {
        for (int n = list.Count; n > 1;)
        {
            int k = generator?.Next(n) ?? Dice.Next(n);
            n--;
            (list[k], list[n]) = (list[n], list[k]);
        }
    }

    /// <summary>So many of the items, or all, in a random order.</summary>
    public static IEnumerable<T> TakeRandom<T>(IEnumerable<T> items, int count, Random? generator = null)
    {
        List<T> copy = [.. items];
        Shuffle(copy, generator);
        return copy.Take(count);
    }
}
