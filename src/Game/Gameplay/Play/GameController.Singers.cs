using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Loads the characters on the stage: those that the player has chosen, else those of the song, else those of the stage.
public partial class GameController
{
    private static IPlayerStorage Choices => DataStores.Instance.ProfileStore;

    /// <param name="characterSource">The song's own stage if another one is shown; null otherwise.</param>
    public virtual IEnumerator LoadMyPlayer(MapData? characterSource) =>
        LoadSinger(CharacterRole.Player, Choices.IsCharacterChanged ? SelectedCharacterResource.Instance.Player : null, characterSource);

    public virtual IEnumerator LoadCompanionPlayer(MapData? characterSource) =>
        LoadSinger(CharacterRole.Companion, Choices.IsCompanionChanged ? SelectedCharacterResource.Instance.Companion : null, characterSource);

    public virtual IEnumerator LoadOPPlayer(MapData? characterSource) =>
        LoadSinger(CharacterRole.Opponent, Choices.IsOpponentChanged ? SelectedCharacterResource.Instance.Opponent : null, characterSource);

    /// <summary>Runs the loading routine of a service up to the first loaded object, and passes that on if it has the wanted type.</summary>
    protected static IEnumerator TakeFirst<T>(IEnumerator loading, Action<T> use) where T : class
    {
        foreach (object? value in loading)
        {
            if (value is not ResourceLoadResult { LoadedObject: { } found })
            {
                yield return value;
                continue;
            }

            if ((found as T ?? (found as SceneObject)?.Get<T>() ?? (found as Component)?.Object as T) is { } wanted)
                use(wanted);
            yield break;
        }
    }

    private IEnumerator LoadSinger(CharacterRole role, InUseCharacterResource? chosen, MapData? source)
    {
        var stage = mapData!;
        if (stage.GetCharacter(role) is null)
            yield break;
        Character? guest = null;
        if (chosen is not null && stage.isAllowChangeCharacter)
        {
            yield return TakeFirst<Character>(Load((Cosmetic)role), template => guest = template.Object.Clone(active: false).Need<Character>());
            if (guest is not null)
            {
                guest.characterResource = chosen;
                yield return guest.LoadCharacterResource();
            }
        }

        if (guest is CharacterGif { isLoaded: false })
            guest.Object.DestroyNow();   // without its pictures the place would stay empty
        else if (guest is not null)
            stage.ChangeCharacterInfo(stage.GetCharacter(role)!, guest, role);
        else if (source?.GetCharacter(role) is { } own)
            stage.ChangeCharacterInfo(stage.GetCharacter(role)!, own, role);

        var main = stage.GetCharacter(role)!;
        if (main.characterResource is null && SelectedCharacterResource.Instance.players?.characterResources.Find(known => known.Icon == main.icon) is { } itself)
            main.characterResource = InUseCharacterResource.ForStage(itself);   // so that it has the same skills as when the player chooses it
        main.SetActive(true);
        foreach (var singer in stage.GetSide(role).Append(main).Distinct().Where(s => s != guest))
            yield return singer.LoadCharacterResource();
    }
}
