using Engine;

namespace LanternBeat.Modes;

/// <summary>A sheet over the songs of the range, on which one sparkler follows the other.</summary>
public sealed class SelectGunController : Component
{
    private const float ScrollSeconds = 0.2f;

    public SceneObject container;
    public WeaponSelect list;

    public void Show() => container.SetActive(true);

    public void Hide() => container.SetActive(false);

    public void PrevGun() => Turn(-1);

    public void NextGun() => Turn(1);

    private void Turn(int step)
    {
        int count = list.Items.Count, next = (list.Items.FindIndex(item => item.Id == list.chosenId) + step + count) % count;
        list.OnCellClick(list.Items[next]);
        list.scroller!.JumpTo(Math.Max(0, next - 1), ScrollSeconds);
    }
}
