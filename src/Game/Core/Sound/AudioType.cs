/*
 * Kinds of sound, by which AudioKeys.FolderOf chooses the folder to load from.
 */
namespace LanternBeat.Core;

public enum AudioType
{
    Background = 0,
    Voice = 1,
    SFX = 2,
}
