using System.Globalization;
using System.Numerics;
using Engine;

namespace LanternBeat.Tools;

// A form with single values, for players who don't want to write the description themselves.
public sealed partial class CharacterBuilderView
{
    private static readonly string[] Colours = ["Red", "Green", "Blue"];

    /// <summary>Templates for a line of the form: a label with a text field, and a label with a switch.</summary>
    public SceneObject prefabInlineInputFieldText, prefabToggle;
    public SceneObject transformInputFieldHolder;

    /// <summary>Shown instead of the description.</summary>
    public SceneObject form;

    public void SwitchForm()
    {
        form.SetActive(!form.IsActive);
        inputFieldData.Object.SetActive(!form.IsActive);
        if (form.IsActive)
            LoadListCharacterDataIntoTextField();
    }

    /// <summary>Creates a line for every value. A change applies to the character at once, but is only stored when it is saved.</summary>
    public void LoadListCharacterDataIntoTextField()
    {
        while (transformInputFieldHolder.Children.Count > 0)
            transformInputFieldHolder.Children[0].DestroyNow();
        var data = Data;
        Line("Id", data.id, text => data.id = text);
        Line("Health Icon", data.health_icon_url, text => data.health_icon_url = text);
        Line("Health Die Icon", data.health_icon_die_url, text => data.health_icon_die_url = text);
        Lines("Foot Position", data.footPosition, "X", "Y");
        var isPlayer = Line(prefabToggle, "Is Player").Find<Toggle>()!;
        isPlayer.IsOn = data.is_player;
        isPlayer.onChange.Add(on =>
        {
            data.is_player = on;
            CharacterDataToJson();
        });
        Lines("Health Bar Colors", data.healthbar_colors, Colours);
        Lines("Miss Colors", data.miss_colors, Colours);
        Lines("Camera Position", data.camera_position, "X", "Y");
        Line("Sing Duration", data.sing_duration, (float number) => data.sing_duration = number);
        Line("Scale", data.scale, (float number) => data.scale = number);
        Line("Speed", data.speed, (float number) => data.speed = number);
        Line("Dance Every Num Beats", data.danceEveryNumBeats, (int number) => data.danceEveryNumBeats = number);
        foreach (var animation in data.animations)
        {
            Line(animation.name, animation.url, text => animation.url = text);
            Line("Speed", animation.speed, (float number) => animation.speed = number);
            Line("Scale", animation.scale, (float number) => animation.scale = number);
            Line("X Offset", animation.xOffset, (float number) => animation.xOffset = number);
            Line("Y Offset", animation.yOffset, (float number) => animation.yOffset = number);
        }
    }

    /// <summary>Creates a line for each number of a list. If there are more numbers than names, the others get the last name.</summary>
    private void Lines<T>(string label, T[] values, params string[] names) where T : struct, INumber<T>
    {
        for (int i = 0; i < values.Length; i++)
        {
            int place = i;
            Line($"{label} {names[Math.Min(i, names.Length - 1)]}", values[i], (T number) => values[place] = number);
        }
    }

    /// <summary>Creates a line for a number. Other texts are ignored.</summary>
    private void Line<T>(string label, T value, Action<T> use) where T : struct, INumber<T> =>
        Line(label, value.ToString(null, CultureInfo.InvariantCulture), text =>
        {
            if (T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number))
                use(number);
        });

    private void Line(string label, string value, Action<string> use)
    {
        var field = Line(prefabInlineInputFieldText, label).Find<InputField>()!;
        field.Content = value;
        field.onEnd.Add(text =>
        {
            use(text);
            CharacterDataToJson();
        });
    }

    private SceneObject Line(SceneObject template, string label)
    {
        var made = template.Clone(transformInputFieldHolder);
        made.Child("Words")!.Need<Text>().Set(label);
        return made;
    }
}
