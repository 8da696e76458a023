namespace Engine;

/// <summary>A video of the assets. One from a bundle is unpacked when it is first asked for.</summary>
public sealed class VideoFile
{
    private readonly Lazy<string> path;

    private VideoFile(AssetFile file)
    {
        var read = file.Hold();
        path = new(() => file.Library.Files.PathOf(file.Name) ?? Unpack(file.Name, read()));
    }

    internal string Path => path.Value;

    internal static VideoFile Read(AssetFile file) => new(file);

    private static string Unpack(string name, byte[] bytes)
    {
        string copy = System.IO.Path.Combine(TemporaryFolder.Create("video-"), "video" + System.IO.Path.GetExtension(name));
        File.WriteAllBytes(copy, bytes);
        return copy;
    }
}
