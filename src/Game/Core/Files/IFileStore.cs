using System.Collections;

namespace LanternBeat.Core;

/// <summary>Reads and writes files by their full path. Paths outside the data folder are refused.</summary>
public interface IFileStore
{
    /// <summary>Returns the path, or an empty text if the file couldn't be written.</summary>
    string WriteText(string path, string text);

    /// <summary>A routine whose last value is true if the file was written. If not, the old file is kept.</summary>
    IEnumerator WriteBytesAsync(string path, byte[] bytes);

    /// <summary>A routine whose last value is the bytes, or null if they can't be read.</summary>
    IEnumerator ReadBytesAsync(string path);

    string ReadText(string path);

    bool FileExists(string path);

    void DeleteFile(string path);

    /// <summary>Deletes a folder and everything in it.</summary>
    void DeleteDirectory(string path);
}
