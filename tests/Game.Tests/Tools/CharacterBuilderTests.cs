/*
 * Takes the character builder through editing, using, saving and reopening a character made from a
 * player's own GIF, and through leaving the screen in mid-load. The builder reads the character's
 * JSON and id from its input fields, and its preview loads the films over several frames. The
 * tests therefore wait for the loading to end before they look at what was stored in the
 * preferences or in the character files.
 */
using Engine;
using LanternBeat.Characters;
using Xunit;

namespace LanternBeat.Tools;

public class CharacterBuilderTests
{
    private readonly TestScene scene = new(Assets.Folder);

    /// <summary>An invalid text changes nothing. Using a character also saves it.</summary>
    [Fact]
    public void APlayerBuildsACharacterOfAnOwnGif()
    {
        Preferences.Close();
        string folder = DataFiles.PathOf("characters/gif")!;
        Directory.CreateDirectory(folder);
        // The name has a letter outside ASCII, to show that it survives the JSON and the file
        // system. A copy left by an earlier run is replaced.
        File.Copy(Path.Combine(Assets.Folder, "Characters/gif/dot-idle.gif"), Path.Combine(folder, "Zoë.gif"), overwrite: true);
        var screen = Resources.Load<SceneObject>("Menus/Screens/CharacterBuilder")!.Clone(scene.Add<Canvas>().Object);
        var builder = screen.Find<CharacterBuilderView>()!;
        scene.WaitFor(() => builder.character.isLoaded);
        // The id that the screen suggests doesn't belong to an existing player.
        Assert.Null(SelectedCharacterResource.Instance.players!.Find(builder.inputFieldId.Content));

        builder.inputFieldData.Content = "{ \"id\": \"dot\",\n nothing";
        builder.UseThisCharacter();
        Assert.Equal(("", "dot"), (Preferences.GetString("InUseCharacter"), builder.character.characterData!.id));

        builder.inputFieldData.Content = """{ "id": "lost", "animations": [{ "name": "Idle", "url": "lost.gif" }] }""";
        builder.inputFieldId.Content = "lost";
        builder.UseThisCharacter();
        // With its film missing this character never becomes loaded, so only the end of loading
        // can be awaited.
        scene.WaitFor(() => !builder.character.IsLoading);
        scene.Run(0.1f);
        Assert.Equal("", Preferences.GetString("InUseCharacter"));

        builder.inputFieldData.Content = """{ "id": "built", "animations": [{ "name": "Idle", "url": "Zoë.gif" }, { "name": "Hey", "url": "Zoë.gif" }], "healthbar_colors": [1, 2, 3, 4] }""";
        // With the field cleared, the id is taken from the text, which says built.
        builder.inputFieldId.Content = "";
        builder.OnSaveButtonClick();
        builder.UseThisCharacter();
        builder.OnSwitchCharacterType();   // while the films are still loading
        scene.WaitFor(() => builder.character.isLoaded);
        scene.Run(0.1f);

        // The character without a film was added to the list but not put to use; only the one
        // whose films loaded is in use.
        Assert.Equal(("built", "lost,built"), (Preferences.GetString("InUseCharacter"), Preferences.GetString("GifPlayers")));
        Assert.Equal("Zoë.gif", CharacterGifData.LoadById("built")!.animations[0].url);
        Assert.Null(builder.imgIcon.picture);   // the sample that was shown before has faces
        // There are two animations, so going left from 0 wraps to 1, and going right wraps back.
        builder.OnLeftButtonClick();
        Assert.Equal("1.Hey", builder.statusText.Written);
        builder.OnRightButtonClick();
        Assert.Equal("0.Idle", builder.statusText.Written);

        builder.SwitchForm();
        builder.OnUpdateButtonClick();   // fills the form with the current values of the character
        var fields = new List<InputField>();
        // The fields come in the order of the screen's layout, on which the indices 8 and 3
        // depend.
        builder.transformInputFieldHolder.GetAllBelow(fields);
        // Forty ones are about 1.1e39, beyond the largest float of about 3.4e38.
        fields[8].onEnd.Invoke(new string('1', 40));   // scale; no number can be that large
        fields[3].onEnd.Invoke("200");   // red
        fields[3].onEnd.Invoke("many");
        // The second entry for red is no number, so 200 stays. The edit also appears in the JSON
        // text.
        Assert.Equal([200, 2, 3, 4], CharacterGifData.FromJson(builder.inputFieldData.Content).healthbar_colors);

        builder.ResetCharacter();
        Assert.Equal("", Preferences.GetString("InUseCharacter"));

        // Resetting ends the use of the character but doesn't delete it, so a new screen opens
        // with it.
        var later = Resources.Load<SceneObject>("Menus/Screens/CharacterBuilder")!.Clone(screen.Parent).Find<CharacterBuilderView>()!;
        scene.Run(0.1f);
        Assert.Equal(("built", "built"), (later.inputFieldId.Content, later.character.characterData!.id));
        Assert.Contains("Zoë.gif", later.inputFieldData.Content, StringComparison.Ordinal);

        later.inputFieldId.Content = "frog";
        later.OnSaveButtonClick();
        Assert.Null(CharacterGifData.LoadById("frog"));   // players couldn't choose the game's frog any more
        // The builder saves under a free id instead and writes that into the field.
        Assert.Equal("Zoë.gif", CharacterGifData.LoadById(later.inputFieldId.Content)!.animations[0].url);
    }

    [Fact]
    public void TheSingerIsThereAlsoIfTheScreenWasLeftWhileItsFilmsWereLoading()
    {
        var screen = Resources.Load<SceneObject>("Menus/Screens/CharacterBuilder")!.Clone(scene.Add<Canvas>().Object);
        var builder = screen.Find<CharacterBuilderView>()!;
        scene.Step();
        // Makes sure that the screen is left in the middle of loading, not before or after it.
        Assert.True(builder.character.IsLoading);

        screen.SetActive(false);
        scene.Step();
        screen.SetActive(true);
        scene.WaitFor(() => !builder.character.IsLoading);

        // Loading that was merely broken off would also end the wait above.
        Assert.True(builder.character.isLoaded);
    }
}
