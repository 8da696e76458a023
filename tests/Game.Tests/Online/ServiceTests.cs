/*
 * Lets the test server stand in for two outside services, with answers laid out by Serve and read
 * through GeoCountry and GSRestAPI. The address of the country service is shared by the whole
 * game, so the test sets it back after the request.
 */
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Online;

/// <summary>Services of other providers: the hosted backend, and the one that knows the player's country.</summary>
public sealed class ServiceTests : OnlineWorld
{
    [Theory]
    [InlineData("""{ "status": "success", "countryCode": "VN" }""", true, "VN")]
    [InlineData("""{ "status": "fail" }""", false, "")]
    [InlineData("no JSON", false, "")]
    [InlineData(null, false, "")]
    public void TheCountryIsKnownOnlyFromAGoodAnswer(string? answer, bool isKnown, string country)
    {
        // With null nothing is served, so the request itself fails. The callback must come even
        // then, or found would stay null.
        if (answer is not null)
            Serve("json", System.Text.Encoding.UTF8.GetBytes(answer));
        GameConfig.COUNTRY_HOST = Server.Address;

        (bool, string)? found = null;
        Outcomes(GeoCountry.GetCurrentGeoCountry((known, code) => found = (known, code)));
        GameConfig.COUNTRY_HOST = "";

        Assert.Equal((isKnown, country), found);
    }

    [Fact]
    public void WithoutAKeyOnlyFilesAreRead()
    {
        Serve("ads_master.json", """{ "list": [] }"""u8.ToArray());
        var backend = GSRestAPI.Instance;
        // The file is already there, but the request must fail until the backup server is switched
        // on below.
        Assert.Null(Ask<string>((ok, no) => backend.GetRequest("{}", ok, no, "ads_master.json")));

        backend.isUseBackupServer = true;
        Assert.Equal("""{ "list": [] }""", Ask<string>((ok, no) => backend.GetRequest("{}", ok, no, "ads_master.json")));
        Assert.Null(Ask<string>((ok, no) => backend.GetRequest("{}", ok, no, "unknown.json")));
    }
}
