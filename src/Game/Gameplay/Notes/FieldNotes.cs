using System.Collections;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>All notes on the field: taps, then special notes, then holds. A loop over them goes on if its current note is released.</summary>
public sealed class FieldNotes : IEnumerable<BoxBase>
{
    private readonly GameController play;
    private readonly List<NotePool> pools;

    public FieldNotes(GameController play, SceneObject tap, SceneObject hold) =>
        (this.play, pools) = (play, [new(play, tap), new(play, hold)]);

    public NotePool Taps => pools[0];
    public NotePool Holds => pools[^1];

    /// <summary>Returns the pool for a template.</summary>
    public NotePool PoolOf(SceneObject look)
    {
        for (int i = 0; i < pools.Count; i++)
            if (pools[i].Template == look)
                return pools[i];
        var pool = new NotePool(play, look);
        pools.Insert(pools.Count - 1, pool);
        return pool;
    }

    public void ReleaseAll() => pools.ForEach(static pool => pool.ReleaseAll());

    public void DestroyAll() => pools.ForEach(static pool => pool.DestroyAll());

    public Enumerator GetEnumerator() => new(pools);

    IEnumerator<BoxBase> IEnumerable<BoxBase>.GetEnumerator() => pools.SelectMany(static pool => pool.Notes).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => pools.SelectMany(static pool => pool.Notes).GetEnumerator();

    /// <summary>A struct, so that loops in every frame allocate nothing.</summary>
    public struct Enumerator(List<NotePool> pools)
    {
        private int pool, place;

        public BoxBase Current { get; private set; }

        public bool MoveNext()
        {
            if (pool < pools.Count && place < pools[pool].Notes.Count && pools[pool].Notes[place] == Current)
                place++;
            for (; pool < pools.Count; (pool, place) = (pool + 1, 0))
            {
                if (place >= pools[pool].Notes.Count)
                    continue;
                Current = pools[pool].Notes[place];
                return true;
            }

            return false;
        }
    }
}
