using Engine;
using LanternBeat.Characters;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>The last screen before a play: shows the song, the singer with all skills, and the boosts on offer.</summary>
public sealed class GetReady : Component
{
    public Image cover;
    public Text songName;
    public Text singerText;
    public Pips stars;
    public Text tempo;

    /// <summary>The view in which the singer stands.</summary>
    public WorldView singer;

    /// <summary>One line for each skill.</summary>
    public List<SkillLine> skills = [];

    private readonly List<BoostItem> boosts = [];
    private Routine? casting;

    public void Play() => PlayGate.Start(PlaySetup.Current);

    protected override void OnCreate() => Object.GetAllBelow(boosts);

    protected override void OnEnable()
    {
        foreach (var boost in boosts)
            boost.SetActive(boost.IsAvailable);
        var song = LevelController.ins.GetSong(PlaySetup.Current);
        cover.picture = song.Cover;
        songName.Set(song.songName);
        singerText.Set(song.singer);
        stars.Value = song.Stars;
        tempo.Set($"{song.bpm} BPM");

        var known = SelectedCharacterResource.Instance.Player.Skills;
        for (int i = 0; i < skills.Count; i++)
            skills[i].Show(i < known.Count ? known[i] : null);
        casting = StartRoutine(StageFigures.Invite(this, singer.Object, SelectedCharacterResource.Instance.Player, "idle"));
    }

    protected override void OnDisable()
    {
        casting?.Stop();
        singer.Object.DestroyChildren();
    }
}
