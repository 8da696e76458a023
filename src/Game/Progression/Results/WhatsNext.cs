/*
 * Shows the nearest goal and, where the config and the rules of the mode allow it, clones one song
 * tile for each recommendation.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>Suggestions below a result: the nearest goal, a banner about the week, and songs that the player may like.</summary>
public sealed class WhatsNext : Component
{
    private const int MaxSongs = 10;

    public NearGoal nearGoal;
    public RecommendedSong songPrefab;
    public SceneObject container;

    private bool isBuilt;

    public void Show(Song played)
    {
        // A second call would clone the tiles into the container again.
        if (isBuilt)
            return;
        isBuilt = true;
        nearGoal.Show();
        if (GameConfig.ENABLE_RECOMMEND_SONG_IN_RESULT < 1 || !PlaySetup.Current.Rules.RecommendsSongs)
            return;
        // Filtered before Take, so that a dropped tutorial doesn't use up one of the ten places.
        var songs = LevelController.ins.GetListSongRecommend(played).Where(static song => PlaySetup.Current.Rules.HasLesson || song.id != Song.TutorialId);
        foreach (var song in songs.Take(MaxSongs))
            songPrefab.Object.Clone(container).Need<RecommendedSong>().Show(new(song, PlaySetup.Current.Mode));
    }
}
