using System.Text.Json;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Lets players make characters from their own GIFs: they describe one, see it dance, and use it in plays.</summary>
public sealed partial class CharacterBuilderView : BPMTick
{
    private const string Saved = "GifPlayers";
    private const string Own = "my-";
    private const string NewId = Own + "singer";

    private static readonly string[] Prefixes = ["", "GF-", "OP-"];
    private static readonly string[] Words = ["bf", "gf", "op"];

    public InputField inputFieldId, inputFieldData;
    public Text statusText;
    public CharacterGif character;

    /// <summary>Description that players start with if they have no character yet.</summary>
    public TextAsset sampleData;

    /// <summary>Marks where the character's feet stand.</summary>
    public SceneObject tFloor;

    /// <summary>One icon for each role.</summary>
    public List<Picture> spritesIcon = [];
    public Image imgIconType, imgIcon, imgIconDie, imgIconFull, imgHealthBarColor;

    private bool isShown;
    private int? wantedRole;   // for which the character is used once it is shown; null for none

    public int animationIndex { get; private set; }

    /// <summary>0 for the player, 1 for the companion, 2 for the opponent.</summary>
    public int roleIndex { get; private set; }

    private CharacterGifData Data => character.characterData!;

    private static string[] SavedIds => Preferences.GetString(Saved).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Shows the described character. If the description can't be read, says where and keeps the old character.</summary>
    public void OnUpdateButtonClick() => Take();

    public void OnLoadButtonClick()
    {
        if (CharacterGifData.LoadById(inputFieldId.Content) is not { } found)
        {
            Complain(TextTranslator.Translate("There is no character {0}.", inputFieldId.Content));
            return;
        }

        inputFieldData.Content = found.ToJson();
        Take();
    }

    public void OnSaveButtonClick() => Save();

    public void CharacterDataToJson() => inputFieldData.Content = Data.ToJson();

    public void OnLeftButtonClick() => Step(-1);

    public void OnRightButtonClick() => Step(1);

    public void OnSwitchCharacterType()
    {
        roleIndex = (roleIndex + 1) % spritesIcon.Count;
        imgIconType.picture = spritesIcon[roleIndex];
        string id = PlayerProgressStore.GetItemInUse(Prefixes[roleIndex]);
        if (CharacterGifData.LoadById(id) is not { } found)
            return;   // the role has one of the game's own characters
        inputFieldId.Content = id;
        inputFieldData.Content = found.ToJson();
        Take();
    }

    /// <summary>Saves the character, because plays read its file. It is put in use only if it can be shown here.</summary>
    public void UseThisCharacter()
    {
        if (inputFieldId.Content.Length == 0)
        {
            Complain(TextTranslator.Translate("Please input character id"));
            return;
        }

        wantedRole = Save() ? roleIndex : null;   // kept, since the player may go on to the next role while films are loading
    }

    /// <summary>Puts the game's own characters in use again.</summary>
    public void ResetCharacter()
    {
        DataStores.Instance.ProfileStore.ClearCharactersInUse();
        SelectedCharacterResource.Instance.ResetSelectedCharacter();
        ToastManager.Instance.showToast(TextTranslator.Translate("Successfully"), mark: ToastMark.Success);
    }

    /// <summary>Shows the record on a new character, because records leave out what is as usual. The one before would lend its faces and colours.</summary>
    public void RefreshCharacter()
    {
        var (before, data) = (character.Object, Data);
        character = Resources.Load<SceneObject>(CharacterGif.Template)!.Clone(before.Parent).Need<CharacterGif>();
        character.Object.Order = before.Order;
        Remove(before);
        before.DestroyNow();
        Add(character.Object);
        character.Take(data);
        character.RefreshGif();
        character.Object.LocalPosition = tFloor.LocalPosition - new System.Numerics.Vector3(Data.FootPosition, 0);
        (isShown, wantedRole) = (false, null);
    }

    protected override void OnEnable()
    {
        if (!isShown && character.characterData is not null)
            character.RefreshGif();   // the screen was closed while films were loading, which has stopped them
    }

    protected override void OnStart()
    {
        base.OnStart();
        // While another singer is in use, the player's own one is still here; otherwise the sample would be saved over it.
        var found = CharacterGifData.LoadById(PlayerProgressStore.GetItemInUse("")) ?? SavedIds.Select(CharacterGifData.LoadById).LastOrDefault(static saved => saved is not null);
        inputFieldId.Content = found?.id ?? NewId;
        inputFieldData.Content = found?.ToJson() ?? sampleData.Text;
        Take();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (isShown || character.IsLoading)
            return;
        isShown = true;
        if (Data.animations.Find(a => a.url.Length > 0 && !character.HasAnimation(a.name)) is { } missing)
            Complain(TextTranslator.Translate("The film {0} can't be shown.", missing.url));
        (imgIcon.picture, imgIconDie.picture, imgIconFull.picture) = (character.icon, character.iconDie, character.iconFull);
        imgHealthBarColor.tint = character.healthBarColor;
        if (!character.isLoaded)
            return;
        Step(0);
        if (wantedRole is { } role)
            Use(role);
    }

    private static void Complain(string text) => ToastManager.Instance.showToast(text, mark: ToastMark.Error);

    private bool Take()
    {
        try
        {
            character.characterData = CharacterGifData.FromJson(inputFieldData.Content);
        }
        catch (JsonException wrong)
        {
            Complain(TextTranslator.Translate("Line {0} can't be read.", (wrong.LineNumber ?? 0) + 1));
            return false;
        }

        if (inputFieldId.Content.Length == 0)
            inputFieldId.Content = Data.id;
        if (form.IsActive)
            LoadListCharacterDataIntoTextField();   // the old lines would change the old character
        RefreshCharacter();
        return true;
    }

    private bool Save()
    {
        if (!Take())
            return false;
        if (SelectedCharacterResource.Instance.Has(inputFieldId.Content))
            inputFieldId.Content = Own + inputFieldId.Content;   // it would take the place of the game's singer with this id for ever
        Data.id = inputFieldId.Content;
        if (!Data.Save())
        {
            Complain(TextTranslator.Translate("Failed"));
            return false;
        }

        Preferences.SetString(Saved, string.Join(',', SavedIds.Except([Data.id]).Append(Data.id)));
        return true;
    }

    private void Use(int role)
    {
        PlayerProgressStore.SetItemInUse(Prefixes[role], Data.id);
        SelectedCharacterResource.Instance.ResetSelectedCharacter();
        ToastManager.Instance.showToast(TextTranslator.Translate("Character changed to {0} as {1}", Data.id, Words[role]), mark: ToastMark.Success);
    }

    private void Step(int by)
    {
        int count = Data.animations.Count;
        if (count == 0)
            return;
        animationIndex = (animationIndex + by + count) % count;
        string name = Data.animations[animationIndex].name;
        character.SetTrigger(name);
        statusText.Set($"{animationIndex}.{name}");
    }
}
