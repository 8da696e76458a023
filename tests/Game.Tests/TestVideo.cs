using System.ComponentModel;
using System.Diagnostics;

namespace LanternBeat;

internal static class TestVideo
{
    /// <summary>Makes a video of a second of red and a second of blue, with a tone. Returns false where ffmpeg is missing.</summary>
    public static bool Make(string file)
    {
        try
        {
            using var made = Process.Start("ffmpeg", [
                "-v", "error", "-y", "-f", "lavfi", "-i", "color=red:s=32x32:d=1", "-f", "lavfi", "-i", "color=blue:s=32x32:d=1",
                "-f", "lavfi", "-i", "sine=d=2", "-filter_complex", "[0][1]concat", file]);
            made.WaitForExit();
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
