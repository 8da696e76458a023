using System.Reflection;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>
/// Passes activities on to goals and challenges, once a frame. Those that
/// nobody handles wait until somebody does, also in later scenes.
/// </summary>
public sealed class GameActivityCenter : Singleton<GameActivityCenter>
{
    private readonly List<Registration> handlers = [];
    private readonly List<IGameActivity> activities = [];
    private readonly List<IGameActivity> pass = [];
    private readonly List<IGameActivityHandler> takers = [];

    public void Register(IGameActivityHandler handler)
    {
        if (!handlers.Exists(known => known.Handler.Id == handler.Id))
            handlers.Add(new(handler, handler.GetType().GetCustomAttribute<HandlesActivityAttribute>(inherit: false)));
    }

    public void Unregister(IGameActivityHandler handler) => handlers.RemoveAll(known => known.Handler.Id == handler.Id);

    /// <summary>Queues an activity; handlers see it in the next frame.</summary>
    public void PushActivity(IGameActivity activity)
    {
        if (!activities.Exists(waiting => waiting.Id == activity.Id))
            activities.Add(activity);
    }

    /// <summary>
    /// Drops waiting activities of challenges. Must be called when a challenge begins, or those of the last one would end it at once.
    /// </summary>
    public void ForgetChallenges() => activities.RemoveAll(static activity => activity is ChallengeActivity or ChallengeFinishedActivity);

    protected override void OnUpdate()
    {
        if (activities.Count == 0 || handlers.Count == 0)
            return;

        // Activities that handlers add during this pass are handled in the next frame.
        pass.Clear();
        pass.AddRange(activities);
        foreach (var activity in pass)
        {
            FindTakers(activity.GetType());
            foreach (var taker in takers)
                Hand(activity, taker);
            if (takers.Count > 0 || activity.DropWhenUnhandled)
                activities.Remove(activity);
        }

        pass.Clear();
    }

    private void FindTakers(Type activity)
    {
        takers.Clear();
        foreach (var (handler, kinds) in handlers)
            if (kinds?.CanHandle(activity) == true)
                takers.Add(handler);
    }

    private static void Hand(IGameActivity activity, IGameActivityHandler taker)
    {
        try
        {
            taker.Handle(activity);
        }
        catch (Exception wrong)
        {
            Log.Error($"{taker.GetType().Name} failed on a {activity.GetType().Name}: {wrong}");
        }
    }

    private readonly record struct Registration(IGameActivityHandler Handler, HandlesActivityAttribute? Kinds);
}
