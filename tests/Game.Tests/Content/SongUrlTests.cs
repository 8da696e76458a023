/*
 * Checks which address and bundle name a difficulty gets, and that a song id can't point outside
 * the bundle folder.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Content;

public class SongUrlTests
{
    private readonly SongUrlCollection urls = new();

    [Fact]
    public void WhatADifficultyLacksItTakesFromNormal()
    {
        // Index 0 is easy, 1 normal, 2 hard. Easy and hard have only a backup, so their main
        // address stays null; hell has nothing and takes all from normal. AllUrls names "a" once,
        // though it is entered twice.
        urls.songUrls[1].assetUrl = "a";
        urls.songUrls[2].backupAssetUrl = "b";
        urls.songUrls[0].backupAssetUrl = "a";

        Assert.Equal([null, "a", null, "a"], Enum.GetValues<GameDifficultMode>().Select(urls.GetAssetUrl));
        Assert.Equal(["s-easy", "s", "s-hard", "s"], Enum.GetValues<GameDifficultMode>().Select(difficulty => urls.GetBundleName("s", difficulty)));
        Assert.Equal(["a", "b"], urls.AllUrls);
    }

    [Theory]
    [InlineData("../settings")]
    [InlineData("a/b")]
    [InlineData("a\\b")]
    [InlineData("")]
    public void IdsCannotLeadOutOfTheFolder(string id) => Assert.Null(SongUrl.GetBundleFilePath(id, GameDifficultMode.normal));
}
