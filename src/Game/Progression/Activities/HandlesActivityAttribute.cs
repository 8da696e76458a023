namespace LanternBeat.Progression;

/// <summary>Lists the activities that a handler takes. Derived classes don't inherit it.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class HandlesActivityAttribute(params Type[] activityTypes) : Attribute
{
    public Type[] ActivityTypes { get; } = activityTypes;

    public bool CanHandle(Type type) => Array.Exists(ActivityTypes, known => known.Name == type.Name);
}
