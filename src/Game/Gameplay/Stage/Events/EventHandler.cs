using Engine;
using LanternBeat.Gameplay;

namespace Qel;

/// <summary>Finds the stage's listener for a note or a chart event, and runs its reaction.</summary>
public sealed class EventHandler : Component
{
    public const int ID_FOR_ALL_NOTE = -2;

    private static EventHandler? current;

    /// <summary>Searched in this order. Only the first listener that matches reacts.</summary>
    public List<NoteEventItem> noteEvents = [];

    /// <summary>Handler of the current play; null if there is none.</summary>
    public static EventHandler? ins { get => current.Alive(); set => current = value; }

    public void AppendNoteEventListener(List<NoteEventItem> listeners) => noteEvents.AddRange(listeners);

    /// <summary>Called when the stage of these listeners is removed.</summary>
    public void RemoveNoteEventListener(List<NoteEventItem> listeners) => noteEvents.RemoveAll(listeners.Contains);

    public NoteEventItem? GetEvent(NoteEventKind kind, in EventRequest request)
    {
        if (kind is < NoteEventKind.GENERATE_NOTE or > NoteEventKind.MISS_NOTE)
            return null;
        for (int i = 0; i < noteEvents.Count; i++)
            if (Matches(noteEvents[i], kind, request))
                return noteEvents[i];
        return null;
    }

    /// <summary>Runs the reaction of the first listener that matches, now or after its delay.</summary>
    /// <returns>True if the caller must not do what it was about to do.</returns>
    public bool HandleEvent(NoteEventKind kind, in EventRequest request)
    {
        if (GetEvent(kind, request) is not { } listener)
            return false;

        if (listener.delayTime > 0)
            ReactLater(kind, listener);
        else
            React(kind, listener);
        return kind != NoteEventKind.GENERATE_NOTE || listener.ignoreGenerateNote;
    }

    // A method of its own, because the closure of the lambda would be allocated for every note in the method above, even without a delay.
    private void ReactLater(NoteEventKind kind, NoteEventItem listener) =>
        this.After(listener.delayTime, handler => handler.React(kind, listener));

    /// <summary>Lets the game controller run the action of a listener.</summary>
    public void HandleEvent(NoteEventItem listener)
    {
        if (GameController.THIS is { } play)
            ChartActions.HandleEvent(play, listener);
    }

    protected override void OnCreate() => ins = this;

    private static bool Matches(NoteEventItem listener, NoteEventKind kind, in EventRequest request) =>
        listener.eventType == kind
        && (listener.noteID == ID_FOR_ALL_NOTE || listener.noteID == request.NoteId)
        && listener.noteTag == request.NoteTag
        && listener.mustHitSection == request.MustHitSection;

    private void React(NoteEventKind kind, NoteEventItem listener)
    {
        if (kind == NoteEventKind.DATA_MUSIC_TRIGGER)
            HandleEvent(listener);
        else
            listener.onTrigger.Invoke();
    }
}
