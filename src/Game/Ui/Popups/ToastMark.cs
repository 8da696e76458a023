namespace LanternBeat.Ui;

/// <summary>What the sign on a toast says.</summary>
public enum ToastMark
{
    Info,
    Success,
    Warning,
    Error,
}
