using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>The sheet before a duel, on which the players choose their parts and see their keys.</summary>
public sealed class TwoDornelSongUIDetail : Component
{
    private const int MinSteps = 15;
    private const int MaxSteps = 30;

    private static TwoDornelSongUIDetail? current;

    public SceneObject container;
    public Text title;

    /// <summary>The song's own singer, and the opponent.</summary>
    public DuelSinger character1, character2;

    /// <summary>Marks of the two singers. The one of player 1's singer is shown.</summary>
    public SceneObject selectCharacter1, selectCharacter2;

    /// <summary>Labels on the two singers that say which player has them.</summary>
    public Text player1, player2;

    /// <summary>The keys of player 1 and of player 2.</summary>
    public Text keys1, keys2;

    private PlaySetup setup;

    /// <summary>Null in scenes without this sheet.</summary>
    public static TwoDornelSongUIDetail? ins => current.Alive();

    /// <summary>
    /// Whether the players sit opposite each other with an upright touch screen between them, so that one half is turned round. With
    /// keys or a mouse both sit in front of the screen.
    /// </summary>
    private static bool IsOnTable => Input.IsByFinger && !Screen.IsLandscape;

    /// <summary>Whether the parts are being drawn by lot, which takes a moment.</summary>
    public bool isRandomizing { get; private set; }

    public void Show(Song song, PlaySetup next)
    {
        setup = next;
        title.content = song.songName;
        container.SetActive(true);
        var (first, second) = next.IsSwapped ? (song.opCharacterIcon, song.myCharacterIcon) : (song.myCharacterIcon, song.opCharacterIcon);
        character1.Show(first, "danceLeft");
        character2.Show(second, "danceLeft");
        keys1.Set(LaneKeys.SignsOf(isSecondPlayer: false));
        keys2.Set(LaneKeys.SignsOf(isSecondPlayer: true));
        Select(LevelController.ins.isSelectPlayer1);
    }

    public void Hide() => container.Need<Animator>().SetTrigger("close");

    public void SelectCharacter1() => Choose(true);

    public void SelectCharacter2() => Choose(false);

    public void SelectRandomCharacter()
    {
        if (!isRandomizing)
            StartRoutine(Roll());
    }

    public void PlaySong()
    {
        if (isRandomizing)
            return;
        PlayGate.Start(setup with { IsWide = !IsOnTable });
        EventReporterHub.Instance.Game.ReportValueEvent("TwoDornelFreePlay:PlaySong:" + setup.SongId, 1);
    }

    protected override void OnCreate() => current = this;

    protected override void OnDisable() => isRandomizing = false;

    /// <summary>Turns the half of player 2 round while the players sit opposite each other, which another shape of the window changes.</summary>
    protected override void OnUpdate()
    {
        bool isFirst = LevelController.ins.isSelectPlayer1;
        float opposite = IsOnTable ? 180 : 0;
        character1.Object.Parent!.LocalRotation.Z = isFirst ? 0 : opposite;
        character2.Object.Parent!.LocalRotation.Z = isFirst ? opposite : 0;
    }

    private void Choose(bool isFirst)
    {
        if (!isRandomizing)
            Select(isFirst);
    }

    private void Select(bool isFirst)
    {
        LevelController.ins.isSelectPlayer1 = isFirst;
        selectCharacter1.SetActive(isFirst);
        selectCharacter2.SetActive(!isFirst);
        player1.Set(TextTranslator.Translate(isFirst ? "PLAYER 1" : "PLAYER 2"));
        player2.Set(TextTranslator.Translate(isFirst ? "PLAYER 2" : "PLAYER 1"));
    }

    private IEnumerator Roll()
    {
        isRandomizing = true;
        int steps = Dice.Range(MinSteps, MaxSteps + 1);
        for (int step = 0; step < steps && container.IsActive; step++)
        {
            Select(step % 2 == 0);
            AudioManager2.Instance.PlaySFX("clickText");
            yield return Wait.Seconds(GameConfig.ANIM_TIME);
        }

        isRandomizing = false;
    }
}
