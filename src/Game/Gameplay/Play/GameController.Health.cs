using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Health, and its rules for each difficulty.
public partial class GameController
{
    private const float Unset = -1;

    private static readonly Colour Shade = new(0.6f, 0.5f, 0.7f);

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
        var stage = mapData!;
        var rules = stage.mapDataConfig;
        hpBonusByLongNoteRatio = GameConfig.HP_BONUS_BY_LONG_NOTE_RATIO;
        (playerDamageReceivedRatio, minTimeBetweenTwoNote, minTimeBetweenTwoSpecialNote, maxHealth) = difficulty switch
        {
            GameDifficultMode.easy => (rules.playerDamageReceivedRatioEasy, rules.minTimeBetweenTwoNoteEasy, rules.minTimeBetweenTwoSpecialNoteEasy, rules.maxHealthEasy),
            GameDifficultMode.normal => (rules.playerDamageReceivedRatioNormal, rules.minTimeBetweenTwoNoteNormal, rules.minTimeBetweenTwoSpecialNoteNormal, rules.maxHealthNormal),
            GameDifficultMode.hard => (rules.playerDamageReceivedRatioHard, rules.minTimeBetweenTwoNoteHard, rules.minTimeBetweenTwoSpecialNoteHard, rules.maxHealthHard),
            GameDifficultMode.hell => (rules.playerDamageReceivedRatioHell, rules.minTimeBetweenTwoNoteHell, rules.minTimeBetweenTwoSpecialNoteHell, rules.maxHealthHell),
            _ => (playerDamageReceivedRatio, minTimeBetweenTwoNote, minTimeBetweenTwoSpecialNote, maxHealth),
        };
        ResetHpReduceWhenMissNote(difficulty);
        ResetHPReduceWhenPressWrongNote(difficulty);
        stage.mapDataConfigV2.GetCurrentConfig().ApplyTo(stage);
    }

    public void ResetHpReduceWhenMissNote(GameDifficultMode difficulty)
    {
        var rules = mapData!.mapDataConfig;
        damageReceivedWhenMissNote = DamageOf(difficulty, rules.damageReceivedWhenMissNoteEasy,
            rules.damageReceivedWhenMissNoteNormal, rules.damageReceivedWhenMissNoteHard, rules.damageReceivedWhenMissNoteHell);
    }

    public void ResetHPReduceWhenPressWrongNote(GameDifficultMode difficulty)
    {
        var rules = mapData!.mapDataConfig;
        damageReceivedWhenPressWrongNote = DamageOf(difficulty, rules.damageReceivedWhenPressWrongNoteEasy,
            rules.damageReceivedWhenPressWrongNoteNormal, rules.damageReceivedWhenPressWrongNoteHard, rules.damageReceivedWhenPressWrongNoteHell, mapData.hpReduceWhenPressWrong);
    }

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

    /// <summary>Gives both sides of the bar the colours of their characters, if they have their own.</summary>
    public virtual void LoadCustomCharacterHealthBar(Character? player, Character? opponent)
    {
        Paint(healthBar.myHealthImage, player);
        Paint(healthBar.opHealthImage, opponent);
        bool hasOwnColours = player is { isCustomHealthBarColor: true } || opponent is { isCustomHealthBarColor: true };
        if (hasOwnColours && healthBar is { myHealthImage: { } own, opHealthImage: { } other } && AreAlike(own.tint, other.tint))
            other.tint *= Shade;   // otherwise the two sides couldn't be told apart
    }

    /// <summary>Whether the player can't lose health.</summary>
    private bool IsProtected => notDie || IsUnDying() || LuckyItemManager.ins?.IsNotLoseHpWhenMissNote() == true;

    public void DebugGameOver()
    {
        if (PlayerProgressStore.IsDebugMode)
            healthBar.Decrease(999);
    }

    /// <summary>Returns the damage for a difficulty, else that of the stage, else the usual one.</summary>
    private static float DamageOf(GameDifficultMode difficulty, float easy, float normal, float hard, float hell, float ofStage = Unset)
    {
        float damage = difficulty switch
        {
            GameDifficultMode.easy => easy,
            GameDifficultMode.normal => normal,
            GameDifficultMode.hard => hard,
            _ => hell,
        };
        return damage != Unset ? damage : ofStage != Unset ? ofStage : GameConfig.HEALTH_DESCREASE_AMOUNT;
    }

    private static bool AreAlike(Colour a, Colour b) => MathF.Abs(a.R - b.R) + MathF.Abs(a.G - b.G) + MathF.Abs(a.B - b.B) < 0.5f;

    private static void Paint(Image? share, Character? character)
    {
        if (share is not null && character is { isCustomHealthBarColor: true })
            share.tint = character.healthBarColor;
    }
}
