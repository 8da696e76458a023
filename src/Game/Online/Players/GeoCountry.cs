using System.Collections;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Asks a service on the web in which country the player is.</summary>
public static class GeoCountry
{
    /// <param name="onAnswer">Called with whether the country is known, and with its code of two letters.</param>
    public static IEnumerator GetCurrentGeoCountry(Action<bool, string> onAnswer)
    {
        Place? place = null;
        if (GameConfig.IS_CALL_API_REQUEST > 0 && GameConfig.COUNTRY_HOST.Length > 0)
        {
            yield return new AppHttpClient().Get(GameConfig.COUNTRY_HOST.TrimEnd('/') + "/json")
                .Then(answer => place = GameUtils.FromJson<Place>(answer.Text, "The player's country"), static _ => { });
        }

        onAnswer(place?.status == "success", place?.countryCode ?? "");
    }

    private sealed record Place(string? status, string? countryCode);
}
