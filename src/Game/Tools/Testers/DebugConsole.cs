using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Lies over every scene in debug mode. Testers type commands here, and move a play to any point.</summary>
public sealed class DebugConsole : Component
{
    private static DebugConsole? instance;

    /// <summary>Everything except the button that opens it.</summary>
    public SceneObject panel;
    public SceneObject opener;

    /// <summary>Shown only during a play.</summary>
    public SceneObject playTools;
    public SceneObject commands;
    public SceneObject commandLine;
    public InputField line;

    /// <summary>Switches on debug mode and creates the console.</summary>
    public static void TurnOn()
    {
        PlayerProgressStore.IsDebugMode = true;
        DebugList.Register();
        Overlay.Need(ref instance, "Tools/DebugConsole");
    }

    public void Toggle()
    {
        panel.SetActive(!panel.IsActive);
        if (!panel.IsActive)
            return;
        while (commands.Children.Count > 0)
            commands.Children[0].DestroyNow();
        foreach (var command in DebugCommands.All)
        {
            var made = commandLine.Clone(commands);
            made.Find<Text>()!.Set($"{command.Key}   {command.Label}");
            made.Need<Button>().onClick.Add(() => line.Content = command.Key + " ");
        }
    }

    public void Run()
    {
        bool isDone = DebugCommands.Run(line.Content);
        ToastManager.Instance.showToast(line.Content, mark: isDone ? ToastMark.Success : ToastMark.Error);
    }

    protected override void OnUpdate()
    {
        opener.SetActive(PlayerProgressStore.IsDebugMode);
        if (!PlayerProgressStore.IsDebugMode)
            panel.SetActive(false);
        playTools.SetActive(GameController.THIS is not null);
    }
}
