using Engine;

namespace LanternBeat.Modes;

/// <summary>The sheet over the song list of the range on which players choose a sparkler.</summary>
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
