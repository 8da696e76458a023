using Engine;

namespace LanternBeat.Ui;

/// <summary>Frames that an <see cref="ImageAnimate"/> plays by name.</summary>
public sealed class ImageAnimateData
{
    public string name = "";
    public List<Picture> spriteList = [];
}
