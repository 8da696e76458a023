using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Ui;

/// <summary>Gives the button or the sprite beside it a sound, a link, and if wanted a blink before anything happens.</summary>
public sealed class ButtonController : Component
{
    /// <summary>Opened after the click.</summary>
    public string url = "";

    /// <summary>The text of <see cref="GameConfig"/> that takes the place of the link.</summary>
    public string gameConfigNameUrl = "";

    /// <summary>The remote key that has the link, if it was sent.</summary>
    public string remoteConfigNameUrl = "";

    public bool isBlinking;

    /// <summary>Seconds of one step, of all steps, and of the rest before the action.</summary>
    public float timeBlink = 0.1f;
    public float totalTimeBlink = 0.5f;
    public float delayTimeBlink = 0.25f;

    /// <summary>What lies in it blinks; without one, what lies in the button.</summary>
    public SceneObject? blinkTransform;

    public bool isVibrate;

    /// <summary>By name, unless there is a sound.</summary>
    public string soundName = "clickText";
    public Sound? sound;
    public SceneEvent onClickEvent = new();

    public void OnClick()
    {
        if (sound is not null)
            AudioManager2.Instance.PlaySFX(sound);
        else if (soundName.Length > 0)
            AudioManager2.Instance.PlaySFX(soundName);

        FindLink();
        if (isVibrate)
            Device.Current.Vibrate(Vibration.Light);

        if (!isBlinking)
            Act();
        else if (!GameStatic.IsButtonBlinking)
            CoroutineFunction.Instance.Run(Blink());   // the button may be hidden meanwhile
    }

    protected override void OnStart()
    {
        Object.Get<Button>()?.onClick.Add(OnClick);
        Object.Get<OnTapSprite>()?.onTap.Add(OnClick);
        FindLink();
        if (url.Length == 0 && (gameConfigNameUrl.Length > 0 || remoteConfigNameUrl.Length > 0))
            SetActive(false);   // it leads nowhere
    }

    private void FindLink()
    {
        url = ConfigTable.FindText(gameConfigNameUrl) ?? url;
        if (remoteConfigNameUrl.Length > 0)
            url = RemoteConfig.GetRemoteString(remoteConfigNameUrl, url);
    }

    private void Act()
    {
        onClickEvent.Invoke();
        if (url.Length > 0)
            Application.OpenLink(url);
    }

    private IEnumerator Blink()
    {
        GameStatic.IsButtonBlinking = true;
        var blinking = new List<SceneObject>();
        foreach (var child in (blinkTransform ??= Object).Children)
            if (child.IsActive)
                blinking.Add(child);
        try
        {
            bool isShown = false;
            for (float elapsed = 0; elapsed < totalTimeBlink; elapsed += timeBlink, isShown = !isShown)
            {
                Show(blinking, isShown);
                yield return Wait.RealSeconds(timeBlink);
            }

            yield return Wait.RealSeconds(delayTimeBlink);
            Show(blinking, true);
        }
        finally
        {
            GameStatic.IsButtonBlinking = false;
        }

        Act();
    }

    private static void Show(List<SceneObject> objects, bool isShown)
    {
        foreach (var o in objects)
            o.Alive()?.SetActive(isShown);
    }
}
