using Engine;

namespace LanternBeat.Ui;

/// <summary>Plays a list of pictures as an animation, on the image or sprite of its object.</summary>
[ForStages]
public sealed class ImageAnimate : Component
{
    public List<Picture> spriteList = [];
    public List<ImageAnimateData> dataList = [];

    /// <summary>Seconds for each picture. At 0 the animation stands still.</summary>
    public float timeChange;

    public bool isLoop = true;
    public bool autoPlay = true;

    private List<Picture> currentList = [];
    private Image? image;
    private Sprite? spriteRenderer;
    private float elapsed;
    private int frameIndex;

    public bool IsPlaying { get; private set; }

    public void Play() => Begin(spriteList);

    /// <summary>Plays the frames of this name, or the usual ones if there are none.</summary>
    public void Play(string name) => Begin(dataList.Find(data => data.name == name)?.spriteList ?? spriteList);

    /// <summary>Stops and shows the last picture.</summary>
    public void Stop()
    {
        IsPlaying = false;
        frameIndex = Math.Max(0, currentList.Count - 1);
        UpdateSprite(frameIndex);
    }

    public void UpdateSpriteList(List<Picture> sprites)
    {
        spriteList = sprites;
        Play();
    }

    /// <summary>Shows one picture. After the last index it starts over with the first.</summary>
    public void UpdateSprite(int index)
    {
        if (currentList.Count == 0)
            return;
        var picture = currentList[index % currentList.Count];
        if (image is not null)
            image.picture = picture;
        if (spriteRenderer is not null)
            spriteRenderer.picture = picture;
    }

    protected override void OnCreate()
    {
        image = Object.Get<Image>();
        spriteRenderer = Object.Get<Sprite>();
    }

    protected override void OnStart()
    {
        if (IsPlaying)
            return;   // something has called Play already
        currentList = spriteList;
        if (autoPlay)
            Play();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying || currentList.Count == 0 || timeChange <= 0 || image is null && spriteRenderer is null)
            return;
        elapsed += Time.Delta;
        if (elapsed <= timeChange)
            return;

        elapsed -= timeChange;
        UpdateSprite(frameIndex++);
        if (!isLoop && frameIndex >= currentList.Count)
            IsPlaying = false;
    }

    private void Begin(List<Picture> frames)
    {
        currentList = frames;
        elapsed = 0;
        frameIndex = 0;
        IsPlaying = true;
        UpdateSprite(0);
    }
}
