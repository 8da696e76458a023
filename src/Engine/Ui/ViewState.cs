namespace Engine;

/// <summary>Saves the view state of widgets when their scene is left, and restores it when the scene is opened again. Ends with the program.</summary>
internal static class ViewState
{
    public static void Save<T>(Component widget, T value) where T : notnull => Scenes.Runner.ViewState[Name(widget)] = value;

    public static T Load<T>(Component widget, T defaultValue) => Scenes.Runner.ViewState.TryGetValue(Name(widget), out object? value) ? (T)value : defaultValue;

    private static string Name(Component widget) => $"{Scenes.ActiveName}: {widget}";
}
