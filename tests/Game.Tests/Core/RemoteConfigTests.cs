/*
 * Checks how RemoteConfig turns the texts of a remote source into the static settings of
 * GameConfig. Each test fills the dictionary behind RemoteConfig.Source, calls Start to imitate a
 * start of the program, and then reads the settings. Start can be called again within a test,
 * which shows what is remembered from one start to the next. Some tests call
 * RemoteConfig.LoadNewConfig instead, to read the values again without a new start.
 */
using Engine;
using Xunit;

namespace LanternBeat.Core;

public sealed class RemoteConfigTests : FreshStores
{
    private readonly Values values = new();
    private int loads;

    public RemoteConfigTests() => RemoteConfig.Source = values;

    public override void Dispose()
    {
        // The source is static, so it would otherwise stay set after this test.
        RemoteConfig.Source = null;
        base.Dispose();
    }

    [Fact]
    public void EveryKeyReachesItsSetting()
    {
        foreach (var (key, field) in ConfigTable.Remote)
        {
            Assert.True(key.Length <= 12, key);
            // The type of a setting's present value decides which text is sent, so a new entry of
            // the table is covered without a change here. Whole numbers take the last case.
            values[key] = field.GetValue(null) switch { Colour => "#FF0000", float[] => "1,2.5", float => "1234.5", string => $"text of {key}", _ => "1234" };
        }

        Start();

        foreach (var (key, field) in ConfigTable.Remote)
        {
            // A list is expected to equal itself here, so its content is checked separately below,
            // for one list: "1,2.5" becomes 1 and 2.5.
            object expected = field.GetValue(null) switch { Colour => new Colour(1, 0, 0), float => 1234.5f, string => $"text of {key}", int => 1234, var list => list! };
            Assert.Equal(expected, field.GetValue(null));
        }

        Assert.Equal([1, 2.5f], GameConfig.LIST_COIN_BOOST_RATE_BY_ADS);
        // With a source that is ready at once, the callback has run twice by the end of the first
        // frame.
        Assert.Equal(2, loads);
    }

    [Fact]
    public void WhatCannotBeReadLeavesTheSetting()
    {
        (values["NATUSONG"], values["DBSPEED"], values["maColor"], values["LCOINBRBA"], values["MULTI_CONFIG"]) = ("many", "NaN", "reddish", "2,,3", "{broken");
        (values["ADJLATIMED"], values["MAXHEL"]) = ("{\"other\":1}", "40");

        Start();

        // One unreadable part spoils a whole list: "2,,3" leaves all 13 entries as they were. The
        // latency stays 0 because the JSON has no entry for this device.
        Assert.Equal((0, 6.25f, 13, 0f), (GameConfig.NUMBER_ADS_TO_UNLOCK_SONG, GameConfig.DEFAULT_BOX_SPEED, GameConfig.LIST_COIN_BOOST_RATE_BY_ADS.Length, GameConfig.DEFAULT_LATENCY_TIME));
        Assert.Equal(new(160 / 255f, 221 / 255f, 1), GameConfig.mainColor);
        // A good value is still taken when others beside it are broken.
        Assert.Equal(40, GameConfig.MAX_HEALTH);
    }

    /// <summary>
    /// 1 is the lowest health that is accepted. With 0 or less, both settings keep their own
    /// defaults, 30 and 100.
    /// </summary>
    [Theory]
    [InlineData("1", 1, 1)]
    [InlineData("0", 30, 100)]
    [InlineData("-5", 30, 100)]
    public void NobodyHasToPlayWithoutHealth(string sent, int health, int healthAtTheStall)
    {
        values["MAXHEL"] = values["MAXHLFS"] = sent;

        Start();

        Assert.Equal((health, healthAtTheStall), (GameConfig.MAX_HEALTH, GameConfig.MAX_HEALTH_FOOD_SONG));
    }

    [Fact]
    public void OneKeyMayCarryManyValuesAndADeviceItsOwn()
    {
        values["NATUSONG"] = "9";
        // The bundle wins over a key of its own, so 3 replaces 9. Its values may be JSON strings
        // or numbers.
        values["MULTI_CONFIG"] = """{ "NATUSONG": "3", "MAXHEL": 50 }""";
        values["DLATENCYT"] = "20";
        // The entry for this device model wins over the general latency, so 120 replaces 20.
        values["ADJLATIMED"] = $$"""{ "{{Application.DeviceModel}}": 120 }""";

        Start();

        Assert.Equal((3, 50, 120f), (GameConfig.NUMBER_ADS_TO_UNLOCK_SONG, GameConfig.MAX_HEALTH, GameConfig.DEFAULT_LATENCY_TIME));
    }

    /// <summary>Only with the debug flag. Players always get the values of the server.</summary>
    [Fact]
    public void TestersMayKeepValuesAway()
    {
        (values["CONTENTHOST"], values["CHACU"]) = ("https://content.example", "https://singers.example");
        // This has no effect yet, as debug mode is off.
        PlayerProgressStore.SetEnableRemoteConfigCharacterCloudUrl(false);
        Start();
        Assert.Equal("https://singers.example", GameConfig.CHARACTER_CLOUD_URL);

        PlayerProgressStore.IsDebugMode = true;
        // Reads everything again in the running component. Now the switch counts, but only for the
        // character address; the content host still arrives.
        RemoteConfig.LoadNewConfig();
        Assert.Equal(("", "https://content.example"), (GameConfig.CHARACTER_CLOUD_URL, GameConfig.CONTENT_HOST));

        // Turns off all remote values: settings become empty, and a direct question gets the
        // caller's fallback.
        PlayerProgressStore.SetEnableRemoteConfig(false);
        RemoteConfig.LoadNewConfig();
        Assert.Equal(("", "", "none"), (GameConfig.CONTENT_HOST, GameConfig.NOTE_CLOUD_URL, RemoteConfig.GetRemoteString("CHACU", "none")));

        // Both switches are still off, but without debug mode they are ignored again.
        PlayerProgressStore.IsDebugMode = false;
        RemoteConfig.LoadNewConfig();
        Assert.Equal("https://singers.example", GameConfig.CHARACTER_CLOUD_URL);
        Assert.NotEqual("", GameConfig.NOTE_CLOUD_URL);
    }

    [Fact]
    public void AContentServerHasCosmeticsToo()
    {
        (values["CONTENTHOST"], values["HEACU"]) = ("https://content.example/", "https://bars.example/new");

        Start();

        // An address without a key of its own is built from the content host, whose final slash
        // isn't doubled. A key of its own wins, as the health bars show.
        Assert.Equal($"https://content.example/ListNoteResourceCollection/5.2/{GameConfig.PACKAGE_ID}/Android/ListNoteResourceCollection", GameConfig.NOTE_CLOUD_URL);
        Assert.Equal("https://bars.example/new", GameConfig.HEALTHBAR_CLOUD_URL);
    }

    [Theory]
    [InlineData(false, "0", 5)]   // the service is silent
    [InlineData(true, "1", 5)]    // it has withdrawn the value, but asks to keep it
    [InlineData(true, "0", 0)]
    public void TheLastValueIsRemembered(bool isReady, string keepsLast, int expected)
    {
        values["NATUSONG"] = "5";
        Start();
        values.Remove("NATUSONG");
        values["LLRCFM"] = keepsLast;
        values.IsReady = isReady;
        Start();   // forgets or keeps it

        // Clears the static setting by hand, so that a 5 after the last start can only come from
        // what was stored. The source is silent then and can't deliver it.
        GameConfig.NUMBER_ADS_TO_UNLOCK_SONG = 0;
        values.IsReady = false;
        Start();

        Assert.Equal(expected, GameConfig.NUMBER_ADS_TO_UNLOCK_SONG);
    }

    [Fact]
    public void ASilentServiceKeepsNobodyWaiting()
    {
        values.IsReady = false;
        Start();
        Assert.False(RemoteConfig.IsRemoteConfigsReady());

        // The wait is given up after about five seconds. The config then counts as ready, after a
        // single load.
        Scene.Run(5.1f);
        Assert.True(RemoteConfig.ins!.isLoad && RemoteConfig.IsRemoteConfigsReady());
        Assert.Equal(1, loads);

        // It may still come.
        (values.IsReady, values["MAXHEL"]) = (true, "40");
        Scene.Step();
        Assert.Equal((2, 40), (loads, GameConfig.MAX_HEALTH));
    }

    /// <summary>Another start of the program, up to its first frame.</summary>
    private void Start()
    {
        // Counts only the loads of this start.
        loads = 0;
        RemoteConfig.ins?.Object.DestroyNow();
        // The callback is added while the component is being made, so that loads in the first
        // frame are counted too.
        new SceneObject("RemoteConfig", Scenes.Permanent).Add<RemoteConfig>(c => c.onRemoteConfigLoad.Add(() => loads++));
        Scene.Step();
    }

    private sealed class Values : Dictionary<string, string>, IRemoteValues
    {
        public bool IsReady { get; set; } = true;

        /// <summary>
        /// A missing key gives null, not an exception.
        /// </summary>
        public string? Find(string key) => this.GetValueOrDefault(key);
    }
}
