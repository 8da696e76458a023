/*
 * Checks that clearing, backing up or restoring the player's data leaves the menus as they are
 * after a fresh start with that data. Do runs the action against a local server, and Look then
 * writes down what each menu shows. This happens twice: in an evening without earlier presses, and
 * in one where PressAll has used the buttons first. Both begin the action with the same saved
 * data, so a line that differs comes from something kept outside of it.
 */
using System.Text;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Tools;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Detours;

/// <summary>Whoever lets the game remember something learns here whether it must be a <see cref="RunValue{T}"/>. Presses all buttons of all menus, and finds new ones by itself.</summary>
public sealed class ProgressDetourTests : FreshStores
{
    private const string Answer = """{ "success": true, "backupDatas": [{ "key": "PlayerCoin", "data": "70" }, { "key": "ChallengeStorage_GetOver_fair-1_light-up", "data": "1" }] }""";

    [Theory]
    [InlineData("Clear data")]
    [InlineData("Back up")]
    [InlineData("Restore")]
    public void MenusAreThoseOfAFreshStartAfter(string action)
    {
        var evening = new Evening();
        var data = Evening.Save();
        // The expected lines come from a new evening that starts with the data Do returns, not
        // from the one in which the action ran.
        string[] fresh = Look(new(Do(action, evening)));

        evening = new();
        foreach (string menu in Evening.Menus)
            PressAll(evening, menu);
        Evening.Load(data);   // only what is remembered is different now
        Do(action, evening);
        string[] now = Look(evening);

        // The message lists lines that are only in the fresh start with "-" and those only in the
        // used one with "+". Except compares sets, so a mere change of order fails with an empty
        // message.
        Assert.True(now.SequenceEqual(fresh), string.Join('\n', fresh.Except(now).Select(static line => "- " + line).Concat(now.Except(fresh).Select(static line => "+ " + line))));
    }

    private static void PressAll(Evening evening, string menu)
    {
        evening.Open(menu);
        // The names are copied to a list before the first press, because pressing and reopening
        // change the scene that is searched.
        foreach (string button in Evening.Buttons().Select(static found => $"{found.Object}").Distinct().ToList())
        {
            evening.Press(button);
            evening.GoBack();
            evening.Open(menu);
        }
    }

    /// <summary>Returns the data that the player has afterwards.</summary>
    private static (string Name, byte[] Content)[] Do(string action, Evening evening)
    {
        evening.Open("Settings");
        using var server = new LoopbackServer { Answer = Encoding.UTF8.GetBytes(Answer) };
        GameConfig.CONTENT_HOST = server.Address;
        var before = Scenes.Root;
        if (action == "Clear data")
        {
            Scenes.Find<SettingController>()!.OnClearData();
            CommonPopup.ins.OnClickButton2();
        }
        else if (action == "Back up")
        {
            var popup = Scenes.Find<BackupGameDataPopup>()!;
            popup.OnBackupDataButtonClicked(popup.Object.Find<Button>()!);
        }
        else
        {
            ProgressKeys.Collect().ForEach(static record => record.DeleteLocal());   // as on another computer
            var popup = Scenes.Find<RestoreGameDataPopup>()!;
            popup.backupDataId.Content = "id";
            popup.OnRestoreDataButtonClicked();
        }

        // Whichever action ran, it must end in a new scene root, or this wait isn't fulfilled.
        evening.Scene.WaitFor(() => Scenes.Root != before);
        GameConfig.CONTENT_HOST = "";
        evening.Scene.Run(3);   // until the toast is gone
        // Set before Save, so that the returned data holds it as well and both evenings look at
        // the menus with the same value.
        PlayerProgressStore.IsLoginBonusShown = true;
        return Evening.Save();
    }

    /// <summary>
    /// The menu's name before each line keeps equal lines of two menus apart when they are compared
    /// as sets.
    /// </summary>
    private static string[] Look(Evening evening)
    {
        var seen = new List<string>();
        foreach (string menu in Evening.Menus)
        {
            evening.Open(menu);
            seen.AddRange(Evening.Look().Select(line => $"{menu}: {line}"));
        }

        return [.. seen];
    }
}
