using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>A week of an event: its songs, the difficulty, and whether it is finished.</summary>
public sealed class WeekEventRegularItemUI : Component
{
    private static readonly Colour Current = new(1, 162f / 255, 14f / 255), Past = new(0.5f, 0.5f, 0.5f);

    public Text txtName;

    /// <summary>One of these is shown.</summary>
    public SceneObject iconEasy, iconNormal, iconHard, iconHell;

    /// <summary>Its colour shows whether the week is finished, current or still to come.</summary>
    public Image bg;
    public SceneObject gFinished;

    /// <summary>Leads to the next row.</summary>
    public SceneObject gNext;
    public List<Text> listTxtTrackName = [];

    /// <param name="index">Index of the week in the event.</param>
    /// <param name="count">Number of weeks in the event.</param>
    public void SetData(int index, int count, EventWeekData week)
    {
        int current = LevelController.ins.currentWeek;
        txtName.Set(TextTranslator.Translate(week.weekName).ToUpperInvariant());
        SceneObject[] difficulties = [iconEasy, iconNormal, iconHard, iconHell];
        for (int i = 0; i < difficulties.Length; i++)
            difficulties[i].SetActive(i == (int)week.gameDifficultMode);
        bool isFinished = index < current || PlayerProgressStore.IsEventRewardReceived(PlaySetup.Current.EventId, week.weekId);   // weeks stay finished if the event is started again
        bg.tint = index == current ? Current : isFinished ? Past : Colour.White;
        gFinished.SetActive(isFinished);
        gNext.SetActive(index < count - 1 || week.rewards.Count > 0);
        var songs = LevelController.ins.GetWeekSong(week.weekId);
        for (int i = 0; i < listTxtTrackName.Count; i++)
        {
            listTxtTrackName[i].Object.Parent!.SetActive(i < songs.Count);
            listTxtTrackName[i].Set(i < songs.Count ? songs[i].songName : "");
        }
    }
}
