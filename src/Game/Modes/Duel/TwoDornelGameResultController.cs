using Engine;
using LanternBeat.Core;
using LanternBeat.Progression;

namespace LanternBeat.Modes;

/// <summary>Controller of the result scene after a duel.</summary>
public sealed class TwoDornelGameResultController : GameResultSceneController
{
    public TwoDornelGameResult twoDornelGameResult;

    /// <summary>Shows the result. The goals were updated at the end of the play already.</summary>
    public override void ShowResult()
    {
        AudioManager2.Instance.PlayFanfare(Resources.Load<Sound>("Music/result-normal"));
        if (Played.twoDornelGamePlay is { } balance)
            twoDornelGameResult.Show(balance);
        else
            ChangeScene(SCENE_HOME);   // the scene was opened without a duel
    }
}
