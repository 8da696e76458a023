using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>
/// Sparkler Range: targets rise to a rope, along which the player moves the sight of a sparkler. While a finger is down, targets that
/// reach the rope at the sight are lit.
/// </summary>
public partial class ShottingGameController : GameController
{
    private const float BeyondLanes = 0.66f;   // units that the sight can go past the outer lanes
    private const float GradeBeside = 2.3f;    // units from the middle, on the side without the sight
    private const float GradeAbove = 0.77f;    // units above the rope, so that the combo doesn't touch it
    private const float TimingBelow = -0.32f;  // the timing has no room above the rope
    private const float GradeSize = 0.72f;
    private const int AboveRope = 20;
    private const float MissDamage = 2;

    private TextScoreBonusEffect? lastGrade;

    /// <summary>Parent of the sparkler.</summary>
    public SceneObject gunContainerTrans;

    public GunController gun { get; private set; }

    public override float CalculateTapAreaPositionY() => GameConfig.SHOTTING_GAME_LINE_POS_Y;

    /// <summary>Last step of loading. Leaves one target at a time, as there is only one sparkler, and creates the sparkler.</summary>
    public override void NoOpHook()
    {
        base.NoOpHook();
        OneHand.Choose(musicController.levelData.boxes);
        if (gun is not null)
            return;
        gun = GunsConfig.Current.Chosen.Object.Clone(gunContainerTrans).Need<GunController>();
        gun.SetGunPosXConfig(side.lanes[0].LocalPosition.X - BeyondLanes, side.lanes[^1].LocalPosition.X + BeyondLanes);
        gun.Hang(tTapArea);
    }

    /// <summary>Only misses cost health here. They cost enough that a player who never moves the sight must lose; easy songs forgive more.</summary>
    public override void ApplyDifficulty(GameDifficultMode difficulty)
    {
        base.ApplyDifficulty(difficulty);
        if (difficulty != GameDifficultMode.easy)
            damageReceivedWhenMissNote = Math.Max(MissDamage, damageReceivedWhenMissNote);
    }

    public override int GetDefaultCoinBonus(GameDifficultMode difficulty) => difficulty switch
    {
        GameDifficultMode.easy => GameConfig.NUM_COIN_BONUS_EACH_SONG_SHOOTING_GAME_EASY,
        GameDifficultMode.hard => GameConfig.NUM_COIN_BONUS_EACH_SONG_SHOOTING_GAME_HARD,
        GameDifficultMode.hell => GameConfig.NUM_COIN_BONUS_EACH_SONG_SHOOTING_GAME_HELL,
        _ => GameConfig.NUM_COIN_BONUS_EACH_SONG_SHOOTING_GAME,
    };

    /// <summary>Shows a grade on the side where the sight isn't.</summary>
    public override TextScoreBonusEffect? SpawnTextScoreEffect(TextScoreBonusEffect? look)
    {
        var text = base.SpawnTextScoreEffect(look);
        if (text is null)
            return null;
        var place = side.LinePosition + new Vector3(gun.X > 0 ? -GradeBeside : GradeBeside, GradeAbove, 0);
        if (lastGrade.Alive() is { } last && last.Object.Position != place)
            last.Leave();
        (text.Object.Position, text.Object.LocalScale, text.Object.Order) = (place, new(GradeSize), AboveRope);
        text.mainText?.Object.LocalPosition.Y = (TimingBelow - GradeAbove) / GradeSize;
        return lastGrade = text;
    }
}
