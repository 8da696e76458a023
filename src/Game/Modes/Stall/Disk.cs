using System.Numerics;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>A plate of the snack stall. Under its lid waits a singer with a song, and afterwards a snack lies there.</summary>
public sealed class Disk : Component
{
    private const float LidSeconds = 0.35f;

    /// <summary>The lid on the plate. The plate is covered while it is active.</summary>
    public SceneObject diskUp;

    /// <summary>The lid leaning beside the open plate.</summary>
    public SceneObject lidAside;

    public Sprite sprFood;
    public SceneObject steam;

    /// <summary>Pictures of the lid from easy to hard. The colour tells how hard the song is.</summary>
    public List<Picture> lids = [];

    private Vector3 lidHome, lidAsideHome;

    /// <summary>Null if no song can be played.</summary>
    public Song? song { get; set; }

    /// <summary>Difficulty of this plate's song, whatever the player has chosen elsewhere.</summary>
    public GameDifficultMode difficulty { get; private set; }

    public Food? food { get; set; }

    /// <summary>Called with every tap.</summary>
    public Action<Disk>? onClick { get; set; }

    /// <summary>Position of the snack, relative to the plate.</summary>
    public Vector3 foodHomePosition { get; private set; }

    public bool hasFood => sprFood.Object.IsActive;

    public bool isOpen => !diskUp.IsActive;

    public bool canOpen => !hasFood && diskUp.IsActive;

    public void OnClick() => onClick?.Invoke(this);

    /// <summary>Puts another song under the lid.</summary>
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
        steam.SetActive(true);   // until the singer stands there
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
