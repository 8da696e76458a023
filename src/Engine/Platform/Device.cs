namespace Engine;

/// <summary>Abilities of a device in which phones and computers differ. This class answers for a computer; phones override it.</summary>
public class Device
{
    /// <summary>Key of the preference that holds the <see cref="Id"/>.</summary>
    public const string IdKey = "device-id";

    public static Device Current { get; set; } = new();

    /// <summary>A random id made at the first start. It says nothing about the player or the computer.</summary>
    public virtual string Id
    {
        get
        {
            if (!Preferences.Has(IdKey))
                Preferences.SetString(IdKey, Guid.NewGuid().ToString("N"));
            return Preferences.GetString(IdKey);
        }
    }

    /// <summary>Whether it is held in the hand and can be turned.</summary>
    public virtual bool IsMobile => false;

    public virtual bool CanVibrate => false;

    /// <summary>Name of the speaker or headphones.</summary>
    public virtual string SoundOutput => Sounds.DeviceName;

    /// <summary>Whether the player wants vibration.</summary>
    public bool IsVibrationOn { get; set; } = true;

    public void Vibrate(Vibration kind)
    {
        if (IsVibrationOn)
            Shake(kind);
    }

    /// <summary>Shows the store's own dialog for a rating. Returns false if there is none.</summary>
    public virtual bool AskForReview() => false;

    /// <summary>Vibrates once. Does nothing on computers.</summary>
    protected virtual void Shake(Vibration kind) { }
}

public enum Vibration
{
    Light,
    Medium,
    Heavy,
    Failure,
}
