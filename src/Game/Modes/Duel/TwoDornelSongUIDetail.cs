using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>Before a duel: who sings whose part, and which keys are whose.</summary>
public sealed class TwoDornelSongUIDetail : Component
{
    private const int FewestSteps = 15;
    private const int MostSteps = 30;

    private static TwoDornelSongUIDetail? current;

    public SceneObject container;
    public Text title;

    /// <summary>The song's own singer, and the opponent.</summary>
    public DuelSinger character1, character2;

    /// <summary>Mark whom the first player sings for.</summary>
    public SceneObject selectCharacter1, selectCharacter2;

    /// <summary>Who plays, written on each singer.</summary>
    public Text player1, player2;

    /// <summary>Of the first and the second player.</summary>
    public Text keys1, keys2;

    private PlaySetup setup;

    /// <summary>Null where there is none.</summary>
    public static TwoDornelSongUIDetail? ins => current.Alive();

    /// <summary>Who touches an upright screen has it between them: one half is turned round. Keys and mice stand before a screen.</summary>
    private static bool IsOnTable => Input.IsByFinger && !Screen.IsLandscape;

    /// <summary>Chance decides, which takes a moment.</summary>
    public bool isRandomizing { get; private set; }

    public void Show(Song song, PlaySetup next)
    {
        setup = next;
        title.content = song.songName;
        container.SetActive(true);
        var (first, second) = next.IsSwapped ? (song.opCharacterIcon, song.myCharacterIcon) : (song.myCharacterIcon, song.opCharacterIcon);
        character1.Show(first, "danceLeft");
        character2.Show(second, "danceLeft");
        keys1.Set(GameController.KeysOf(isSecondPlayer: false));
        keys2.Set(GameController.KeysOf(isSecondPlayer: true));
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
        Scenes.Find<SceneController>()!.Play(setup with { IsWide = !IsOnTable });
        EventReporterHub.Instance.Game.ReportValueEvent("TwoDornelFreePlay:PlaySong:" + setup.SongId, 1);
    }

    protected override void OnCreate() => current = this;

    protected override void OnDisable() => isRandomizing = false;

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
        float opposite = IsOnTable ? 180 : 0;
        character1.Object.Parent!.LocalRotation.Z = isFirst ? 0 : opposite;
        character2.Object.Parent!.LocalRotation.Z = isFirst ? opposite : 0;
    }

    private IEnumerator Roll()
    {
        isRandomizing = true;
        int steps = Dice.Range(FewestSteps, MostSteps + 1);
        for (int step = 0; step < steps && container.IsActive; step++)
        {
            Select(step % 2 == 0);
            AudioManager2.Instance.PlaySFX("clickText");
            yield return Wait.Seconds(GameConfig.ANIM_TIME);
        }

        isRandomizing = false;
    }
}
