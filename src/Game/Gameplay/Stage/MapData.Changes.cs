using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Replaces characters.
public sealed partial class MapData
{
    private static GameController? Play => GameController.THIS;

    /// <summary>Returns the main character of a side, or null.</summary>
    public Character? GetCharacter(CharacterRole role) => role switch
    {
        CharacterRole.Companion => companionPlayer,
        CharacterRole.Opponent => opPlayer,
        _ => myPlayer,
    };

    /// <summary>Returns all characters of a side.</summary>
    public List<Character> GetSide(CharacterRole role) => role switch
    {
        CharacterRole.Companion => companionPlayers,
        CharacterRole.Opponent => opPlayers,
        _ => myPlayers,
    };

    /// <summary>Swaps the parts of player and opponent. The characters keep their places.</summary>
    public void SwapCharacter()
    {
        foreach (var character in myPlayers.Append(myPlayer))
            character?.SetSwapDirection(CharacterRole.Player);
        foreach (var character in opPlayers.Append(opPlayer))
            character?.SetSwapDirection(CharacterRole.Opponent);
        (myPlayer, opPlayer) = (opPlayer, myPlayer);
        (myPlayers, opPlayers) = (opPlayers, myPlayers);
        (activeMyPlayer, activeOpPlayer) = (myPlayer, opPlayer);
    }

    /// <summary>Puts a character in the place of another one, with a matching size and direction.</summary>
    public static void ReplaceCharacterObject(Character old, Character fresh)
    {
        var (place, standing) = (old.Object, fresh.Object);
        standing.SetParent(place.Parent);
        float size = fresh.characterSelectionScale / old.characterSelectionScale;
        bool isMirrored = fresh.isPlayerPrefab != old.isPlayerPrefab;
        standing.LocalScale = new(place.LocalScale.X * (isMirrored ? -size : size), place.LocalScale.Y * size, 1);
        fresh.SetPosition(old);
        (standing.Order, standing.Index, standing.Name) = (place.Order, place.Index, place.Name);
    }

    /// <summary>Gives a part to another character, and destroys the one that had it.</summary>
    public void ChangeCharacterInfo(Character old, Character fresh, CharacterRole role)
    {
        ReplaceCharacterObject(old, fresh);
        Cast(role, fresh);
        var side = GetSide(role);
        side.Remove(old);
        if (!side.Contains(fresh))
            side.Add(fresh);
        fresh.SetSwapDirection(role);
        Play?.musicController.Remove(old.Object);
        Play?.musicController.Add(fresh.Object);
        old.Object.DestroyNow();
    }

    public void ChangeMyPlayerInMap(SceneObject? o) => Change(o, nameof(ChangeMyPlayerInMap), CharacterRole.Player);

    public void ChangeOpPlayerInMap(SceneObject? o) => Change(o, nameof(ChangeOpPlayerInMap), CharacterRole.Opponent);

    public void ChangeCompanionInMap(SceneObject? o) => Change(o, nameof(ChangeCompanionInMap), CharacterRole.Companion);

    private void Cast(CharacterRole role, Character character)
    {
        if (role == CharacterRole.Companion)
            companionPlayer = activeCompanionPlayer = character;
        else if (role == CharacterRole.Opponent)
            opPlayer = activeOpPlayer = character;
        else
            myPlayer = activeMyPlayer = character;
    }

    /// <summary>Gives a part to another character of the stage. If the sides are swapped, so is the part, since charts don't know about that.</summary>
    private void Change(SceneObject? o, string what, CharacterRole role)
    {
        if (o is null || Play is not { } play)
            return;
        DebugLogger.Log($"{what} {o.Name}");
        if (o.Get<Character>() is not { } character)
        {
            Log.Error("Character change failed: no Character component");
            return;
        }

        if (PlaySetup.Current.IsSwapped && role != CharacterRole.Companion)
            role = role == CharacterRole.Player ? CharacterRole.Opponent : CharacterRole.Player;
        GetCharacter(role)?.ResetSpritePosition();
        Cast(role, character);
        play.musicController.Add(o);
        if (role != CharacterRole.Companion)
            play.healthBar.UpdateBar(true);
    }
}
