using Engine;

namespace LanternBeat.Gameplay;

// Plays other songs on this stage. Scenery, light and places belong to the stage. Music, notes, events, rules and story belong to the song.
public sealed partial class MapData
{
    /// <summary>Returns the music of the stage, which can be the sound of its video. Null if the song has files of its own.</summary>
    public Sound? OpenMusic() =>
        !isVideoSiteVideoOnly && videoPlayer?.Object.Get<VideoSiteVideoPlayer>() is { } film ? film.OpenSound() : musicInst;

    /// <summary>Takes over everything that belongs to another song.</summary>
    /// <param name="from">The song's own stage, which may be a template.</param>
    public void TakeSong(MapData from)
    {
        (musicInst, musicVoice, noteDatas, noteMappingData, bpm) = (from.OpenMusic(), from.musicVoice, from.noteDatas, from.noteMappingData, from.bpm);
        (voiceData, voiceBpmDeltaBefore, voiceBpmDeltaAfter, voiceBpmMaxTime) = (from.voiceData, from.voiceBpmDeltaBefore, from.voiceBpmDeltaAfter, from.voiceBpmMaxTime);
        (mapDataConfig, mapDataConfigV2, maxHealth, hpReduceWhenPressWrong) = (from.mapDataConfig, from.mapDataConfigV2, from.maxHealth, from.hpReduceWhenPressWrong);
        (enemyDamage, minHPRemainWhenEnemyDamage, isShowOpNote, isUseGfSection) = (from.enemyDamage, from.minHPRemainWhenEnemyDamage, from.isShowOpNote, from.isUseGfSection);
        isVideoSiteVideoOnly = true;

        ForgetEvents();
        if (from.Object.Find<DataEventHandler>() is { } events && events.Object != from.Object)
            events.Object.Clone(Object);
    }

    /// <summary>Takes over the generated chart of the player's own music.</summary>
    public void TakeSong(TextAsset chart)
    {
        (musicInst, musicVoice, voiceData, noteDatas, noteMappingData) = (null, null, null, [chart], null);
        ForgetEvents();
    }

    private void ForgetEvents()
    {
        if (Object.Find<DataEventHandler>() is { } events && events.Object != Object)
            events.Object.DestroyNow();
    }

    /// <summary>Replaces the story and the tutorial of this stage by those of the song's own stage.</summary>
    public void TakeStory(MapData from)
    {
        (backgroundMusicStart, backgroundMusicEnd) = (from.backgroundMusicStart, from.backgroundMusicEnd);
        TakeStory(from.listStartAnimation, listStartAnimation);
        TakeStory(from.listEndAnimation, listEndAnimation);
        TakeStory(from.listLoseAnimation, listLoseAnimation);
        if (Object.Get<TutorialController>() is { } lesson)
            Object.Remove(lesson);
        if (from.Object.Get<TutorialController>() is not null)
            Object.Add<TutorialController>();
    }

    private void TakeStory(List<SceneObject> from, List<SceneObject> into)
    {
        into.RemoveAll(IsStory);
        foreach (var told in from.Where(IsStory))
        {
            told.SetParent(Object);
            into.Add(told);
        }
    }

    private static bool IsStory(SceneObject animation) => animation.Get<InGameAnimationControl>() is { isStoryOnly: true } || animation.Find<Dialog>() is not null;
}
