using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

// Continues a play after a game over, from a little earlier in the song.
public partial class GameController
{
    /// <param name="half">Whether only half of the health is restored.</param>
    public virtual void Revival(bool half)
    {
        if (gameState != GameState.GAME_OVER)
            return;
        LevelController.ins.numRevival++;
        healthBar.SetPlayerHealth(healthBar.MAX_HEALTH * (half ? 0.5f : 1));
        PlayerHealth2.ins?.RecoverFull();
        GoBack(static c => c.ResumeAfterRevival());
    }

    /// <summary>Continues the song, unless the play was left meanwhile.</summary>
    public void ResumeAfterRevival()
    {
        if (!isPreparing())
            return;
        canTouchedNote = true;
        RewindNotes();
        undyingUntil = musicController.GetCurrentTimePlay() + timeMoving + GameConfig.TIME_UNDYING_AFTER_REVIVAL;
        startGame(Restart);
    }

    public void ResumeAfterReward() => ResumeAfterRevival();

    /// <summary>Continues after an ad that was watched in a pause, with a lucky item as its reward.</summary>
    public virtual void ResumeGameAndGetReward()
    {
        LuckyItemManager.ins?.GenerateLuckyItem(LuckyItemType.LuckyStarItemBoost);
        GoBack(static c => c.ResumeAfterReward());
    }

    private void GoBack(Action<GameController> then)
    {
        gameState = GameState.PREPARING;
        this.After(SettleSeconds, then);
        float seconds = GameConfig.TIME_MUSIC_ROLLBACK_AFTER_REVIVAL;
        musicController.SetTimePlayMusic(musicController.GetCurrentTimePlay() - seconds);
        stageVideos.Rewind(seconds);
    }
}
