using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Turns a play into the tutorial: the song waits for every note of the player, and stops to explain what is new.</summary>
[ForStages]
public sealed class TutorialController : Component
{
    private const string Folder = "Gameplay/Play/tutorial-";
    private const int Above = 200;   // drawing order over all other notes
    private const float CatchSeconds = 0.12f;

    private readonly List<SceneObject> hints = [], pointers = [];   // pointers are hints, too
    private GameController play;

    // Each tip is shown once.
    private bool opponentTipShown, longNoteTipShown, wrongTapTipShown;

    public void OnTouchBox(BoxBase? note)
    {
        if (note is { isOpponent: true })
            return;
        GameConfig.IS_SHOW_OP_NOTE_IN_TUTORIAL = 1;
        if (play.gameState == GameState.PAUSE_TUTORIAL && play.canTouchedNote)
            GoOn();
    }

    public void OnMissOrWrongTap(BoxBase? note)
    {
        if (wrongTapTipShown || !play.isPlaying() || !play.canTouchedNote)
            return;
        wrongTapTipShown = true;
        Point("warning", (play.defaulBoxPos[0].Position.X + play.defaulBoxPos[^1].Position.X) / 2);
        Explain("wrong-tap");
    }

    protected override void OnStart()
    {
        play = GameStatic.ins!.gameController;
        play.onTouchBox += OnTouchBox;
        play.onMissOrWrongTapBox += OnMissOrWrongTap;
        GameConfig.IS_SHOW_OP_NOTE_IN_TUTORIAL = 0;   // until the player has hit a note
    }

    protected override void OnUpdate()
    {
        if (!play.isGameStarted)
            play.tTapArea.SetActive(true);   // the conversation before the song is about the drums
        foreach (var pointer in pointers)
            pointer.Position = pointer.Position with { Y = play.tTapArea.Position.Y };   // players can move the line during a pause
        if (!play.isPlaying())
            return;
        var taps = play.fieldNotes.Taps.Notes;
        for (int i = 0; i < taps.Count; i++)
        {
            if (IsWaitedFor(taps[i]))
                Ask(taps[i]);
            else if (!opponentTipShown && play.isPlaying() && GameConfig.IS_SHOW_OP_NOTE_IN_TUTORIAL >= 1 && taps[i] is { isOpponent: true, isShowNote: true } note && play.IsBoxTouchLine(note))
                ExplainOpponent(note);
        }

        var holds = play.fieldNotes.Holds.Notes;
        for (int i = 0; i < holds.Count; i++)
        {
            if (!longNoteTipShown && play.isPlaying() && holds[i] is { isOpponent: false, isTouched: false } note && play.IsBoxTouchLine(note))
                ExplainHold(note);
            else if (IsWaitedFor(holds[i]))
                Ask(holds[i]);
        }
    }

    protected override void OnDestroy()
    {
        if (play is null)
            return;   // the stage was removed before its first frame
        play.onTouchBox -= OnTouchBox;
        play.onMissOrWrongTapBox -= OnMissOrWrongTap;
    }

    private bool IsWaitedFor(BoxBase note) =>
        !note.isOpponent && !note.isTouched && play.IsBoxOverLine(note, GameConfig.OFFSET_BOX_TOUCHED * 0.5f);

    private void Ask(BoxBase note)
    {
        if (play.isPlaying())
        {
            play.PauseTutorial();
            Catch(note);
        }

        PointTo(note);
    }

    /// <summary>Rewinds the song until the note lies on its drum, so that a tap is in time and the music continues from there.</summary>
    private void Catch(BoxBase note)
    {
        var song = play.musicController;
        float from = song.GetCurrentTimePlay(), late = play.GetDistancePastLine(note) / play.boxSpeed;
        note.Darken(0);   // after a long frame it looks missed already
        this.Tween(CatchSeconds, Ease.OutQuad, (c, done) =>
        {
            song.SetTimePlayMusic(from - late * done);
            c.play.ResetBoxPositions();
        });
    }

    private void ExplainOpponent(BoxBase note)
    {
        opponentTipShown = true;
        Point("warning", note.boxPosition.X);
        int order = note.icon?.order ?? 0;
        Raise(note, Above);
        Explain("opponent-note", () => Raise(note, order));
    }

    private void ExplainHold(BoxBase note)
    {
        longNoteTipShown = true;
        PointTo(note);
        Explain("long-note");
    }

    /// <summary>Pauses the play until an explanation has been read.</summary>
    private void Explain(string what, Action? then = null)
    {
        play.PauseTutorial();
        var talk = Show(what).Find<Dialog>()!;
        talk.Load(talk.dialogTextId, () =>
        {
            then?.Invoke();
            GoOn();
        });
    }

    private void GoOn()
    {
        Tweens.Stop(this);
        play.ResumeTutorial();
        hints.ForEach(static hint => hint.Destroy());
        hints.Clear();
        pointers.Clear();
    }

    private void PointTo(BoxBase note) => Point("hand", note.boxPosition.X).Child("Key")?.Get<Text>()?.Set(LaneKeys.SignOf(note.lane));

    private SceneObject Point(string hint, float x)
    {
        var shown = Show(hint);
        shown.Position = new(x, play.tTapArea.Position.Y, 0);
        pointers.Add(shown);
        return shown;
    }

    private SceneObject Show(string hint)
    {
        var shown = Resources.Load<SceneObject>(Folder + hint)!.Clone(Scenes.Root);
        hints.Add(shown);
        return shown;
    }

    private static void Raise(BoxBase note, int order)
    {
        if (note.icon is not null)
            note.icon.order = order;
    }
}
