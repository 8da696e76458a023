/*
 * Switches automatic play on and off through a target that does the actual playing. SetTarget has
 * to come first, since Trigger and End do nothing without a target. No timer runs here: the caller
 * reads EffectionDuration and has to call End when that time is over.
 */
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Plays the notes for the player for a few seconds.</summary>
public sealed class AutoPlaySkill : BaseSkill, IActiveSkill
{
    public string skillName = "Auto Play";
    public int refillTimeInSeconds = 30;
    public int autoPlayInSeconds = 5;

    private IAutoPlaySkillObject? targetObject;

    /// <summary>Whether all notes are currently played automatically.</summary>
    public static bool TRIGGERED_AUTO_PLAY { get; set; }

    /// <summary>
    /// Built from the fields at each call, so it is kept out of the stored JSON.
    /// </summary>
    [JsonIgnore]
    public override string Name => TextTranslator.Translate(skillName);

    [JsonIgnore]
    public override string Information => TextTranslator.Translate(
        "Auto play game in {0} seconds. Refill in {1} seconds.", autoPlayInSeconds, refillTimeInSeconds);

    [JsonIgnore]
    public int RefillTimeInSeconds => refillTimeInSeconds;

    [JsonIgnore]
    public int EffectionDuration => autoPlayInSeconds;

    public void SetTarget(object target)
    {
        Log.Info($"targetObject is IAutoPlaySkillObject: {target is IAutoPlaySkillObject}");
        // An object of another type gives null here, and the earlier target then stays.
        targetObject = target as IAutoPlaySkillObject ?? targetObject;
    }

    public void Trigger()
    {
        Log.Info($"TARGET OBJECT: {targetObject?.GetType().Name}");
        targetObject?.AutoPlay();
    }

    public void End() => targetObject?.StopAutoPlay();
}
