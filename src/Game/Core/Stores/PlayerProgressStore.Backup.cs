using LanternBeat.Menus;

namespace LanternBeat.Core;

public static partial class PlayerProgressStore
{
    /// <summary>
    /// The progress in every mode, song and week, and the coins; empty records stand for what hasn't been reached.
    /// There are tens of thousands: take them over several frames.
    /// </summary>
    public static IEnumerable<BackupData> GetBackupData() => GetProgressKeys().Select(key => BackupData.FromPreference(key, TypeCode.Int32));

    private static IEnumerable<string> GetProgressKeys()
    {
        foreach (var mode in Enum.GetValues<GameMode>())
        {
            var catalogue = LevelController.ins;
            string eventId = catalogue?.eventId ?? "";
            var songs = catalogue?.listSong ?? [];

            List<string> scoreIds = [$"{eventId}mode-story"];
            foreach (var song in songs)
            {
                yield return UnlockKeys.Once(mode, song.id);
                scoreIds.Add(song.id);
                if (eventId.Length > 0)
                    scoreIds.Add(eventId + song.id);
            }

            foreach (string weekId in songs.Select(song => song.weekId).Distinct())
            {
                yield return WeekUnlockKeys.Once(mode, weekId);
                yield return WeekCompleteKeys.Once(mode, weekId);
                scoreIds.Add($"{eventId}week-{weekId}");
            }

            foreach (string id in scoreIds)
            {
                yield return OldScoreKeys.Once(mode, id);
                yield return ScoreKeys.Once(mode, id);
            }
        }

        yield return CoinKey;
    }
}
