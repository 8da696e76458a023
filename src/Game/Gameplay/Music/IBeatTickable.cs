namespace LanternBeat.Gameplay;

/// <summary>Is told every beat.</summary>
public interface IBeatTickable
{
    void Tick(int bpm);
}
