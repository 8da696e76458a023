using Engine;

namespace LanternBeat.Modes;

/// <summary>Somebody who sings in a duel, as screens before and after it show it.</summary>
public sealed class DuelSinger : Component
{
    public Rig figure;
    public Animator mood;
    public Image face;

    /// <param name="icon">Of the singer. Its file is named after it.</param>
    /// <param name="state">What it does.</param>
    public void Show(Picture? icon, string state)
    {
        string name = icon?.Path.Split("-icon")[0] ?? "";
        var whole = Resources.Load<RigData>(name);
        figure.data = whole ?? figure.data;
        face.picture = icon;
        figure.SetActive(whole is not null);
        face.SetActive(whole is null);
        mood.Play(state);
    }
}
