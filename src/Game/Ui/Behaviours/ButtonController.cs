using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Adds to the button on its object, or to a sprite that can be tapped: a web address, a blink before the action, a vibration.</summary>
public sealed class ButtonController : Component
{
    private static readonly RunValue<bool> isButtonBlinking = new(false);

    /// <summary>Web address that a click opens.</summary>
    public string url = "";

    /// <summary>Name of the setting that has the address, for example DISCORD_URL. While the setting is empty, the button is hidden.</summary>
    public string gameConfigNameUrl = "";

    /// <summary>Key of a remote value that replaces this address.</summary>
    public string remoteConfigNameUrl = "";

    /// <summary>Whether everything on the button blinks before the action. Meanwhile, other buttons that blink do nothing.</summary>
    public bool isBlinking;

    /// <summary>Seconds for each step of the blink, for all steps, and from the last one to the action.</summary>
    public float timeBlink = 0.1f, totalTimeBlink = 0.5f, delayTimeBlink = 0.25f;

    /// <summary>Parent of what blinks; if null, the button.</summary>
    public SceneObject? blinkTransform;

    public bool isVibrate;

    /// <summary>Name of a file in the folder Sounds. It is played if the button has no sound of its own.</summary>
    public string soundName = "clickText";

    /// <summary>Replaces <see cref="soundName"/>.</summary>
    public Sound? sound;

    /// <summary>Called with a click; after the blink if there is one.</summary>
    public SceneEvent onClickEvent = new();

    private string Address
    {
        get
        {
            string address = ConfigTable.FindText(gameConfigNameUrl) ?? url;
            return remoteConfigNameUrl.Length > 0 ? RemoteConfig.GetRemoteString(remoteConfigNameUrl, address) : address;
        }
    }

    public void OnClick()
    {
        if (sound is not null)
            AudioManager2.Instance.PlaySFX(sound);
        else if (soundName.Length > 0 && Object.Get<Button>()?.sound is null)
            AudioManager2.Instance.PlaySFX(soundName);
        if (isVibrate)
            Device.Current.Vibrate(Vibration.Light);
        if (!isBlinking)
            Act();
        else if (!isButtonBlinking.Value)
            Coroutiner.StartRoutine(Blink());   // goes on even if the button is hidden meanwhile
    }

    protected override void OnStart()
    {
        Object.Get<Button>()?.onClick.Add(OnClick);
        if (url.Length + gameConfigNameUrl.Length + remoteConfigNameUrl.Length > 0)
            SetActive(Application.IsLink(Address));
    }

    private void Act()
    {
        onClickEvent.Invoke();
        if (Address.Length > 0)
            Application.OpenLink(Address);
    }

    private IEnumerator Blink()
    {
        isButtonBlinking.Value = true;
        var parts = (blinkTransform ?? Object).Children.Where(static part => part.IsActive).ToList();
        bool isSeen = true;
        for (float elapsed = 0; elapsed < totalTimeBlink; elapsed += timeBlink)
        {
            isSeen = !isSeen;
            parts.ForEach(part => part.Alive()?.SetActive(isSeen));
            yield return Wait.RealSeconds(timeBlink);
        }

        yield return Wait.RealSeconds(delayTimeBlink);
        parts.ForEach(static part => part.Alive()?.SetActive(true));
        isButtonBlinking.Value = false;
        if (!IsDestroyed)
            Act();
    }
}
