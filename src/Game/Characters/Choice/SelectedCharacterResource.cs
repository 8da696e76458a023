using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>Knows all characters, and which of them the player has chosen for each role.</summary>
public sealed class SelectedCharacterResource : Singleton<SelectedCharacterResource>
{
    private const string Folder = "characters/collections/";

    private readonly Role player = new("players", "Player :: inUseCharacter", "", static () => DataStores.Instance.ProfileStore.CharacterInUse, InUseCharacterResource.ForPlayer);
    private readonly Role companion = new("companions", "Companion :: inUseCompanionCharacter", "GF-", static () => DataStores.Instance.ProfileStore.CompanionInUse, InUseCharacterResource.ForCompanion);
    private readonly Role opponent = new("opponents", "Opponent :: inUseOPCharacter", "OP-", static () => DataStores.Instance.ProfileStore.OpponentInUse, InUseCharacterResource.ForOpponent);

    public ResourceManager? resourceManager { get; private set; }

    public CharacterResourceCollection? players => player.Collection;

    public CharacterResourceCollection? companions => companion.Collection;

    public CharacterResourceCollection? opponents => opponent.Collection;

    public InUseCharacterResource Player
    {
        get => player.InUse;
        set => player.InUse = value;
    }

    public InUseCharacterResource Companion
    {
        get => companion.InUse;
        set => companion.InUse = value;
    }

    public InUseCharacterResource Opponent
    {
        get => opponent.InUse;
        set => opponent.InUse = value;
    }

    private IEnumerable<Role> Roles => [player, companion, opponent];

    /// <summary>Reads the collections in the background, so that nobody has to wait for them later. A routine.</summary>
    public static IEnumerator ReadAhead()
    {
        foreach (string name in (string[])["players", "companions", "opponents"])
            yield return Resources.LoadAsync<CharacterResourceCollection>(Folder + name);
    }

    /// <summary>Puts another character in use. Returns false if there is only one.</summary>
    /// <param name="index">Place in the collection; counting goes on from the start after the last one. -1 takes a random one, but never the first.</param>
    public bool RandomPlayerSelect(int index) => player.Select(index);

    public bool RandomCompanionSelect(int index) => companion.Select(index);

    public bool RandomOPSelect(int index) => opponent.Select(index);

    /// <param name="name">"players", "companions" or "opponents".</param>
    public CharacterResourceCollection GetCollection(string name) =>
        Roles.FirstOrDefault(r => r.Name == name)?.Collection ?? throw new ArgumentException("could not get collection from name: " + name);

    /// <summary>Whether one of the game's own characters has this id, in any role.</summary>
    public bool Has(string id) => Roles.Any(r => r.Collection.Find(id) is not null);

    /// <summary>Finds a stage's own singer by the icon on the health bar. Returns null if no character has it.</summary>
    public InUseCharacterResource? FindOnStages(Picture face) =>
        Roles.SelectMany(r => r.Collection.characterResources).FirstOrDefault(r => r.Icon == face) is { } found ? InUseCharacterResource.ForStage(found) : null;

    /// <summary>Drops what is known of the player's choices, so that they are read again when they are needed.</summary>
    public void ResetSelectedCharacter()
    {
        foreach (var role in Roles)
            role.Forget();
        CustomObjectCacheManager.Instance.ForgetCharacters();
    }

    /// <summary>Uses the newest collections that are on this device. A routine.</summary>
    public IEnumerator LoadResourceManagerCor()
    {
        DebugLogger.Log("SelectedCharacterResource :: LoadResourceManagerCor");
        resourceManager ??= Resources.Load<ResourceManager>("characters/ResourceManager");
        return Adopt(ResourceManager.LoadFromCache());
    }

    /// <summary>Downloads newer collections, if the server has any. A routine.</summary>
    public IEnumerator DownloadResourceManagerCor()
    {
        DebugLogger.Log("SelectedCharacterResource :: DownloadResourceManagerCor");
        return Adopt(ResourceManager.Download());
    }

    public void DeleteAllDownloadedAssetFiles()
    {
        foreach (var role in Roles)
            DeleteCollectionDownloads(role.Collection);
        ResourceManager.DeleteDownloadedFile();
    }

    public static void DeleteCollectionDownloads(CharacterResourceCollection collection)
    {
        foreach (var resource in collection.characterResources)
            resource.DeleteDownloadedFiles();
    }

    protected override void Initialize() => StartRoutine(LoadResourceManagerCor());

    private IEnumerator Adopt(IEnumerator loading)
    {
        foreach (object? value in loading)
        {
            if (value is ResourceLoadResult { LoadedObject: ResourceManager loaded })
            {
                resourceManager = loaded;
                player.Take(loaded.players);
                companion.Take(loaded.companions);
                opponent.Take(loaded.opponents);
            }

            yield return value;
        }
    }

    /// <summary>One of the three roles: its collection, and the player's choice.</summary>
    private sealed class Role(string name, string logName, string kind, Func<string> chosenId, Func<CharacterResource, InUseCharacterResource> wrap)
    {
        private CharacterResourceCollection? collection;
        private InUseCharacterResource? inUse;
        private (string Id, DateTime ChangedAt) file;   // where the player's own character was looked for

        public string Name => name;

        public CharacterResourceCollection Collection => collection ??= Resources.Load<CharacterResourceCollection>(Folder + name) ?? new() { name = name };

        public InUseCharacterResource InUse
        {
            get
            {
                // The player may have edited the character's file since then, or put it back.
                if (inUse is not null && CharacterGifData.ChangedAt(file.Id) != file.ChangedAt)
                {
                    Forget();
                    CustomObjectCacheManager.Instance.ForgetCharacters();
                }

                return inUse ??= wrap(Find(chosenId()));
            }
            set => (inUse, file) = (value, ("", default));
        }

        public void Forget() => inUse = null;

        public void Take(CharacterResourceCollection? newer)
        {
            collection = newer ?? collection;
            Forget();   // the choice may have changed in it, or exist only there
        }

        public bool Select(int index)
        {
            var all = Collection.characterResources;
            bool hasChoice = all.Count > 1;
            if (hasChoice)
                PlayerProgressStore.SetItemInUse(kind, all[index < 0 ? Dice.Next(all.Count - 1) + 1 : index % all.Count].Id);
            Forget();
            return hasChoice;
        }

        private CharacterResource Find(string id)
        {
            DebugLogger.Log($"SelectedCharacterResource :: {logName}: {id}");
            file = (id, CharacterGifData.ChangedAt(id));
            return id.Length > 0 && CharacterGifData.LoadById(id) is { } own ? CharacterResource.FromGifData(own) : Collection.Find(id) ?? EmptyCharacterResource.Default;
        }
    }
}
