using Engine;

namespace LanternBeat.Modes;

/// <summary>A singer on the screens before and after a duel. Singers without a rig are shown by their icon.</summary>
public sealed class DuelSinger : Component
{
    public Rig figure;
    public Animator mood;
    public Image face;

    /// <param name="icon">Icon of the singer. The path of the rig is derived from its path.</param>
    /// <param name="state">Animation to play.</param>
    public void Show(Picture? icon, string state)
    {
        string name = icon?.Path.Split("-icon")[0] ?? "";
        var whole = Resources.Load<RigData>(name);
        figure.data = whole ?? figure.data;
        face.picture = icon;
        figure.Enabled = whole is not null;
        face.SetActive(whole is null);
        mood.Play(state);
    }
}
