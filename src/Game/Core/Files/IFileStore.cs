using System.Collections;

namespace LanternBeat.Core;

/// <summary>Files by their full path. All of them lie in the data folder; whatever leads out of it is refused.</summary>
public interface IFileStore
{
    /// <summary>The path, or an empty text if it couldn't be written.</summary>
    string WriteText(string path, string text);

    /// <summary>A routine. Its last value is true if the file was written; a failure leaves the file as it was.</summary>
    IEnumerator WriteBytesAsync(string path, byte[] bytes);

    /// <summary>A routine whose last value is the bytes, or null if they can't be read.</summary>
    IEnumerator ReadBytesAsync(string path);

    string ReadText(string path);

    bool FileExists(string path);

    void DeleteFile(string path);

    /// <summary>With all that is in it.</summary>
    void DeleteDirectory(string path);
}
