using Engine;

namespace LanternBeat.Tools;

/// <summary>A note of the calibration. It reaches the line when the player should hear it, and stops where it was tapped.</summary>
public sealed class MusicNoteUI : Component
{
    private const float RestHeight = 640;   // pixels above the line, out of view

    // One for each lane.
    public List<Picture> looks = [], rings = [];
    public Image face, ring;

    /// <summary>The part that falls.</summary>
    public SceneObject note;
    public SceneObject plate;
    public Text offsetTimeText;

    private SettingMusicDelayController controller;

    public int id { get; private set; }

    /// <summary>Time in the song, in seconds.</summary>
    public float startTime { get; private set; }

    public bool isTouched { get; private set; }

    private float Height => SettingMusicDelayController.timeLineSpeed * (startTime + controller.offsetTime / 1000 - controller.SongTime);

    public bool IsMoving => !isTouched && Height <= RestHeight;

    public void SetInfo(SettingMusicDelayController owner, int number, int lane, float time)
    {
        (controller, id, startTime) = (owner, number, time);
        (face.picture, ring.picture) = (looks[lane % looks.Count], rings[lane % rings.Count]);
        Reset();
    }

    public void Reset()
    {
        isTouched = false;
        plate.SetActive(false);
    }

    /// <param name="late">Milliseconds from hearing the note to the tap; negative if the tap came first.</param>
    public void OnTouchedNote(int late)
    {
        isTouched = true;
        offsetTimeText.Set($"{late}ms");
        plate.SetActive(true);
    }

    protected override void OnUpdate()
    {
        if (!isTouched)
            note.Shift = new(0, Math.Min(Height, RestHeight));
    }
}
