/*
 * Loads the best score from the preferences on creation; a later change to the field is kept only
 * once SaveData writes it back.
 */
using Engine;
using LanternBeat.Core;

namespace Plinkrow;

/// <summary>Keeps the best score of the small menu.</summary>
public sealed class SavingHandler : Singleton<SavingHandler>
{
    private const string Key = "bestScore";

    public int bestScore;

    public void LoadData() => bestScore = Preferences.GetInt(Key, 0);

    public void SaveData() => Preferences.SetInt(Key, bestScore);

    protected override void OnCreate()
    {
        base.OnCreate();
        LoadData();
    }
}
