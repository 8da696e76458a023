using System.Numerics;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Modes;

/// <summary>A plate of the snack stall. Below its lid waits a singer, and later a snack.</summary>
public sealed class Disk : Component
{
    private const float LidSeconds = 0.35f;

    /// <summary>The lid; while it is seen the plate is covered.</summary>
    public SceneObject diskUp;

    /// <summary>The lid as it leans beside the open plate.</summary>
    public SceneObject lidAside;

    public Sprite sprFood;
    public SceneObject steam;

    /// <summary>From easy to hard. Their colour tells how hard the song below is.</summary>
    public List<Picture> lids = [];

    private Vector3 lidHome, lidAsideHome;

    /// <summary>Null if there is none to play.</summary>
    public Song? song { get; set; }

    /// <summary>How the song is played, whatever the player has chosen elsewhere.</summary>
    public GameDifficultMode difficulty { get; private set; }

    public Food? food { get; set; }

    /// <summary>Told of every tap.</summary>
    public Action<Disk>? onClick { get; set; }

    /// <summary>Where the snack lies, beside the plate.</summary>
    public Vector3 foodHomePosition { get; private set; }

    public bool hasFood => sprFood.Object.IsActive;

    public bool isOpen => !diskUp.IsActive;

    public bool canOpen => !hasFood && diskUp.IsActive;

    public void OnClick() => onClick?.Invoke(this);

    /// <summary>Puts another song below the lid.</summary>
    public void Deal(Song? dealt, GameDifficultMode hardness)
    {
        (song, difficulty) = (dealt, hardness);
        diskUp.Need<Sprite>().picture = lids[(int)hardness];
    }

    public void OpenAnim()
    {
        diskUp.SetActive(false);
        lidAside.Need<Sprite>().picture = diskUp.Need<Sprite>().picture;
        lidAside.LocalPosition = lidHome;
        lidAside.SetActive(true);
        lidAside.MoveTo(lidAsideHome, LidSeconds, Ease.OutBack);
        steam.SetActive(true);   // until somebody stands there
        AudioManager2.Instance.PlaySFX("confirmMenu");
        AudioManager2.Instance.PlaySFX("plate-open");
    }

    public void ShowFood()
    {
        sprFood.picture = food?.foodImage;
        foodHomePosition = sprFood.Object.LocalPosition;
        sprFood.Object.SetActive(true);
        sprFood.Object.PunchScale(0.3f, 0.4f, vibrato: 3);
        steam.SetActive(food?.isWarm == true);
    }

    public void Close()
    {
        diskUp.SetActive(true);
        diskUp.PunchScale(0.12f, 0.3f, vibrato: 3);
        lidAside.SetActive(false);
        steam.SetActive(false);
        if (!hasFood)
            return;
        sprFood.Object.SetActive(false);
        sprFood.Object.LocalPosition = foodHomePosition;
    }

    protected override void OnCreate() => (lidHome, lidAsideHome) = (diskUp.LocalPosition, lidAside.LocalPosition);
}
