using Engine;
using LanternBeat.Core;
using LanternBeat.Progression;

namespace LanternBeat.Modes;

/// <summary>The scene after a duel.</summary>
public sealed class TwoDornelGameResultController : GameResultSceneController
{
    public TwoDornelGameResult twoDornelGameResult;

    /// <summary>Goals have seen the play already.</summary>
    public override void ShowResult()
    {
        AudioManager2.Instance.PlayFanfare(Resources.Load<Sound>("Music/result-normal"));
        if (Played.twoDornelGamePlay is { } balance)
            twoDornelGameResult.Show(balance);
        else
            ChangeScene(SCENE_HOME);   // nobody has played
    }
}
