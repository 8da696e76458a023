using Engine;
using LanternBeat.Content;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>Below a result: the goal that is nearest, and songs that might be liked.</summary>
public sealed class WhatsNext : Component
{
    private const int MostSongs = 10;

    public NearGoal nearGoal;
    public RecommendedSong songPrefab;
    public SceneObject container;

    private bool isBuilt;

    public void Show(Song played)
    {
        if (isBuilt)
            return;
        isBuilt = true;
        nearGoal.Show();
        foreach (var song in LevelController.ins.GetListSongRecommend(played).Take(MostSongs))
            songPrefab.Object.Clone(container).Need<RecommendedSong>().Show(new(song, LevelController.ins.gameMode));
    }
}
