using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

// The preview of the chosen item.
public partial class CharacterSelect
{
    private const int Tempo = 100;
    private const float TouchEverySeconds = 1.5f;
    private const int Lanes = 4;
    private const double LongSeconds = 0.5;
    private const float Greeting = 0.08f;   // share by which a new preview grows for a moment
    private const float GreetingSeconds = 0.25f;

    /// <summary>Whether locked items show their icon instead of a live preview.</summary>
    public bool isShowAvatarWhenLocked = true;

    /// <summary>Whether the preview is centred instead of standing where its template puts it.</summary>
    public bool isResetPosition = true;
    public float customScale = 1;

    /// <summary>Parent of the preview.</summary>
    public SceneObject? tCharacterShow;

    /// <summary>Icon that is shown instead of a live preview, with a lock if the item is locked.</summary>
    public Image? imgCharacterAvatar;

    /// <summary>Shown for characters that have a voice.</summary>
    public CharacterVoiceButton? gButtonVoice;

    /// <summary>Shown if the preview takes long to load.</summary>
    public SceneObject? gLoading;

    private Routine? selectRoutine;
    private double loadingSince = double.PositiveInfinity;

    /// <summary>Whether no preview is being loaded or moving.</summary>
    private bool IsPreviewOver => selectRoutine is null or { IsDone: true };

    /// <summary>Loads the preview of an item. The routine yields it as a copy inside <see cref="tCharacterShow"/>, or shows the icon instead.</summary>
    protected virtual IEnumerator LoadPreviewRoutine(SelectItem item)
    {
        if (item.Resource is { } resource && IsSeenAlive(item))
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

    /// <summary>Whether the item has a live preview now. Otherwise its icon is shown.</summary>
    protected virtual bool IsSeenAlive(SelectItem item) => !isShowAvatarWhenLocked || IsUnlocked(item);

    protected void ShowAvatar(SelectItem item)
    {
        if (imgCharacterAvatar is null)
            return;
        imgCharacterAvatar.picture = item.Icon;
        imgCharacterAvatar.Object.Child("Lock")?.SetActive(!IsUnlocked(item));
        imgCharacterAvatar.SetActive(true);
    }

    /// <summary>Called when the preview has been placed.</summary>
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
