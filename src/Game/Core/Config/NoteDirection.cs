/*
 * Settings stores the direction as its number, so renumbering changes saved choices.
 */
namespace LanternBeat.Core;

public enum NoteDirection
{
    UP_TO_DOWN = 0,
    DOWN_TO_UP = 1,
}
