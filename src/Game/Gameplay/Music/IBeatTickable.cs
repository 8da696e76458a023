namespace LanternBeat.Gameplay;

/// <summary>A component that is notified of every beat.</summary>
public interface IBeatTickable
{
    void Tick(int bpm);
}
