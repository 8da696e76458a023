using Engine;

namespace LanternBeat.Modes;

/// <summary>A sheet over the songs of the range, on which one sparkler follows the other.</summary>
public sealed class SelectGunController : Component
{
    public SceneObject container;
    public WeaponSelect list;

    public void Show() => container.SetActive(true);

    public void Hide() => container.SetActive(false);

    public void PrevGun() => Turn(-1);

    public void NextGun() => Turn(1);

    private void Turn(int step)
    {
        int count = list.Items.Count, at = list.Items.FindIndex(item => item.Id == list.chosenId);
        list.OnCellClick(list.Items[(at + step + count) % count]);
    }
}
