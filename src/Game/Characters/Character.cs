using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Characters;

/// <summary>Character on the stage. Turns the events of a play into triggers of its animator.</summary>
[ForStages]
public class Character : StageFigure, IBeatTickable
{
    private const string IdleSpeed = "IdleSpeed";
    private const float LongSingSteps = 0.33f;
    private const float Breath = 0.15f;   // beats by which a movement ends before the next one begins

    private static readonly string[] IdleStates = ["idle", "Idle", "idle_stop", "idle_stop 1", "idle_stop 0"];

    public Animator? animator;

    /// <summary>Idle animation. Its length is needed to fit its speed to the tempo.</summary>
    public State? idleClip;

    /// <summary>Animations for held notes, by direction.</summary>
    public State[] singLongClip = [];

    public float idleSpeedScale = 1;
    public int danceEveryNumBeats = 2;

    /// <summary>Icons on the health bar: usual, losing and winning.</summary>
    public Picture? icon, iconDie, iconFull;

    /// <summary>Frames of the icons on the health bar if they are animated: usual, losing and winning.</summary>
    public List<Picture> iconAnimated = [], iconDieAnimated = [], iconFullAnimated = [];

    /// <summary>Whether the character is drawn for the player's side. On the other side it is mirrored.</summary>
    public bool isPlayerPrefab;

    /// <summary>Whether left and right are swapped, because the character is mirrored.</summary>
    public bool isSwapCharacter;

    /// <summary>Names by which notes choose their singer.</summary>
    public string? tag;
    public string[] tags = [];

    public bool isCustomHealthBarColor;
    public Colour healthBarColor;

    public Sound? SoundFontClip;
    public TextAsset? SoundFontTextAsset;
    public int soundFontSampleRate = 48000;

    /// <summary>Time after which a held note is sung again, in units of 0.33 steps.</summary>
    public float singDuration = 4;

    /// <summary>Suffix of the names of the idle and dance triggers.</summary>
    public string idleSuffix = "";

    /// <summary>Animation played after the last hit note of a turn.</summary>
    public string animComboName = "Hey";

    public bool hasShadow = true;

    private string? namedSuffix;
    private string idle = "", danceLeft = "", danceRight = "";

    /// <summary>Entry in use from which the character was loaded; null if there is none.</summary>
    public InUseCharacterResource? characterResource { get; set; }

    /// <summary>Number of beats from one idle movement to the next.</summary>
    public int danceInterval { get; private set; } = 2;

    /// <summary>Whether the character has dance steps to the left and to the right.</summary>
    public bool danceIdle { get; protected set; }

    /// <summary>Whether the last dance step went to the right.</summary>
    public bool danced { get; private set; }

    /// <summary>Whether the character is made of parts that turn around joints.</summary>
    public bool isSkeletonCharacter { get; private set; }

    /// <summary>Name of the trigger or animation that was started last.</summary>
    public string curAnim { get; protected set; } = "";

    public float idleSpeed { get; private set; } = 1;

    /// <summary>Tempo, in beats per minute, for which the animation speeds were set.</summary>
    public float idleSpeedBpm { get; protected set; }

    /// <summary>Whether a named animation is playing. Until it ends, all others are ignored.</summary>
    public bool isPlayingNamedAnimation { get; protected set; }

    public bool isLongSinging { get; protected set; }

    /// <summary>Seconds since a held note was last sung.</summary>
    public float longSingTimer { get; private set; }

    public int longSingDirection { get; private set; }

    /// <summary>Seconds after which a held note is sung again; 0 until that has happened once.</summary>
    public float singTimeCache { get; private set; }

    /// <summary>Whether the character sings even if the player has switched its voice off.</summary>
    public bool forceVoice { get; private set; }

    /// <summary>Clock of the song that is being played; null if there is none.</summary>
    private static MusicController? Music => GameController.THIS?.musicController.Alive();

    /// <summary>Whether the character is singing or missing a note. Idle movements don't interrupt that.</summary>
    private bool IsAnswering => curAnim.StartsWith("MissNote", StringComparison.Ordinal)
        || curAnim.StartsWith("Sing", StringComparison.Ordinal) && !curAnim.StartsWith("SingLongEnd", StringComparison.Ordinal);

    protected bool IsIdle => Array.IndexOf(IdleStates, ShownState) >= 0;

    /// <summary>Name of the animation state that is shown; null if there is none.</summary>
    protected virtual string? ShownState => animator?.StateName;

    /// <summary>Returns the number of the role that a chart names: by a word such as "gf", or by the number itself. Unknown words give the player.</summary>
    public static int GetCharacterType(string text) => GetCharacterName(text) switch
    {
        "gf" or "companion" => (int)CharacterRole.Companion,
        "dad" or "opponent" => (int)CharacterRole.Opponent,
        var other => int.TryParse(other, CultureInfo.InvariantCulture, out int number) ? number : 0,
    };

    /// <summary>Returns a name as charts write it: in lower case and without spaces around it.</summary>
    [SuppressMessage("Globalization", "CA1308", Justification = "Charts have small letters.")]
    public static string GetCharacterName(string text) => text.Trim().ToLowerInvariant();

    /// <param name="direction">0 to 3 for the four lanes, 4 to 7 for a second set of movements for the same lanes.</param>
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

    /// <summary>Starts the next idle movement or dance step, unless a note is still being sung.</summary>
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

    /// <summary>Plays an animation to its end. Notes and beats can't interrupt it.</summary>
    /// <param name="name">Its name, or a part of it.</param>
    public virtual void PlayAnimationByName(string name)
    {
        if (!Object.ActiveInScene || FindClip(name) is not { } clip)
            return;
        isLongSinging = false;
        ResetAllTriggers();
        SetMaterial(normalMaterial);   // a miss before must not tint the animation
        animator!.Play(clip.Name);
        (isPlayingNamedAnimation, curAnim) = (true, name);

        // All timers share one id, so a new animation cancels the timer of the one before, which would end it too early.
        this.Tween(clip.Length, Ease.Linear, null, static c => c.EndNamedAnimation(), id: nameof(PlayAnimationByName));
    }

    public virtual void SetTrigger(string name)
    {
        if (isPlayingNamedAnimation || !HasParameter(name))
            return;
        animator!.SetTrigger(name);
        curAnim = name;
    }

    /// <summary>Whether the animator has a trigger or number of this name.</summary>
    public virtual bool HasParameter(string name) => animator?.Has(name) == true;

    public virtual bool HasAnimation(string name) => animator?.machine?.Find(name) is not null;

    /// <summary>Fits the speed of the movements to a tempo in beats per minute.</summary>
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

    /// <summary>Swaps left and right if the character is mirrored.</summary>
    public virtual int MapSwappedDirection(int direction) => !isSwapCharacter ? direction : direction switch
    {
        0 => 3,
        3 => 0,
        4 => 7,
        7 => 4,
        _ => direction,
    };

    /// <summary>Decides whether left and right are swapped. Call it when the character gets its role.</summary>
    public void SetSwapDirection(CharacterRole role) => isSwapCharacter = role switch
    {
        CharacterRole.Player => !isPlayerPrefab,
        CharacterRole.Opponent => isPlayerPrefab,
        _ => false,
    };

    /// <summary>Fills in missing icons with those that are there.</summary>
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
    /// <param name="atTick">Mixer tick at which the note begins, if that is known in advance; 0 starts it at once.</param>
    public virtual void Sing(BoxBaseData note, long atTick = 0)
    {
        if (HasVoiceData())
            PianoSoundController.Instance.PlaySound(note, this, note.note_id % 4, atTick);
    }

    /// <summary>Prepares the character's voice for a chart.</summary>
    /// <param name="chart">Its melody decides the octave in which the voice sings.</param>
    /// <param name="force">Whether it sings even if the player has switched its voice off.</param>
    /// <param name="isOpponent">Whether it sings the opponent's part.</param>
    public void InitSoundFont(LevelData chart, bool force, bool isOpponent = false)
    {
        forceVoice = force;
        if (!HasVoiceData())
            return;
        SoundFontData = new(SoundFontClip!, SoundFontTextAsset);
        SoundFontData.ComputeOffsetKey(chart, isOpponent);
    }

    /// <summary>Loads looks that aren't part of the template, such as films. A routine.</summary>
    public virtual IEnumerator LoadCharacterResource()
    {
        yield return null;
    }

    /// <summary>Voice of the character; null until <see cref="InitSoundFont"/> has prepared it.</summary>
    public SoundFontData? SoundFontData { get; private set; }

    public bool HasVoiceData() => SoundFontClip is not null && SoundFontTextAsset is not null;

    public bool IsVoiceEnabled() => HasVoiceData() && SoundFontData is not { Items.Count: 0 } && (forceVoice || characterResource?.IsVoiceEnabled == true);

    /// <summary>Seconds after which a held note is sung again.</summary>
    public float SingTime() => singTimeCache != 0 ? singTimeCache : singDuration * LongSingSteps * GetStepDuration();

    /// <summary>Returns the seconds of one step, a quarter of a beat.</summary>
    public float GetStepDuration() => Music?.stepCrochet ?? 0.5f;

    public void SetupLongSingAnimations() => longSingTimer = 0;   // triggers act at once, so there is none to reset

    public void ResetAllTriggers() => SetupLongSingAnimations();

    protected override void OnCreate()
    {
        danceInterval = danceEveryNumBeats;
        isSkeletonCharacter = Object.Find<Rig>() is not null;
        base.OnCreate();
        if (spriteRenderer is null)
            return;
        if (GameConfig.IS_SHOW_CHARACTER < 1)
            spriteRenderers.ForEach(static r => r.visible = false);   // also the shadow on the ground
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
