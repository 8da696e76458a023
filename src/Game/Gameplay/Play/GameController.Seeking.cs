using Engine;

namespace LanternBeat.Gameplay;

// Jumps to another place in the song.
public partial class GameController
{
    /// <summary>Jumps forward by a number of seconds.</summary>
    public virtual void SkipTime(float seconds)
    {
        float time = Math.Max(0, musicController.GetCurrentTimePlay() + seconds);
        musicController.SetTimePlayMusic(time);
        ClearField();
        musicController.SkipNoteToTime(time);
        FollowSong();
        MoveNotesContainer();
        if (isLevelLoaded)
            CatchUpWithEvents(time);
    }

    /// <summary>Jumps to any song position, forward or back.</summary>
    public void SeekToTime(float songTime)
    {
        musicController.SetTimePlayMusic(songTime);
        ClearField();
        ForgetNotes();
        (passedNoteCount, passedOwnNoteCount) = (0, 0);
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

    /// <summary>Jumps to the next event of the chart or the stage.</summary>
    public void DebugSkipToNextEvent()
    {
        if (mapData?.Object.Find<DataEventHandler>() is not { } events || events.GetNextEvent() is not { } next)
            return;
        float now = musicController.HeardTime;
        float limit = FindTriggers().Find(trigger => trigger.timeTrigger > now)?.timeTrigger ?? musicController.GetTotalTimePlay();
        DebugSkipTime(Math.Min(limit, DataEventHandler.GetTime(next)) - now - (events.testGameConfig?.timeOffsetEventSkip ?? 0));
    }

    private void ClearField()
    {
        fingers.heldNotes.Clear();
        fieldNotes.ReleaseAll();
    }

    /// <summary>Returns all triggers of the scene, sorted by time.</summary>
    private static List<TimeMusicTrigger> FindTriggers()
    {
        List<TimeMusicTrigger> triggers = [];
        Scenes.Root.GetAllBelow(triggers);
        triggers.Sort(static (a, b) => a.timeTrigger.CompareTo(b.timeTrigger));
        return triggers;
    }

    /// <summary>Fires all events that are due up to a song position, once and sorted by time.</summary>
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
