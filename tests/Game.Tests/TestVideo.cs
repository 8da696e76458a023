using System.ComponentModel;
using System.Diagnostics;

namespace LanternBeat;

internal static class TestVideo
{
    /// <summary>Makes a video of a second of red and a second of blue. Returns false where ffmpeg is missing.</summary>
    public static bool Make(string file)
    {
        try
        {
            using var made = Process.Start("ffmpeg", [
                "-v", "error", "-y", "-f", "lavfi", "-i", "color=red:s=32x32:d=1", "-f", "lavfi", "-i", "color=blue:s=32x32:d=1", "-filter_complex", "concat", file]);
            made.WaitForExit();
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
