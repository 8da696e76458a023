using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Gameplay;

// If several notes are hit together, the singer's shadow sings all but the main one.
public sealed partial class MapData
{
    private const string ShadowColour = "maps/ColorSubCharacter";

    private readonly Dictionary<Character, SubCharacter> subCharactersHash = [];
    private readonly List<Character?> shadows = [];

    /// <summary>Returns the shadows of characters; for those without a shadow, the characters themselves.</summary>
    public List<Character?> GetSubPlayers(List<Character?> characters)
    {
        if (!hasCharacterShadow)
            return characters;
        shadows.Clear();
        for (int i = 0; i < characters.Count; i++)
            shadows.Add(ShadowOf(characters[i]) ?? characters[i]);
        return shadows;
    }

    /// <summary>Creates all shadows during loading.</summary>
    public void PrepareShadows()
    {
        if (!hasCharacterShadow)
            return;
        foreach (var character in Everybody())
            ShadowOf(character);
    }

    /// <summary>Returns all characters of the stage, each of them once.</summary>
    public IEnumerable<Character> Everybody() =>
        new[] { myPlayer, opPlayer, companionPlayer }.Concat(myPlayers).Concat(opPlayers).Concat(companionPlayers)
            .Where(static c => c is { IsDestroyed: false }).Distinct()!;

    private SubCharacter? ShadowOf(Character? character)
    {
        if (character is null or CharacterGif or { hasShadow: false })
            return null;
        if (!subCharactersHash.TryGetValue(character, out var shadow))
            subCharactersHash[character] = shadow = MakeShadow(character);
        shadow.CopyProperty(character);
        return shadow;
    }

    private static SubCharacter MakeShadow(Character character)
    {
        var copy = character.Object.Clone(character.Object.Parent, active: false);
        if (copy.Get<EchoFX>() is { } echo)
            copy.Remove(echo);
        var own = copy.Need<Character>();
        var shadow = copy.Add<SubCharacter>(s => s.CopyFieldsFrom(own));
        copy.Remove(own);
        (copy.Name, copy.Index) = (character.Object.Name + "_Sub", character.Object.Index);   // behind the singer
        shadow.color = Resources.Load<QELColor>(ShadowColour);
        copy.SetActive(true);
        shadow.SetAlpha(0);
        GameController.THIS?.musicController.Add(copy);
        return shadow;
    }
}
