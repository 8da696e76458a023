/*
 * Difficulties numbered upwards from easy at 0 to hell at 3.
 */
namespace LanternBeat.Core;

public enum GameDifficultMode
{
    easy = 0,
    normal = 1,
    hard = 2,
    hell = 3,
}
