using Engine;
using LanternBeat.Core;
using LanternBeat.Tools;

namespace LanternBeat.Ui;

/// <summary>Lets the player choose a language. The screens follow when the list closes.</summary>
public sealed class LanguageSettingPopup : Component
{
    /// <summary>The sleeping pattern of a line.</summary>
    public Toggle prefab;

    /// <summary>Where the lines stand.</summary>
    public SceneObject container;
    public TabGroup tabController;

    /// <summary>For whoever names the language somewhere else.</summary>
    public SceneEvent onClose = new();

    private readonly List<Toggle> languageHeaders = [];

    public void OnSelectLanguage(string code)
    {
        int index = Array.IndexOf(GameConfig.LANGUAGES_CODE, code);
        if (index >= 0)
            SettingController.CurrentLanguage = index;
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

    protected override void OnEnable() => tabController.Choose(SettingController.CurrentLanguage);

    protected override void OnDisable()
    {
        TextTranslator.RefreshAll();
        onClose.Invoke();
    }
}
