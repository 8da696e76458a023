using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Something that a character can do besides singing.</summary>
public interface ISkill
{
    string Information { get; }

    Picture? Icon { get; }

    string Name { get; }
}

/// <summary>A skill that the player calls up during a play.</summary>
public interface IActiveSkill : ISkill
{
    /// <summary>How long it rests after its effect.</summary>
    int RefillTimeInSeconds { get; }

    /// <summary>In seconds; below 0 it works at once.</summary>
    int EffectionDuration { get; }

    /// <summary>Keeps what the skill can work on. Everything else is ignored.</summary>
    void SetTarget(object target);

    void Trigger();

    void End();
}

/// <summary>A skill with a few signs on its button.</summary>
public interface ISkillExtraInfo
{
    string ExtraInfo { get; }
}
