using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Tools;

namespace LanternBeat.Menus;

// What is being looked at, alive.
public partial class CharacterSelect
{
    private const int Tempo = 100;
    private const float TouchEverySeconds = 1.5f;
    private const int Lanes = 4;
    private const double LongSeconds = 0.5;
    private const float Greeting = 0.08f;   // how much larger it is for a moment
    private const float GreetingSeconds = 0.25f;

    /// <summary>Whoever wants to see what is locked alive has to open it first.</summary>
    public bool isShowAvatarWhenLocked = true;

    /// <summary>In the middle of the window instead of where its template says.</summary>
    public bool isResetPosition = true;
    public float customScale = 1;

    /// <summary>The preview lies in it.</summary>
    public SceneObject? tCharacterShow;

    /// <summary>Shown instead of a preview. A lock may lie on it.</summary>
    public Image? imgCharacterAvatar;

    /// <summary>Shown for whoever has a voice.</summary>
    public CharacterVoiceButton? gButtonVoice;

    /// <summary>Shown while a preview takes long.</summary>
    public SceneObject? gLoading;

    private Routine? selectRoutine;
    private double loadingSince = double.PositiveInfinity;

    /// <summary>A routine that yields the preview, a copy that lies in <see cref="tCharacterShow"/>.</summary>
    protected virtual IEnumerator LoadPreviewRoutine(SelectItem item)
    {
        if (item.Resource is { } resource && (!isShowAvatarWhenLocked || IsUnlocked(item)))
        {
            foreach (object? value in resource.Load(this))
            {
                if (value is ResourceLoadEmpty)
                    break;
                if (value is ResourceLoadResult { LoadedObject: { } loaded })
                {
                    yield return (loaded as Component)?.Object.Clone(tCharacterShow) ?? ((SceneObject)loaded).Clone(tCharacterShow);
                    yield break;
                }

                yield return value;
            }
        }

        ShowAvatar(item);
    }

    protected void ShowAvatar(SelectItem item)
    {
        if (imgCharacterAvatar is null)
            return;
        imgCharacterAvatar.picture = item.Icon;
        imgCharacterAvatar.Object.Child("Lock")?.SetActive(!IsUnlocked(item));
        imgCharacterAvatar.SetActive(true);
    }

    /// <summary>It stands where it belongs, and begins to move.</summary>
    protected virtual void OnPreviewCreated(SceneObject preview) { }

    protected void ShowPreview(SelectItem item)
    {
        ClearPreview();
        if (tCharacterShow is null || !Object.ActiveInScene)
            return;
        loadingSince = Time.SinceStart;
        selectRoutine = StartRoutine(ShowPreviewRoutine(item));
    }

    private void ClearPreview()
    {
        selectRoutine?.Stop();
        loadingSince = double.PositiveInfinity;
        gLoading.Alive()?.SetActive(false);
        tCharacterShow.Alive()?.DestroyChildren();
        gButtonVoice.Alive()?.SetActive(false);
        imgCharacterAvatar.Alive()?.SetActive(false);
    }

    private IEnumerator ShowPreviewRoutine(SelectItem item)
    {
        SceneObject? preview = null;
        var loading = LoadPreviewRoutine(item);
        while (loading.MoveNext())
        {
            if (loading.Current is SceneObject made)
                preview = made;
            else
                yield return loading.Current;
        }

        if (preview?.Get<CharacterGif>() is { } films)
            yield return films.LoadCharacterResource();
        loadingSince = double.PositiveInfinity;
        if (preview is null)
            yield break;
        Place(preview, item);
        preview.PunchScale(Greeting, GreetingSeconds, vibrato: 4);
        OnPreviewCreated(preview);
        preview.Get<TextScoreBonusEffect>()?.Preview();
        preview.Get<IntroData>()?.Preview();
        for (var effect = preview.Get<TouchEffect>(); effect is not null;)
        {
            effect.Play(Dice.Next(Lanes));
            yield return Wait.Seconds(TouchEverySeconds);
        }
    }

    private void Place(SceneObject preview, SelectItem item)
    {
        if (preview.Get<Character>() is { } character)
        {
            if (PlayerProgressStore.IsDebugMode)
                CharacterDataUnitTest.CheckCharacter(preview);
            preview.LocalScale = new(character.characterSelectionScale);
            preview.Add<BPMTick>(static t => t.bpm = Tempo).Add(preview);
            gButtonVoice?.SetActive(character.HasVoiceData());
            if (character.HasVoiceData() && item.Resource is { } resource)
                gButtonVoice?.Enable(resource);
        }

        preview.Get<HealthBar>()?.Init();
        if (isResetPosition)
            preview.LocalPosition = default;
        preview.LocalRotation = default;
        preview.LocalScale *= customScale;
    }
}
