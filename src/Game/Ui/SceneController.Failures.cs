/*
 * Reports failed loads through the shared CommonPopup and leads the player back to the home scene.
 * PreloadScene calls OnSceneFailed when a load throws AssetException or ends with a Problem.
 * DownloadSongFailPopup is static and leaves isLoadingScene and the loading cover to its caller.
 */
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

// What players are told if a scene or song can't be loaded.
public partial class SceneController
{
    /// <summary>Says that a song couldn't be downloaded and what may help. Then the first screen opens.</summary>
    public static void DownloadSongFailPopup(ISongEntry song)
    {
        EventReporterHub.Instance.Game.ReportValueEvent($"DownloadSongFail:{song.Id}", 1);
        var popup = CommonPopup.ins;
        string country = PlayerProgressStore.GetCountryCode();
        // Without a country code the cId line is dropped whole, leaving two lines.
        string ids = $"gId: {Application.ProductName}\nsId: {song.Id}{(country.Length > 0 ? "\ncId: " : "")}{country}";
        string message = TextTranslator.Translate(
            "Download song fail, please turn on internet connection or use VPN to download again!\n\nContact us via discord to request song and feature!");
        bool hasChat = Application.IsLink(GameConfig.DISCORD_URL);
        if (!hasChat)
            message = message.Split("\n\n")[0];   // the rest invites players to it
        // A link that IsLink rejects gives its button an empty label.
        popup.ShowWithIcon(
            "", $"<color=#f54900>{ids}</color>\n\n{message}", popup.iconGame,
            TextTranslator.Translate("OK"), GoHome,
            hasChat ? TextTranslator.Translate("Contact Us") : "", static () => Application.OpenLink(GameConfig.DISCORD_URL),
            Application.IsLink(GameConfig.GUIDE_USE_VPN_URL) ? TextTranslator.Translate("Use VPN") : "", static () => Application.OpenLink(GameConfig.GUIDE_USE_VPN_URL),
            closeWhenTouchOut: false);

        void GoHome()
        {
            popup.Hide();
            // No controller instance exists here to run PreloadScene, so the scene is loaded
            // directly.
            Scenes.Load(SCENE_HOME);
        }
    }

    private void OnSceneFailed(string name)
    {
        // LoadSceneRoutine reads this flag right after starting PreloadScene and stops before
        // covering the screen if it was cleared.
        isLoadingScene = false;
        if (SceneLoading.IsShown)
            SceneLoading.Instance.EndLoading();
        var popup = CommonPopup.ins;
        popup.Show(
            TextTranslator.Translate("Error"), TextTranslator.Translate("This screen could not be opened."),
            TextTranslator.Translate("OK"), popup.Hide, closeWhenTouchOut: true);
        // ChangeScene runs PreloadScene again, so a failing home scene would otherwise come back
        // here endlessly.
        if (name != SCENE_HOME && Scenes.ActiveName != SCENE_HOME)
            ChangeScene(SCENE_HOME);
    }
}
