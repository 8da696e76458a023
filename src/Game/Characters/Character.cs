using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Characters;

/// <summary>Somebody on the stage. Turns what happens in a play into triggers of its animator.</summary>
[ForStages]
public class Character : StageFigure, IBeatTickable
{
    private const string IdleSpeed = "IdleSpeed";
    private const float LongSingSteps = 0.33f;
    private const float Breath = 0.15f;   // of a beat: a movement is over a little before the next begins

    private static readonly string[] IdleStates = ["idle", "Idle", "idle_stop", "idle_stop 1", "idle_stop 0"];

    public Animator? animator;

    /// <summary>Fits the idle speed to the tempo.</summary>
    public State? idleClip;

    /// <summary>By direction.</summary>
    public State[] singLongClip = [];

    public float idleSpeedScale = 1;
    public int danceEveryNumBeats = 2;

    /// <summary>For the health bar: usual, losing and winning.</summary>
    public Picture? icon, iconDie, iconFull;

    /// <summary>The same, as the frames of an animation.</summary>
    public List<Picture> iconAnimated = [], iconDieAnimated = [], iconFullAnimated = [];

    /// <summary>Drawn for the player's side, so on the other side it is mirrored.</summary>
    public bool isPlayerPrefab;

    /// <summary>Sings left for right.</summary>
    public bool isSwapCharacter;

    /// <summary>Names by which notes pick their singer.</summary>
    public string? tag;
    public string[] tags = [];

    public bool isCustomHealthBarColor;
    public Colour healthBarColor;

    public Sound? SoundFontClip;
    public TextAsset? SoundFontTextAsset;
    public int soundFontSampleRate = 48000;

    /// <summary>After how many steps a held note is sung again, times 0.33.</summary>
    public float singDuration = 4;

    /// <summary>Ends the names of its idle and dance triggers.</summary>
    public string idleSuffix = "";

    /// <summary>Played after the last hit note of a turn.</summary>
    public string animComboName = "Hey";

    public bool hasShadow = true;

    private string? namedSuffix;
    private string idle = "", danceLeft = "", danceRight = "";

    /// <summary>What it was loaded from.</summary>
    public InUseCharacterResource? characterResource { get; set; }

    /// <summary>On every how many beats it moves.</summary>
    public int danceInterval { get; private set; } = 2;

    /// <summary>It knows steps to both sides.</summary>
    public bool danceIdle { get; protected set; }

    /// <summary>The last step went right.</summary>
    public bool danced { get; private set; }

    /// <summary>Made of parts that turn around joints.</summary>
    public bool isSkeletonCharacter { get; private set; }

    /// <summary>What was started last.</summary>
    public string curAnim { get; protected set; } = "";

    public float idleSpeed { get; private set; } = 1;

    /// <summary>The tempo for which the speeds are set.</summary>
    public float idleSpeedBpm { get; protected set; }

    /// <summary>Until it has ended, nothing else is shown.</summary>
    public bool isPlayingNamedAnimation { get; protected set; }

    public bool isLongSinging { get; protected set; }

    /// <summary>Seconds since a held note was last sung.</summary>
    public float longSingTimer { get; private set; }

    public int longSingDirection { get; private set; }

    /// <summary>Seconds after which a held note is sung again; 0 until that has happened once.</summary>
    public float singTimeCache { get; private set; }

    /// <summary>Sings whatever the player has chosen.</summary>
    public bool forceVoice { get; private set; }

    /// <summary>The clock of the song that is played, if any is.</summary>
    private static MusicController? Music => GameController.THIS?.musicController.Alive();

    /// <summary>It has begun to sing or to miss, which is seen to its end.</summary>
    private bool IsAnswering => curAnim.StartsWith("MissNote", StringComparison.Ordinal)
        || curAnim.StartsWith("Sing", StringComparison.Ordinal) && !curAnim.StartsWith("SingLongEnd", StringComparison.Ordinal);

    protected bool IsIdle => Array.IndexOf(IdleStates, ShownState) >= 0;

    /// <summary>What is seen now; null if there is nothing that moves.</summary>
    protected virtual string? ShownState => animator?.StateName;

    /// <summary>The role that a text names: a word, or the number of the role.</summary>
    public static int GetCharacterType(string text) => GetCharacterName(text) switch
    {
        "gf" or "companion" => (int)CharacterRole.Companion,
        "dad" or "opponent" => (int)CharacterRole.Opponent,
        var other => int.TryParse(other, CultureInfo.InvariantCulture, out int number) ? number : 0,
    };

    /// <summary>As charts write it: small letters without blanks around.</summary>
    [SuppressMessage("Globalization", "CA1308", Justification = "Charts have small letters.")]
    public static string GetCharacterName(string text) => text.Trim().ToLowerInvariant();

    /// <param name="direction">0 to 3 are the lanes, 4 to 7 a second set of movements for them.</param>
    public virtual void Sing(int direction)
    {
        if (isPlayingNamedAnimation)
            return;
        isLongSinging = false;
        SetTrigger(Triggers.Sing, direction);
        SetMaterial(normalMaterial);
    }

    public virtual void SingLongStart(int direction)
    {
        if (isPlayingNamedAnimation)
            return;
        longSingTimer = 0;
        (isLongSinging, longSingDirection) = (true, direction);
        SetTrigger(Triggers.SingLongStart, direction);
        SetMaterial(normalMaterial);
    }

    public virtual void SingLongEnd(int direction)
    {
        if (isPlayingNamedAnimation)
            return;
        longSingTimer = 0;
        isLongSinging = false;
        SetTrigger(Triggers.SingLongEnd, direction);
    }

    public virtual void MissNote(int direction)
    {
        if (isPlayingNamedAnimation)
            return;
        isLongSinging = false;
        SetTrigger(Triggers.MissNote[MapSwappedDirection(direction) & 7]);
        SetMaterial(materialMiss);
    }

    /// <summary>The next idle movement or dance step, unless a note is still being sung.</summary>
    public virtual void Idle(int tempo)
    {
        if (isPlayingNamedAnimation || ShownState is not { } state)
            return;
        if (IsAnswering && !IsIdle)
            return;

        ReadSuffix();
        string next = idle;
        if (danceIdle && (state == danceLeft || state == danceRight || state == "idle_stop"))
        {
            danced = !danced;
            next = danced ? danceRight : danceLeft;
        }

        SetTrigger(next);
        SetIdleSpeed(tempo);
        SetMaterial(normalMaterial);
    }

    /// <summary>Called on every beat.</summary>
    public virtual void Tick(int bpm)
    {
        if (danceInterval == 1 || Music is not { } music || danceInterval > 1 && music.beatIndex % danceInterval == 0)
            Idle(bpm);
    }

    public void PlayAnimation(State? clip)
    {
        if (clip is not null)
            PlayAnimationByName(clip.Name);
    }

    /// <summary>Plays an animation to its end, whatever happens meanwhile.</summary>
    /// <param name="name">Its name, or a part of it.</param>
    public virtual void PlayAnimationByName(string name)
    {
        if (!Object.ActiveInScene || FindClip(name) is not { } clip)
            return;
        isLongSinging = false;
        ResetAllTriggers();
        SetMaterial(normalMaterial);   // nobody cheers in the colour of a miss
        animator!.Play(clip.Name);
        (isPlayingNamedAnimation, curAnim) = (true, name);

        // One id, so that the end of an earlier animation can't unlock a later one.
        this.Tween(clip.Length, Ease.Linear, null, static c => c.EndNamedAnimation(), id: nameof(PlayAnimationByName));
    }

    public virtual void SetTrigger(string name)
    {
        if (isPlayingNamedAnimation || !HasParameter(name))
            return;
        animator!.SetTrigger(name);
        curAnim = name;
    }

    /// <summary>Its animator has a trigger or a number of this name.</summary>
    public virtual bool HasParameter(string name) => animator?.Has(name) == true;

    public virtual bool HasAnimation(string name) => animator?.machine?.Find(name) is not null;

    /// <summary>Lets its movements keep time.</summary>
    public virtual void SetIdleSpeed(int tempo)
    {
        if (tempo == idleSpeedBpm || tempo <= 0 || animator is null)
            return;
        float beat = 60f / tempo;
        if (danceIdle)
            danceInterval = Math.Max(1, danceEveryNumBeats / 2);
        idleSpeed = idleSpeedScale * (idleClip is null ? 1 : idleClip.Length / beat) / (Math.Max(1, danceInterval) - Breath);
        if (HasParameter(IdleSpeed))
            animator.SetFloat(IdleSpeed, idleSpeed);
        else
            DebugLogger.LogError($"Can not find parameter IdleSpeed in {Object.Name}");

        for (int i = 0; i < Math.Min(singLongClip.Length, Triggers.SingLongSpeed.Length); i++)
            if (HasParameter(Triggers.SingLongSpeed[i]))
                animator.SetFloat(Triggers.SingLongSpeed[i], singLongClip[i].Length / beat);
        idleSpeedBpm = tempo;
    }

    /// <summary>Left for right, if it is mirrored.</summary>
    public virtual int MapSwappedDirection(int direction) => !isSwapCharacter ? direction : direction switch
    {
        0 => 3,
        3 => 0,
        4 => 7,
        7 => 4,
        _ => direction,
    };

    /// <summary>To be called when it gets a role.</summary>
    public void SetSwapDirection(CharacterRole role) => isSwapCharacter = role switch
    {
        CharacterRole.Player => !isPlayerPrefab,
        CharacterRole.Opponent => isPlayerPrefab,
        _ => false,
    };

    /// <summary>Fills what is missing among the icons.</summary>
    public void PrepareCharacterIcon()
    {
        iconFull ??= icon;
        if (iconFullAnimated.Count == 0 && iconAnimated.Count > 0)
            iconFullAnimated = iconAnimated;
        AddIfEmpty(iconFullAnimated, iconFull);
        AddIfEmpty(iconAnimated, icon);
        AddIfEmpty(iconDieAnimated, iconDie);
    }

    public void ChangeAnimator(Machine machine)
    {
        if (animator is not null)
            animator.machine = machine;
    }

    /// <summary>Sings a note with its own voice, if it has one.</summary>
    /// <param name="note">Its pitch and length count.</param>
    /// <param name="atTick">Of the mixer, if it is known ahead when the note begins.</param>
    public virtual void Sing(BoxBaseData note, long atTick = 0)
    {
        if (HasVoiceData())
            PianoSoundController.Instance.PlaySound(note, this, note.note_id % 4, atTick);
    }

    /// <summary>Prepares its voice for a chart.</summary>
    /// <param name="chart">Its melody decides on the octave.</param>
    /// <param name="force">Sings even if the player has switched the voice off.</param>
    /// <param name="isOpponent">It sings the opponent's part.</param>
    public void InitSoundFont(LevelData chart, bool force, bool isOpponent = false)
    {
        forceVoice = force;
        if (!HasVoiceData())
            return;
        SoundFontData = new(SoundFontClip!, SoundFontTextAsset);
        SoundFontData.ComputeOffsetKey(chart, isOpponent);
    }

    /// <summary>For characters whose looks come from elsewhere.</summary>
    public virtual IEnumerator LoadCharacterResource()
    {
        yield return null;
    }

    /// <summary>Its voice, once it is prepared.</summary>
    public SoundFontData? SoundFontData { get; private set; }

    public bool HasVoiceData() => SoundFontClip is not null && SoundFontTextAsset is not null;

    public bool IsVoiceEnabled() => HasVoiceData() && SoundFontData is not { Items.Count: 0 } && (forceVoice || characterResource?.IsVoiceEnabled == true);

    /// <summary>Seconds after which a held note is sung again.</summary>
    public float SingTime() => singTimeCache != 0 ? singTimeCache : singDuration * LongSingSteps * GetStepDuration();

    /// <summary>Seconds of a quarter beat.</summary>
    public float GetStepDuration() => Music?.stepCrochet ?? 0.5f;

    public void SetupLongSingAnimations() => longSingTimer = 0;   // triggers act at once, so none is pending

    public void ResetAllTriggers() => SetupLongSingAnimations();

    protected override void OnCreate()
    {
        danceInterval = danceEveryNumBeats;
        isSkeletonCharacter = Object.Find<Rig>() is not null;
        base.OnCreate();
        if (spriteRenderer is null)
            return;
        spriteRenderer.visible = GameConfig.IS_SHOW_CHARACTER > 0;
        ReadSuffix();
        danceIdle = HasAnimation(danceLeft) && HasAnimation(danceRight);
        PrepareCharacterIcon();
    }

    protected override void OnUpdate()
    {
        if (!isLongSinging)
            return;
        longSingTimer += Time.Delta;
        float interval = SingTime();
        if (longSingTimer <= interval)
            return;
        SingLongStart(longSingDirection);
        singTimeCache = interval;
    }

    protected override void OnDisable() => isPlayingNamedAnimation = false;

    protected void EndNamedAnimation() => isPlayingNamedAnimation = false;

    private static void AddIfEmpty(List<Picture> frames, Picture? only)
    {
        if (frames.Count == 0 && only is not null)
            frames.Add(only);
    }

    private void SetTrigger(string[] names, int direction)
    {
        string name = names[MapSwappedDirection(direction) & 7];
        SetTrigger(direction > 3 && !HasParameter(name) ? names[MapSwappedDirection(direction & 3)] : name);
    }

    private State? FindClip(string name)
    {
        if (animator?.machine is not { } machine)
            return null;
        if (machine.Find(name) is { } exact)
            return exact;
        for (int i = 0; i < machine.States.Count; i++)
            if (machine.States[i].Name.Contains(name, StringComparison.Ordinal))
                return machine.States[i];
        return null;
    }

    private void ReadSuffix()
    {
        if (namedSuffix == idleSuffix)
            return;
        namedSuffix = idleSuffix;
        (idle, danceLeft, danceRight) = ("Idle" + idleSuffix, "danceLeft" + idleSuffix, "danceRight" + idleSuffix);
    }
}
