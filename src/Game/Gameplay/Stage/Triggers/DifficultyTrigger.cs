using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Fires once at the start of a play, on some difficulties.</summary>
[ForStages]
public sealed class DifficultyTrigger : LogicTrigger
{
    public List<GameDifficultMode> difficultyLevels = [];

    protected override void OnStart()
    {
        if (difficultyLevels.Contains(PlaySetup.Current.Difficulty))
            Trigger();
    }
}
