/*
 * Gives the countdown before a game its own singleton, whose collection and loading routine come
 * from SelectedCosmetic.
 */
using System.Collections;

namespace LanternBeat.Characters;

public sealed class SelectedCountDownStartGameResource : SelectedCosmetic<SelectedCountDownStartGameResource, CountDownStartGameCollection>
{
    public CountDownStartGameCollection CountDownStartGameCollection => Current;

    public IEnumerator GetCountDownStartGame() => LoadInUse();
}
