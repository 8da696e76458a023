using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>A new game beside a server that keeps what players send.</summary>
public abstract class OnlineWorld : ContentWorld
{
    protected OnlineWorld() : base(keepsPlayers: true) => GameConfig.CONTENT_HOST = Server.Address;

    /// <summary>Makes the server answer badly from now on: slow, cut, damaged or empty. With any other word it refuses all requests.</summary>
    protected void MakeTrouble(string kind) => GameConfig.CONTENT_HOST = $"{Server.Address}/{kind}";

    /// <summary>Sends something and waits for the answer; null if it failed.</summary>
    protected T? Ask<T>(Action<Action<T>, Action> request) where T : class
    {
        T? answer = null;
        bool isDone = false;
        request(a => (answer, isDone) = (a, true), () => isDone = true);
        Scene.WaitFor(() => isDone);
        return answer;
    }

    /// <summary>The player goes on with another computer, on which nothing was played yet.</summary>
    protected static void ChangeComputer()
    {
        Preferences.Close();
        Application.ForgetData();
    }
}
