namespace LanternBeat.Ui;

/// <summary>Named after the sounds.</summary>
public enum ButtonSoundType
{
    se_bt = 0,
    se_bt_ok = 1,
    se_bt_cancel = 2,
}
