namespace Engine;

/// <summary>
/// Tweens and calls on one timeline. Each tween begins from the value that it finds when its turn first comes.
/// If the sequence repeats, it begins from that same value again.
/// </summary>
public sealed class Sequence
{
    private const float BeforeAll = -1;

    private readonly List<Part> parts = [];   // sorted by start
    private float lastStart;
    private float reached = BeforeAll;
    private bool rewinds;

    internal float Length { get; private set; }

    /// <summary>Adds a tween after everything added so far.</summary>
    public Sequence Append(Tween tween) => Insert(Length, tween);

    /// <summary>Adds a tween that starts together with what was added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <param name="at">Seconds from the start of the sequence.</param>
    /// <param name="tween">Must be started inside the function that builds the sequence.</param>
    public Sequence Insert(float at, Tween tween)
    {
        if (tween.State is not { } state)
            return this;
        if (state.Repeats < 0)
            throw new ArgumentException("What runs for ever has no place in a sequence.", nameof(tween));
        float start = at - Math.Min(0, state.Age);   // plus the tween's own delay
        Add(at, new(start, start + state.Seconds * (state.Repeats + 1), state, null));
        return this;
    }

    /// <summary>Adds a pause.</summary>
    public Sequence Wait(float seconds)
    {
        (lastStart, Length) = (Length, Length + seconds);
        return this;
    }

    /// <summary>Adds a call after everything added so far.</summary>
    public Sequence Call(Action call) => Call(Length, call);

    public Sequence Call(float at, Action call)
    {
        Add(at, new(at, at, null, call));
        return this;
    }

    /// <summary>Moves all parts to this time. Calls on the way are made, also when running backwards.</summary>
    internal void MoveTo(float time, TweenState whole)
    {
        if (rewinds)
            Restart();
        float from = reached;
        reached = time;
        bool isForward = time >= from;
        for (int i = 0; i < parts.Count && !whole.HasEnded; i++)
        {
            var part = parts[isForward ? i : parts.Count - 1 - i];
            if (isForward ? time < part.Start || from >= part.End : time > part.End || from <= part.Start && part.Tween is not null)
                continue;
            if (part.Tween is { } tween)
                Show(tween, part, time, isFirst: from < part.Start);
            else if (isForward || from > part.Start)
                part.Call!();
        }
    }

    /// <summary>Makes the next step begin a new loop.</summary>
    internal void Rewind() => rewinds = true;

    /// <summary>Ends the tweens in here whose value a newer tween has taken over.</summary>
    internal void End(IDestroyable target, object value, TweenState? newer)
    {
        if (newer is not null && Holds(newer))
            return;   // of two tweens in the same sequence, the later simply wins
        foreach (var part in parts)
        {
            if (part.Tween is not { HasEnded: false, HasBegun: true } tween)
                continue;
            tween.Sequence?.End(target, value, newer);
            if (part.End > reached && tween.Target == target && Tweens.Replaces(value, tween.Value))
                tween.End();
        }
    }

    internal bool Any(Func<TweenState, object, bool> isMeant, object what) =>
        parts.Exists(p => p.Tween is { HasEnded: false } tween && isMeant(tween, what));

    internal void Restore()
    {
        foreach (var part in parts)
            if (part.Tween is { HasEnded: false, HasBegun: true, Target.IsDestroyed: false } tween)
                tween.Restore?.Invoke(tween);
    }

    internal void Free(TweenRunner runner)
    {
        foreach (var part in parts)
        {
            if (part.Tween is not { } tween)
                continue;
            tween.Restore = null;
            tween.End();
            runner.Free(tween);
        }
    }

    private bool Holds(TweenState tween)
    {
        foreach (var part in parts)
            if (part.Tween == tween || part.Tween?.Sequence?.Holds(tween) == true)
                return true;
        return false;
    }

    private static void Show(TweenState tween, Part part, float time, bool isFirst)
    {
        if (tween.HasEnded || tween.Target.IsDestroyed)
            return;
        if (isFirst)
            Scenes.Runner.Tweens.EndOthers(tween.Target, tween.Value, newer: tween);
        if (!tween.HasBegun)
        {
            tween.HasBegun = true;
            tween.Start?.Invoke(tween);
        }

        float loops = tween.Seconds > 0 ? Math.Clamp((time - part.Start) / tween.Seconds, 0, tween.Repeats + 1) : 1;
        int loop = Math.Min((int)loops, tween.Repeats);
        float t = loops - loop;
        tween.Apply?.Invoke(tween, tween.Ease.At(tween.BackAndForth && loop % 2 != 0 ? 1 - t : t));
        if (time < part.End || tween.HasEnded)
            return;
        tween.Restore?.Invoke(tween);
        tween.Finish?.Invoke(tween);
    }

    /// <summary>Restores all start values, the last change first.</summary>
    private void Restart()
    {
        (rewinds, reached) = (false, BeforeAll);
        for (int i = parts.Count - 1; i >= 0; i--)
        {
            if (parts[i].Tween is not { HasBegun: true, HasEnded: false, Target.IsDestroyed: false } tween)
                continue;
            tween.Sequence?.Restart();
            if (tween.Sequence is null)
                tween.Apply?.Invoke(tween, 0);
        }
    }

    private void Add(float at, Part part)
    {
        int index = parts.Count;
        while (index > 0 && parts[index - 1].Start > part.Start)
            index--;
        parts.Insert(index, part);
        lastStart = at;
        Length = Math.Max(Length, part.End);
    }

    private readonly record struct Part(float Start, float End, TweenState? Tween, Action? Call);
}
