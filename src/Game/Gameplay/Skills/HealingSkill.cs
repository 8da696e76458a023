/*
 * Passes a percentage to a target, which does the healing itself. SetTarget has to come before
 * Trigger, which otherwise only writes to the log.
 */
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Restores a part of the health at once.</summary>
public sealed class HealingSkill : BaseSkill, IActiveSkill
{
    public string skillName = "Healing";
    public int refillTimeInSeconds = 30;

    /// <summary>Percent of the maximum health.</summary>
    public int refillRate = 50;

    private IHealingSkillObject? targetObject;

    [JsonIgnore]
    public override string Name => TextTranslator.Translate(skillName);

    [JsonIgnore]
    public override string Information => TextTranslator.Translate(
        "Restore {0}% HP. Refill in {1} seconds.", refillRate, refillTimeInSeconds);

    [JsonIgnore]
    public int RefillTimeInSeconds => refillTimeInSeconds;

    /// <summary>
    /// Below 0 marks an immediate effect, so there is nothing for End to undo.
    /// </summary>
    [JsonIgnore]
    public int EffectionDuration => -1;

    public void SetTarget(object target)
    {
        // An unsuitable object is ignored and doesn't clear the target that was set before.
        if (target is not IHealingSkillObject healed)
            return;
        Log.Info("targetObject is IHealingSkillObject healingSkillObject: True");
        targetObject = healed;
    }

    public void Trigger()
    {
        Log.Info($"TARGET OBJECT: {targetObject?.GetType().Name}");
        // Hands over the percentage, not health points: 50 asks for half of the maximum.
        targetObject?.RefillHealth(refillRate);
    }

    public void End() { }
}
