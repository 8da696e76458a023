using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Character made of animated pictures. Each has an object of its own, and one of them is visible.</summary>
public sealed class CharacterGif : Character
{
    /// <summary>Template that all these characters share.</summary>
    public const string Template = "Characters/player-gif-prefab";

    private const string IdleAnimation = "Idle";
    private const int HeldDirections = 5;

    /// <summary>Record of the character. <see cref="Take"/> sets it before the character is placed on the stage.</summary>
    public CharacterGifData? characterData;

    private readonly Dictionary<string, FilmSprite> films = [];
    private FilmSprite? shown;
    private Routine? loading;
    private Tween backToIdle;

    /// <summary>Whether the pictures are loaded. Until then nothing is visible.</summary>
    public bool isLoaded { get; private set; }

    /// <summary>Whether the pictures requested by <see cref="RefreshGif"/> are still loading.</summary>
    public bool IsLoading => loading is { IsDone: false };

    protected override string? ShownState => isLoaded ? curAnim : null;

    /// <summary>Applies all values of a record. Its pictures are loaded later, but its size and side are needed as soon as it is placed.</summary>
    public void Take(CharacterGifData data)
    {
        characterData = data;
        characterSelectionScale = data.scale > 0 ? data.scale : 1;
        isPlayerPrefab = data.is_player;
        if (footTranform is not null && data.footPosition.Length == 2)
            footTranform.LocalPosition = new(data.FootPosition, 0);
        if (data.camera_position is [not 0 and var x, not 0 and var y] && (focusCameraTranform ??= Object.Child("focus")) is { } focus)
            focus.LocalPosition = new(x, y, 0);
        if (data.healthbar_colors.Length == 3)
            (isCustomHealthBarColor, healthBarColor) = (true, ToColour(data.healthbar_colors));
        if (data.miss_colors.Length == 3)
            ChangeColorWhenMiss(ToColour(data.miss_colors));
        if (data.sing_duration > 0)
            singDuration = data.sing_duration;
        if (data.danceEveryNumBeats > 0)
            danceEveryNumBeats = data.danceEveryNumBeats;
    }

    /// <summary>Loads the pictures of the record again and applies its values.</summary>
    public void RefreshGif()
    {
        isLoaded = false;
        ClearOldGif();
        loading?.Stop();
        loading = StartRoutine(LoadCharacterResource());
    }

    public override IEnumerator LoadCharacterResource()
    {
        yield return null;
        if (characterData is null)
            yield break;
        yield return LoadPictures(characterData);
        if (!films.ContainsKey(IdleAnimation))
        {
            Log.Error($"The character {characterData.id} can't come: there is no film for {IdleAnimation}.");
            yield break;
        }

        Take(characterData);
        PrepareCharacterIcon();
        LoadSpriteRenderer();
        danceIdle = HasAnimation("danceLeft") && HasAnimation("danceRight");
        isLoaded = true;
        SetTrigger(IdleAnimation);
    }

    public override bool HasAnimation(string name) => films.ContainsKey(name);

    public override bool HasParameter(string name) => films.ContainsKey(name);

    public override void SetTrigger(string name)
    {
        if (!isLoaded)
            return;
        if (!films.TryGetValue(name, out var next))
        {
            DebugLogger.LogWarning($"Character {characterData?.id} does not have animation {name}");
            return;
        }

        if (shown == next && curAnim == name)
            return;   // already running
        curAnim = name;
        Show(next);
    }

    public override void Sing(int direction)
    {
        if (isPlayingNamedAnimation)
            return;
        base.Sing(direction);
        BackToIdle(SingTime());
    }

    public override void SingLongStart(int direction)
    {
        if (isPlayingNamedAnimation)
            return;
        backToIdle.Stop();
        base.SingLongStart(direction);
    }

    public override void SingLongEnd(int direction)
    {
        if (isPlayingNamedAnimation)
            return;
        base.SingLongEnd(direction);
        BackToIdle(SingTime());
    }

    public override void MissNote(int direction)
    {
        if (isPlayingNamedAnimation)
            return;
        base.MissNote(direction);
        int shownDirection = MapSwappedDirection(direction) & 7;
        if (!HasAnimation(Triggers.MissNote[shownDirection]))
            SetTrigger(Triggers.Sing[shownDirection]);
        BackToIdle(SingTime());
    }

    /// <summary>Starts the next idle movement or dance step. Singing ends by itself, so it isn't interrupted.</summary>
    public override void Idle(int tempo)
    {
        if (curAnim.Equals("idle", StringComparison.OrdinalIgnoreCase) || curAnim.StartsWith("dance", StringComparison.Ordinal))
            base.Idle(tempo);
    }

    /// <summary>Sets the speed so that the idle animation lasts <see cref="Character.danceEveryNumBeats"/> beats.</summary>
    public override void SetIdleSpeed(int tempo)
    {
        if (tempo == idleSpeedBpm || !isLoaded || tempo <= 0)
            return;
        if (films.TryGetValue(IdleAnimation, out var idle) && idle.film is { Seconds: > 0 and var seconds })
        {
            idle.speed = (float)(seconds * tempo / 60 / Math.Max(1, danceEveryNumBeats));
            DebugLogger.Log($"Set speed for {idle.Object.Name} to {idle.speed} time : {seconds} bpm : {tempo} timePerBeat : {60f / tempo}");
        }

        idleSpeedBpm = tempo;
    }

    public override void PlayAnimationByName(string name) => PlayAnimationByName(name, (float)(films.GetValueOrDefault(name)?.film?.Seconds ?? 0));

    /// <param name="duration">Seconds until it returns to the idle animation.</param>
    public void PlayAnimationByName(string name, float duration)
    {
        if (!Object.ActiveInScene || !HasAnimation(name))
            return;
        SetTrigger(name);
        SetMaterial(normalMaterial);
        (isPlayingNamedAnimation, isLongSinging) = (true, false);
        BackToIdle(duration);
    }

    /// <summary>Colours the animation that is visible.</summary>
    public override void SetColor(Colour colour)
    {
        if (shown is not null)
            shown.tint = colour;
    }

    public override void SetSortingOrder(int order)
    {
        foreach (var film in films.Values)
            film.order = order;
    }

    /// <summary>Removes all animations of this character.</summary>
    public void ClearOldGif()
    {
        backToIdle.Stop();
        foreach (var film in films.Values)
            film.Object.DestroyNow();
        films.Clear();
        (shown, isPlayingNamedAnimation, idleSpeedBpm) = (null, false, 0);
    }

    /// <summary>Loads all films and icons at the same time, and each address only once. What takes too long is left out.</summary>
    private IEnumerator LoadPictures(CharacterGifData data)
    {
        AddHeldNotes(data.animations);
        Picture? icons = null, losing = null;
        List<IEnumerator> loads = [GifFilms.LoadPicture(data.health_icon_url, p => icons = p), GifFilms.LoadPicture(data.health_icon_die_url, p => losing = p)];
        foreach (var same in data.animations.Where(a => a.url.Length > 0 && !films.ContainsKey(a.name)).DistinctBy(static a => a.name).GroupBy(static a => a.url))
        {
            loads.Add(GifFilms.Load(same.First().name, same.Key, film =>
            {
                foreach (var animation in same)
                    films[animation.name] = Place(animation, film);
            }));
        }

        yield return GifFilms.Together(loads, GifFilms.LongestWait);
        if (icons is not null)
            TakeIcons(icons);
        iconDie = losing ?? iconDie;
    }

    /// <summary>Uses the animation for singing a note where there is none for holding it.</summary>
    private static void AddHeldNotes(List<GifAnimation> animations)
    {
        for (int i = 0; i < HeldDirections; i++)
        {
            if (animations.Exists(a => a.name == Triggers.SingLongStart[i]) || animations.Find(a => a.name == Triggers.Sing[i]) is not { } sing)
                continue;
            animations.Add(new()
            {
                name = Triggers.SingLongStart[i], url = sing.url, speed = sing.speed, scale = sing.scale, xOffset = sing.xOffset, yOffset = sing.yOffset,
            });
        }
    }

    private FilmSprite Place(GifAnimation animation, Film film)
    {
        var o = new SceneObject($"{characterData!.id}_{animation.name}", Object, active: false)
        {
            LocalPosition = new(animation.xOffset, animation.yOffset, 0),
            LocalScale = new(animation.scale, animation.scale, 1),
        };
        return o.Add<FilmSprite>(f => (f.film, f.speed, f.visible) = (film, animation.speed * characterData.speed, GameConfig.IS_SHOW_CHARACTER > 0));
    }

    private static Colour ToColour(int[] parts) => new((parts[0] & 255) / 255f, (parts[1] & 255) / 255f, (parts[2] & 255) / 255f);

    /// <summary>Cuts the icons for the health bar out of a picture with one, two or three side by side: usual, losing, winning.</summary>
    private void TakeIcons(Picture all)
    {
        int count = Math.Clamp((int)(all.Size.X / Math.Max(1, all.Size.Y)), 1, 3);
        var (width, height) = (all.Size.X / count, all.Size.Y);
        var cut = Enumerable.Range(0, count).Select(i => count == 1 ? all : all.Cut(new(new(i * width, 0), new((i + 1) * width, height)))).ToList();
        icon = cut[0];
        iconDie = count > 1 ? cut[1] : iconDie;
        iconFull = count > 2 ? cut[2] : icon;
        (iconAnimated, iconDieAnimated, iconFullAnimated) = ([], [], []);
    }

    private void Show(FilmSprite next)
    {
        if (shown is not null)
        {
            next.tint = shown.tint;
            shown.Object.SetActive(false);
        }

        next.Rewind();
        next.Object.SetActive(true);
        spriteRenderer = shown = next;
    }

    /// <summary>Returns to the idle animation after some seconds of real time, even in slow motion. Cancels an earlier call that still waits.</summary>
    private void BackToIdle(float seconds)
    {
        backToIdle.Stop();
        backToIdle = this.After(seconds, static c =>
        {
            c.EndNamedAnimation();
            c.SetTrigger(IdleAnimation);
        }).RealTime();
    }
}
