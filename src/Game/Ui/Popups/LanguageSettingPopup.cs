using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Lets the player choose a language. The screen is translated when the popup closes.</summary>
public sealed class LanguageSettingPopup : Component
{
    /// <summary>Inactive template of a line.</summary>
    public Toggle prefab;
    public SceneObject container;
    public TabGroup tabController;

    /// <summary>Raised when the popup has closed, so that other screens can show the chosen language.</summary>
    public SceneEvent onClose = new();

    private readonly List<Toggle> languageHeaders = [];

    public void OnSelectLanguage(string code)
    {
        int index = Array.IndexOf(GameConfig.LANGUAGES_CODE, code);
        if (index >= 0)
            Settings.CurrentLanguage = index;
    }

    protected override void OnCreate()
    {
        for (int i = 0; i < GameConfig.LANGUAGES_NAME.Length; i++)
        {
            var line = prefab.Clone(container);
            line.Object.Child("Label")!.Need<Text>().Set(GameConfig.LANGUAGES_NAME[i]);
            languageHeaders.Add(line);
        }

        tabController.onChange.Add(index => OnSelectLanguage(GameConfig.LANGUAGES_CODE[index]));
    }

    protected override void OnEnable() => tabController.Choose(Settings.CurrentLanguage);

    protected override void OnDisable()
    {
        TextTranslator.RefreshAll();
        onClose.Invoke();
    }
}
