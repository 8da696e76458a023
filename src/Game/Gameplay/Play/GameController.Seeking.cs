using Engine;
using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

// Jumps to another place in the song.
public partial class GameController
{
    public static void DebugSkipTimeStatic(int seconds) => THIS?.DebugSkipTime(seconds);

    /// <summary>Jumps forward.</summary>
    public virtual void SkipTime(float seconds)
    {
        float time = Math.Max(0, musicController.GetCurrentTimePlay() + seconds);
        musicController.SetTimePlayMusic(time);
        ReleaseNotes();
        musicController.SkipNoteToTime(time);
        FollowSong();
        MoveNotesContainer();
        CatchUpWithEvents(time);
    }

    /// <summary>Jumps anywhere, also back.</summary>
    public void SeekToTime(float songTime)
    {
        musicController.SetTimePlayMusic(songTime);
        ReleaseNotes();
        ForgetNotes();
        (passedNoteCount, passedOwnNoteCount, notesInScreenCount) = (0, 0, 0);
        musicController.DebugSeekNoteToTime(songTime);
        musicController.RestartBeats();
        FollowSong();
        MoveNotesContainer();
        CatchUpWithEvents(songTime);
    }

    public void DebugSkipTime(float seconds)
    {
        SkipTime(seconds);
        stageVideos.Hide();
    }

    /// <summary>To whatever happens next, be it in the chart or on the stage.</summary>
    public void DebugSkipToNextEvent()
    {
        if (mapData?.Object.Find<DataEventHandler>() is not { } events || events.GetNextEvent() is not { } next)
            return;
        float now = musicController.HeardTime;
        float limit = FindTriggers().Find(trigger => trigger.timeTrigger > now)?.timeTrigger ?? musicController.GetTotalTimePlay();
        DebugSkipTime(Math.Min(limit, next.startTime) - now - (events.testGameConfig?.timeOffsetEventSkip ?? 0));
    }

    private void ReleaseNotes()
    {
        heldNotes.Clear();
        foreach (var pool in notePools)
            pool.ReleaseAll();
    }

    /// <summary>All of the scene in the order of the song.</summary>
    private static List<TimeMusicTrigger> FindTriggers()
    {
        List<TimeMusicTrigger> triggers = [];
        Scenes.Root.GetAllBelow(triggers);
        triggers.Sort(static (a, b) => a.timeTrigger.CompareTo(b.timeTrigger));
        return triggers;
    }

    /// <summary>Whatever would have happened until then happens now, once, in the order of the song.</summary>
    private static void CatchUpWithEvents(float time)
    {
        float heard = time - MusicPlayer.Lead;
        foreach (var trigger in FindTriggers())
        {
            DataEventHandler.ins?.TriggerEvent(Math.Min(trigger.timeTrigger, heard));
            trigger.DebugCheckAndTrigger(heard);
        }

        DataEventHandler.ins?.TriggerEvent(heard);
    }
}
