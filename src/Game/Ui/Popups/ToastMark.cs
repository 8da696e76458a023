namespace LanternBeat.Ui;

/// <summary>The sign on a toast.</summary>
public enum ToastMark
{
    Info,
    Success,
    Warning,
    Error,
}
