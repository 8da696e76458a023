namespace Engine;

/// <summary>What phones have and computers lack, with the answers of a computer. Another system brings its own.</summary>
public class Device
{
    /// <summary>Of the preference that holds the <see cref="Id"/>.</summary>
    public const string IdKey = "device-id";

    public static Device Current { get; set; } = new();

    /// <summary>A random number made at the first start. It says nothing about the player or the computer.</summary>
    public virtual string Id
    {
        get
        {
            if (!Preferences.Has(IdKey))
                Preferences.SetString(IdKey, Guid.NewGuid().ToString("N"));
            return Preferences.GetString(IdKey);
        }
    }

    /// <summary>It is held in the hand, and turns.</summary>
    public virtual bool IsMobile => false;

    /// <summary>The player can feel it vibrate.</summary>
    public virtual bool CanVibrate => false;

    /// <summary>The name of the speaker or headphones.</summary>
    public virtual string SoundOutput => Sounds.DeviceName;

    /// <summary>Whether the player wants to feel anything.</summary>
    public bool IsVibrationOn { get; set; } = true;

    public void Vibrate(Vibration kind)
    {
        if (IsVibrationOn)
            Shake(kind);
    }

    /// <summary>Vibrates until it is told to end, as while a note is held.</summary>
    public void KeepVibrating(bool on) => Hum(on && IsVibrationOn);

    /// <summary>Shows the store's own card for a rating. False if there is none.</summary>
    public virtual bool AskForReview() => false;

    /// <summary>Asks whether advertisers may follow the player. Nobody follows anybody here.</summary>
    public virtual void AskForTracking(Action<bool> answer) => answer(false);

    /// <summary>Nothing to be felt here.</summary>
    protected virtual void Shake(Vibration kind) { }

    protected virtual void Hum(bool on) { }
}

public enum Vibration
{
    Light,
    Medium,
    Heavy,
    Failure,
}
