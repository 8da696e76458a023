using Engine;

namespace LanternBeat.Gameplay;

/// <summary>An ability that a character has besides singing.</summary>
public interface ISkill
{
    string Information { get; }

    Picture? Icon { get; }

    string Name { get; }
}

/// <summary>A skill that the player triggers during a play.</summary>
public interface IActiveSkill : ISkill
{
    /// <summary>Seconds after its effect until it can be used again.</summary>
    int RefillTimeInSeconds { get; }

    /// <summary>Seconds that the effect lasts; below 0 it is immediate.</summary>
    int EffectionDuration { get; }

    /// <summary>Sets what the skill works on. Objects that it can't use are ignored.</summary>
    void SetTarget(object target);

    void Trigger();

    void End();
}

/// <summary>A skill with a short text on its button.</summary>
public interface ISkillExtraInfo
{
    string ExtraInfo { get; }
}
