/*
 * SetSong keeps the song and draws it at once; when its Stars change later, UpdateInfo has to run
 * again.
 */
using Engine;

namespace Plinkrow;

/// <summary>Shows a song and the stars won in it.</summary>
public sealed class SongHolder : Component
{
    public Text songName;
    public List<Image> stars = [];
    public Colour activeStars = new(1, 0.8f, 0.35f);
    public Colour inactiveStars = new(0.3f, 0.25f, 0.5f);

    public SongPlinkrow song { get; private set; }

    public void SetSong(SongPlinkrow shown)
    {
        song = shown;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        songName.content = song.name;
        // With Stars at 2 and three images, indices 0 and 1 light up and 2 stays dim.
        for (int i = 0; i < stars.Count; i++)
            stars[i].tint = i < song.Stars ? activeStars : inactiveStars;
    }
}
