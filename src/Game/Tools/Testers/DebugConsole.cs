using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Lies over every scene once the debug flag is on: testers type commands there, and send a play wherever they want it.</summary>
public sealed class DebugConsole : Component
{
    private static DebugConsole? instance;

    /// <summary>All but the button that opens it.</summary>
    public SceneObject panel;
    public SceneObject opener;

    /// <summary>Only for a play.</summary>
    public SceneObject playTools;
    public SceneObject commands;
    public SceneObject commandLine;
    public InputField line;

    /// <summary>There is none before.</summary>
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
