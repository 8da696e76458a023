using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Health, and the rules for it. Amounts are meant for the player on the right side. If the player has swapped sides, their sign changes.
public sealed partial class AnimationTool
{
    private const int NoFloor = -1;

    public void ChangePlayerHealth(float change) => ChangeHealth(change, NoFloor);

    /// <summary>Like <see cref="ChangePlayerHealth"/>, but not below the health that the opponent's notes leave.</summary>
    public void ChangePlayerHealthHasMinHp(float change) => ChangeHealth(change, StageFloor);

    /// <param name="share">Share of the current health: 0.5 adds half of it.</param>
    public void ChangePlayerHealthPercent(float share) => ChangeHealthByShare(share, NoFloor);

    public void ChangePlayerHealthPercentHasMinHp(float share) => ChangeHealthByShare(share, StageFloor);

    /// <summary>Changes the player's health, whichever side is played.</summary>
    public void ChangeMainPlayerHealth(int change) => Heal(change < 0 ? (int)(DamageRatio * change) : change, NoFloor);

    public void ChangeMainPlayerHealth(float change) => Heal(change < 0 ? DamageRatio * change : change, NoFloor);

    /// <param name="share">0.5 leaves half of the current health.</param>
    public void ChangeMainPlayerHealthPercent(float share) => Bar?.SetPlayerHealth(Bar.currentHealth * share);

    public void SetPlayerHealth(float health) => Bar?.SetPlayerHealth(health);

    public void SetPlayerMaxHealth(float most) => Bar?.SetMaxHealth(most);

    /// <summary>Sets the factor on everything that heals.</summary>
    public void ChangeHealthIncreaseRatio(float ratio) => Bar?.ChangeHealthIncreaseRatio(ratio);

    public void ResetHealthIncreaseRatio() => Bar?.ResetHealthIncreaseRatio();

    /// <summary>Sets the factor on the health that holds restore.</summary>
    public void ChangeHpBonusByLongNoteRatio(float ratio) => Play?.hpBonusByLongNoteRatio = ratio;

    public void ResetHpBonusByLongNoteRatio() => ChangeHpBonusByLongNoteRatio(GameConfig.HP_BONUS_BY_LONG_NOTE_RATIO);

    public void ChangeHPReduceWhenMissNote(float damage) => Play?.damageReceivedWhenMissNote = damage;

    public void ResetHPReduceWhenMissNote() => Play?.ResetHpReduceWhenMissNote(PlaySetup.Current.Difficulty);

    public void ChangeHPReduceWhenPressWrongNote(float damage) => Play?.damageReceivedWhenPressWrongNote = damage;

    public void ResetHPReduceWhenPressWrongNote() => Play?.ResetHPReduceWhenPressWrongNote(PlaySetup.Current.Difficulty);

    /// <summary>Sets the health that each note of the opponent costs.</summary>
    public void ChangeEnemyDamage(float damage) => Stage?.enemyDamage = damage;

    public void ChangeMinHPRemainWhenEnemyDamage(int health) => Stage?.minHPRemainWhenEnemyDamage = health;

    /// <summary>Sets the number of lives, on stages that count them.</summary>
    public void SetPlayerHealth2(int lives) => PlayerHealth2.ins?.SetHP(lives);

    public void ChangePlayerHealth2(int change) => PlayerHealth2.ins?.Change(change);

    /// <summary>Sets the animation that is shown when the play is lost.</summary>
    public void ChangeCustomGameOver(Animator animation) => Stage?.animCustomGameOver = animation;

    private static HealthBar? Bar => Play?.healthBar.Alive();

    private static int StageFloor => Stage?.minHPRemainWhenEnemyDamage ?? NoFloor;

    private static float DamageRatio => Play?.playerDamageReceivedRatio ?? 1;

    /// <summary>False in modes with health rules of their own.</summary>
    private static bool IsAllowed => !PlaySetup.Current.PlayedRules.HasOwnHealth;

    private static void ChangeHealth(float change, int floor)
    {
        float own = IsSwapped ? -change : change;
        Heal(own < 0 ? own * DamageRatio : own, floor);
    }

    private static void ChangeHealthByShare(float share, int floor)
    {
        if (Bar is { } bar)
            Heal(bar.currentHealth * share * (IsSwapped ? -1 : 1), floor);
    }

    private static void Heal(float amount, int floor)
    {
        if (IsAllowed)
            Play?.DecreaseHP(-amount, floor);
    }
}
