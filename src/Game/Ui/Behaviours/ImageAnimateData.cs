using Engine;

namespace LanternBeat.Ui;

/// <summary>Frames that an <see cref="ImageAnimate"/> plays when asked by name.</summary>
public sealed class ImageAnimateData
{
    public string name = "";
    public List<Picture> spriteList = [];
}
