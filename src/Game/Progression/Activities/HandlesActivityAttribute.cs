namespace LanternBeat.Progression;

/// <summary>Says which activities a handler takes. It doesn't hold for classes derived from it.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class HandlesActivityAttribute(params Type[] activityTypes) : Attribute
{
    public Type[] ActivityTypes { get; } = activityTypes;

    public bool CanHandle(Type type) => Array.Exists(ActivityTypes, known => known.Name == type.Name);
}
