/*
 * Keeps one character in use per role, created on first read from the default empty resource
 * unless a caller has assigned one. ResetSelectedCharacter clears all three together, so the next
 * read of each creates it anew. The collections are separate from this cache: they are public
 * fields, searched by name in GetCollection.
 */
using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Knows all characters and whom the player has chosen for each role.</summary>
public sealed class SelectedCharacterResource : Singleton<SelectedCharacterResource>
{
    /// <summary>
    /// GetCollection compares the name that each collection carries, not the field's name, and
    /// skips null fields. If nothing matches, it throws an ArgumentException.
    /// </summary>
    public CharacterResourceCollection? players, companions, opponents;

    /// <summary>
    /// Null means that the role was neither read nor assigned since the last reset.
    /// </summary>
    private InUseCharacterResource? cachedPlayer, cachedCompanion, cachedOpponent;

    public InUseCharacterResource Player
    {
        get => cachedPlayer ??= InUseCharacterResource.ForPlayer(EmptyCharacterResource.Default);
        // Replaces the cached value, which later reads return until the next reset.
        set => cachedPlayer = value;
    }

    public InUseCharacterResource Companion
    {
        get => cachedCompanion ??= InUseCharacterResource.ForCompanion(EmptyCharacterResource.Default);
        set => cachedCompanion = value;
    }

    public InUseCharacterResource Opponent
    {
        get => cachedOpponent ??= InUseCharacterResource.ForOpponent(EmptyCharacterResource.Default);
        set => cachedOpponent = value;
    }

    /// <param name="index">-1 takes any but the first.</param>
    public bool RandomPlayerSelect(int index) => false;

    public bool RandomCompanionSelect(int index) => false;

    public bool RandomOPSelect(int index) => false;

    /// <param name="name">"players", "companions" or "opponents".</param>
    public CharacterResourceCollection GetCollection(string name) =>
        new[] { players, companions, opponents }.FirstOrDefault(c => c?.name == name) ?? throw new ArgumentException($"could not get collection from name: {name}");

    /// <summary>The next question reads the player's choices again.</summary>
    public void ResetSelectedCharacter() => (cachedPlayer, cachedCompanion, cachedOpponent) = (null, null, null);

    public IEnumerator LoadResourceManagerCor()
    {
        // Makes the method an iterator that ends at its first step, so a caller stepping through
        // it continues without a wait.
        yield break;
    }

    public IEnumerator DownloadResourceManagerCor()
    {
        yield break;
    }

    public void DeleteAllDownloadedAssetFiles()
    {
    }

    public static void DeleteCollectionDownloads(CharacterResourceCollection collection)
    {
    }
}
