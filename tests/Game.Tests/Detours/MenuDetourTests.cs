using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Detours;

/// <summary>Finds all menus, and the popups that their buttons open, by itself. A new screen needs nothing to be compared, too.</summary>
public sealed class MenuDetourTests : FreshStores
{
    private readonly HashSet<string> others = [];   // buttons that open no popup

    [Fact]
    public void EveryMenuAndPopupIsTheSameAfterEveryOther()
    {
        Menu[] menus = [.. Evening.Menus.Select(Find)];
        var evening = new Evening();
        var wrong = new List<string>();
        string before = SceneNames.Home;

        foreach (var menu in AfterEachOther(menus))
            Open(menu);
        foreach (var menu in menus)
        {
            Open(menu);
            foreach (var (button, look) in menu.Popups)
            {
                evening.Press(button);
                Compare(button, look);
                evening.GoBack();
            }
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        void Open(Menu menu)
        {
            evening.Open(menu.Name);
            Compare(menu.Name, menu.Look);
        }

        void Compare(string what, string[] fresh)
        {
            string[] now = Evening.Look();
            if (!now.SequenceEqual(fresh))
                wrong.Add($"{what} after {before}:\n  {string.Join("\n  ", fresh.Except(now).Select(static line => "- " + line).Concat(now.Except(fresh).Select(static line => "+ " + line)))}");
            before = what;
        }
    }

    /// <summary>Returns each menu many times, so that each comes directly after each other one.</summary>
    private static IEnumerable<Menu> AfterEachOther(Menu[] menus)
    {
        for (int i = 0; i < menus.Length; i++)
        {
            for (int j = i + 1; j < menus.Length; j++)
            {
                yield return menus[i];
                yield return menus[j];
            }
        }
    }

    /// <summary>Looks at a menu and its popups in a fresh start. A popup is what opens without storing anything and closes with Escape.</summary>
    private Menu Find(string name)
    {
        var evening = new Evening();
        evening.Open(name);
        var menu = new Menu(name, Evening.Look(), []);
        foreach (string button in Evening.Buttons().Select(static found => $"{found.Object}").Distinct().ToList())
        {
            string kind = button.Split(name)[^1];   // the lists of all modes have the same buttons
            if (others.Contains(kind))
                continue;
            string[] stored = Evening.Stored;
            evening.Press(button);
            string[] look = Evening.Look();
            evening.GoBack();
            bool IsSame() => stored.SequenceEqual(Evening.Stored) && Evening.Look().SequenceEqual(menu.Look);
            if (IsSame())
            {
                menu.Popups.Add((button, look));
                continue;
            }

            others.Add(kind);
            evening.Open(name);
            if (IsSame())
                continue;   // it only led elsewhere
            evening = new Evening();
            evening.Open(name);
        }

        return menu;
    }

    private sealed record Menu(string Name, string[] Look, List<(string Button, string[] Look)> Popups);
}
