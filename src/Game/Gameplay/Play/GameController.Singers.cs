using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Who stands on the stage: whom the player has chosen, else whom the song brings along, else whom the stage has.
public partial class GameController
{
    private static IPlayerStorage Choices => DataStores.Instance.ProfileStore;

    /// <param name="characterSource">The song's stage, if another one stands in its place.</param>
    public virtual IEnumerator LoadMyPlayer(MapData? characterSource) =>
        LoadSinger(CharacterRole.Player, Choices.IsCharacterChanged ? SelectedCharacterResource.Instance.Player : null, characterSource);

    public virtual IEnumerator LoadCompanionPlayer(MapData? characterSource) =>
        LoadSinger(CharacterRole.Companion, Choices.IsCompanionChanged ? SelectedCharacterResource.Instance.Companion : null, characterSource);

    public virtual IEnumerator LoadOPPlayer(MapData? characterSource) =>
        LoadSinger(CharacterRole.Opponent, Choices.IsOpponentChanged ? SelectedCharacterResource.Instance.Opponent : null, characterSource);

    /// <summary>Passes on the waits of a service, and hands over the first thing that it gives.</summary>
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
            guest.Object.DestroyNow();   // without its films the place would stay empty
        else if (guest is not null)
            stage.ChangeCharacterInfo(stage.GetCharacter(role)!, guest, role);
        else if (source?.GetCharacter(role) is { } own)
            stage.ChangeCharacterInfo(stage.GetCharacter(role)!, own, role);

        var main = stage.GetCharacter(role)!;
        if (main.characterResource is null && SelectedCharacterResource.Instance.players?.characterResources.Find(known => known.Icon == main.icon) is { } itself)
            main.characterResource = InUseCharacterResource.ForStage(itself);   // with the skills that it has when it is chosen
        main.SetActive(true);
        foreach (var singer in stage.GetSide(role).Append(main).Distinct().Where(s => s != guest))
            yield return singer.LoadCharacterResource();
    }
}
