/*
 * Shows the chosen item as a living object. ShowPreview clears the old preview and starts a
 * routine that loads a template, places its copy and then repeats its touch effect until it is
 * stopped. Subclasses can replace the loading in LoadPreviewRoutine or adjust the result in
 * OnPreviewCreated. The running routine is kept in selectRoutine, so that ClearPreview can end it.
 */
using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

// What is being looked at, alive.
public partial class CharacterSelect
{
    private const int Tempo = 100;
    private const float TouchEverySeconds = 1.5f;
    private const int Lanes = 4;

    /// <summary>Where templates of previews lie, by the ids of the items.</summary>
    public string prefabFolder = "chars";

    /// <summary>In the middle of the window instead of where its template says.</summary>
    public bool isResetPosition = true;
    public float customScale = 1;

    /// <summary>The preview lies in it.</summary>
    public SceneObject? tCharacterShow;

    /// <summary>Shown for whoever has a voice.</summary>
    public CharacterVoiceButton? gButtonVoice;

    private Routine? selectRoutine;

    /// <summary>A routine that yields the preview, a copy that lies in <see cref="tCharacterShow"/>.</summary>
    protected virtual IEnumerator LoadPreviewRoutine(SelectItem item)
    {
        var loading = Resources.LoadAsync<SceneObject>($"{prefabFolder}/{item.Id}");
        yield return loading;
        if (loading.Result is { } template)
            yield return template.Clone(tCharacterShow);
        else
            Log.Error($"Selection not found in Resources/{prefabFolder}. Check the id in CharacterSelectCell->characterModel");
    }

    /// <summary>It stands where it belongs, and begins to move.</summary>
    protected virtual void OnPreviewCreated(SceneObject preview) { }

    private void ShowPreview(SelectItem item)
    {
        // Comes before the check, so the old preview disappears even if no new one can be shown.
        ClearPreview();
        if (tCharacterShow is null || !Object.ActiveInScene)
            return;
        selectRoutine = StartRoutine(ShowPreviewRoutine(item));
    }

    private void ClearPreview()
    {
        // Stopped before the children are destroyed; otherwise a load still under way could add
        // its preview afterwards.
        selectRoutine?.Stop();
        tCharacterShow.Alive()?.DestroyChildren();
        gButtonVoice.Alive()?.SetActive(false);
    }

    private IEnumerator ShowPreviewRoutine(SelectItem item)
    {
        SceneObject? preview = null;
        var loading = LoadPreviewRoutine(item);
        // Steps through the loader by hand: a SceneObject is kept as the preview, and anything
        // else is passed on to be waited for.
        while (loading.MoveNext())
        {
            if (loading.Current is SceneObject made)
                preview = made;
            else
                yield return loading.Current;
        }

        if (preview is null)
            yield break;
        Place(preview, item);
        OnPreviewCreated(preview);
        preview.Get<TextScoreBonusEffect>()?.Preview();
        preview.Get<IntroData>()?.Preview();
        // Ends at once without a TouchEffect. With one, the condition stays true, and only
        // stopping the routine ends the loop.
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
            preview.LocalScale = new(character.characterSelectionScale);
            preview.Add<BPMTick>(static t => t.bpm = Tempo).Add(preview);
            // ClearPreview has hidden the button, so it reappears only for a character with voice
            // data.
            gButtonVoice?.SetActive(character.HasVoiceData());
            if (character.HasVoiceData() && item.Resource is { } resource)
                gButtonVoice?.Enable(resource);
        }

        if (preview.Get<MapData>() is { } stage)
        {
            // Hides the stage's own performers, leaving only the stage to look at.
            stage.myPlayer?.SetActive(false);
            stage.companionPlayer?.SetActive(false);
            stage.opPlayer?.SetActive(false);
        }

        preview.Get<HealthBar>()?.Init();
        if (isResetPosition)
            preview.LocalPosition = default;
        preview.LocalRotation = default;
        // Multiplies instead of assigning, to keep the scale set above or in the template: 0.8
        // with a customScale of 1.5 gives 1.2.
        preview.LocalScale *= customScale;
    }
}
