using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Health, and its rules for each difficulty.
public partial class GameController
{
    /// <summary>Whether mistakes cost no health. For testers.</summary>
    public static bool notDie;

    public float playerDamageReceivedRatio { get; set; }
    public float minTimeBetweenTwoNote { get; set; }
    public float minTimeBetweenTwoSpecialNote { get; set; }
    public float maxHealth { get; set; }
    public float damageReceivedWhenMissNote { get; set; }
    public float damageReceivedWhenPressWrongNote { get; set; }
    public float hpBonusByLongNoteRatio { get; set; } = 1;

    /// <summary>Raised when the player has lost health.</summary>
    public event Action? onHurt;

    /// <summary>Whether long holds restore health.</summary>
    public virtual bool HealsByHolds => true;

    /// <summary>Song position, in seconds, up to which mistakes cost no health after a revival.</summary>
    public float undyingUntil { get; set; }

    public virtual void ApplyDifficulty(GameDifficultMode difficulty)
    {
        var rules = mapData!.mapDataConfig.Of(difficulty);
        hpBonusByLongNoteRatio = GameConfig.HP_BONUS_BY_LONG_NOTE_RATIO;
        (playerDamageReceivedRatio, minTimeBetweenTwoNote, minTimeBetweenTwoSpecialNote, maxHealth) = (rules.DamageRatio, rules.NoteGap, rules.SpecialNoteGap, rules.MaxHealth);
        ResetHpReduceWhenMissNote(difficulty);
        ResetHPReduceWhenPressWrongNote(difficulty);
        mapData.mapDataConfigV2.GetCurrentConfig().ApplyTo(mapData);
    }

    public void ResetHpReduceWhenMissNote(GameDifficultMode difficulty) =>
        damageReceivedWhenMissNote = FirstSet(mapData!.mapDataConfig.Of(difficulty).MissDamage, GameConfig.HEALTH_DESCREASE_AMOUNT);

    public void ResetHPReduceWhenPressWrongNote(GameDifficultMode difficulty) =>
        damageReceivedWhenPressWrongNote = FirstSet(mapData!.mapDataConfig.Of(difficulty).MistakeDamage, FirstSet(mapData.hpReduceWhenPressWrong, GameConfig.HEALTH_DESCREASE_AMOUNT));

    public virtual bool IsUnDying() => musicController.GetCurrentTimePlay() < undyingUntil;

    /// <summary>Takes health, unless the player is protected. A negative amount heals, also then.</summary>
    public void DecreaseHP(float amount, int floor)
    {
        if (amount > 0 && IsProtected)
            return;
        healthBar.Decrease(amount, floor);
        if (amount > 0)
            onHurt?.Invoke();
    }

    /// <summary>Notifies everything on the stage that reacts to the health.</summary>
    public virtual void OnUpdateHealthBar()
    {
        if (mapData is not { listGameHealthChangeHandlers: var handlers })
            return;
        for (int i = 0; i < handlers.Count; i++)
            if (handlers[i].Alive() is { Object.ActiveInScene: true } handler)
                handler.OnGameValueChange(healthBar.HealthShare);
    }

    /// <summary>Whether the player can't lose health.</summary>
    private bool IsProtected => notDie || IsUnDying() || LuckyItemManager.ins?.IsNotLoseHpWhenMissNote() == true;

    /// <summary>Returns the health that a hold is worth.</summary>
    /// <param name="size">Its length in units.</param>
    private static int calculateLength(float size) =>
        Math.Min(Math.Max(1, (int)MathF.Ceiling(size / GameConfig.DEFAULT_BOX_SIZE * 0.5f)), Math.Max(0, GameConfig.MAX_HEALTH_LONG_NOTE_CHANGE));

    private static float FirstSet(float value, float usual) => value == MapDataConfig.Unset ? usual : value;
}
