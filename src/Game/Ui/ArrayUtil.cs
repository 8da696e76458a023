namespace LanternBeat.Ui;

public static class ArrayUtil
{
    /// <summary>A new array without the first ones.</summary>
    public static T[] Skip<T>(T[] array, int count) => array[Math.Min(count, array.Length)..];
}
