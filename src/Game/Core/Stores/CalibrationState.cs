/*
 * Tells preparing from playing during a calibration; PREPARING is the default, being zero.
 */
namespace LanternBeat.Core;

public enum CalibrationState
{
    PREPARING = 0,
    PLAYING = 1,
}
