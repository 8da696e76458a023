/*
 * Tests characters whose movements are GIF films, from the stored record to the film that is
 * visible on the stage. Load does it as a play would: the resource yields a character, a clone of
 * it goes into the scene, and its LoadCharacterResource routine runs until the films are there. A
 * LoopbackServer hands out one real GIF and counts requests, which shows what was shared or kept.
 * Shown then names the one active film, as the id, an underscore and the animation.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Characters;

public sealed class CharacterGifTests : IDisposable
{
    private static readonly byte[] Gif = File.ReadAllBytes(Path.Combine(Assets.Folder, "Characters/gif/dot-idle.gif"));

    private readonly TestScene scene = new(Assets.Folder);
    private readonly LoopbackServer server = new() { Answer = Gif };

    public void Dispose() => server.Dispose();

    [Fact]
    public void ThePackedOneSingsMissesAndIdlesAgain()
    {
        var dot = Load(Resources.Load<CharacterGifData>("Characters/gif/dot")!);
        Assert.Equal(("Idle", "dot_Idle"), (dot.curAnim, Shown(dot)));
        Assert.Equal(3, new[] { dot.icon, dot.iconDie, dot.iconFull }.Distinct().Count());

        dot.Sing(2);
        Assert.Equal("dot_Sing2", Shown(dot));
        // An idle beat during singing must change nothing; the character returns to idle by itself
        // when SingTime has passed.
        dot.Idle(120);
        Assert.Equal("dot_Sing2", Shown(dot));
        dot.SingLongStart(1);   // there is no animation for holding, so it uses the one for singing
        Assert.Equal("dot_SingLongStart1", Shown(dot));
        dot.SingLongEnd(1);
        scene.Run(dot.SingTime() + 0.1f);
        Assert.Equal("dot_Idle", Shown(dot));
        dot.PlayAnimationByName("Hey");
        // A named animation outranks notes, so neither of these two calls may replace "Hey".
        dot.Sing(0);
        dot.SingLongStart(0);   // isn't shown, but doesn't delay the end either
        Assert.Equal("dot_Hey", Shown(dot));
        scene.Run(1);
        Assert.Equal("dot_Idle", Shown(dot));
    }

    /// <summary>Operators can hide singers. Then no shadow without a singer may stay on the ground.</summary>
    [Fact]
    public void HiddenSingersLeaveNothingBehind()
    {
        GameConfig.IS_SHOW_CHARACTER = 0;
        Character[] singers = [Load(Resources.Load<CharacterGifData>("Characters/gif/dot")!), scene.Add("Characters/stage/default-player").Need<Character>()];
        // Set back before the singers are used: those loaded while it was 0 have to stay invisible
        // when they sing later.
        GameConfig.IS_SHOW_CHARACTER = 1;

        foreach (var singer in singers)
        {
            singer.LoadSpriteRenderer();
            singer.Sing(1);
            Assert.DoesNotContain(singer.spriteRenderers, static r => r.visible);
        }
    }

    /// <summary>The stage needs them before the pictures are loaded.</summary>
    [Fact]
    public void ItsSizeAndSideAreKnownAtOnce()
    {
        var record = new CharacterGifData { id = "test", is_player = true, scale = 1.5f };
        // Runs just the resource's Load and not the character's own routine, so the side and size
        // have to come from the record alone.
        var character = (CharacterGif)((ResourceLoadResult)Stepper.Run(CharacterResource.FromGifData(record).Load(scene.Add<Image>()))!).LoadedObject!;
        character.SetSwapDirection(CharacterRole.Player);

        Assert.Equal((false, 1.5f), (character.isSwapCharacter, character.characterSelectionScale));
    }

    [Fact]
    public void TwoOfAKindShareFramesButNotTheirMovements()
    {
        var record = Record(server.Address + "a.gif");
        var one = Load(record);
        var other = Load(record);

        one.Sing(0);
        // One character drops its films while the other still shows them. Both came from a single
        // request, so clearing must not destroy the shared frames.
        one.ClearOldGif();

        Assert.Equal(1, server.Requests);
        Assert.Equal("test_Idle", Shown(other));
    }

    [Fact]
    public void WhatCantBeLoadedIsLeftOut()
    {
        // Begins like a GIF but has no picture data, so the failure comes while it is decoded and
        // not while it is fetched.
        server.Answer = [.. "GIF89a, or so it says"u8];
        var record = Record(server.Address + "broken.gif");
        // Idle gets a packed film, which leaves Sing0 as the one broken animation. Singing it must
        // then keep Idle on the screen.
        record.animations[0].url = "Characters/gif/dot-idle";
        // A size of 0 would make the character vanish; ResetScale has to end at 1 instead.
        record.scale = 0;

        var character = Load(record);
        character.Sing(0);
        character.ResetScale(isFlipped: false);

        Assert.Equal("test_Idle", Shown(character));
        Assert.Equal(1, character.Object.LocalScale.X);
    }

    /// <summary>Without its films, the character would leave an empty place. Each address is requested only once, and only for some seconds.</summary>
    [Theory]
    [InlineData("silent", 3)]
    [InlineData("missing", 0)]
    public void WhoseFilmsDontComeStaysAway(string trouble, int requests)
    {
        using var silent = new SilentServer();
        // The record names three films and pictures below this address: idle, sing and icon. With
        // the silent server that makes 3 requests, while "gifs/missing" is a packed path and never
        // reaches it.
        string address = trouble == "silent" ? silent.Address : "gifs/missing";
        var record = Record(address + "/idle.gif");
        record.animations.Add(new() { name = "Sing1", url = address + "/sing.gif" });
        record.health_icon_url = address + "/icon.png";
        // Made by hand, because Load insists that the character is loaded in the end.
        var character = Resources.Load<SceneObject>(CharacterGif.Template)!.Clone(scene.Root).Need<CharacterGif>();
        character.Take(record);

        // The limit is static, so it is put back for other tests.
        var usual = GifFilms.LongestWait;
        GifFilms.LongestWait = TimeSpan.FromSeconds(3);   // enough for all requests to go out, also on a busy machine

        var loading = character.StartRoutine(character.LoadCharacterResource());
        scene.WaitFor(() => loading.IsDone);

        GifFilms.LongestWait = usual;
        // The routine must end in either case, though the character doesn't count as loaded.
        Assert.Equal((true, false, requests), (loading.IsDone, character.isLoaded, silent.Requests));
    }

    [Fact]
    public void APlayersOwnFilmIsAFileBesideTheRecord()
    {
        Directory.CreateDirectory(DataFiles.PathOf("characters/gif")!);
        File.WriteAllBytes(DataFiles.PathOf("characters/gif/mine.gif")!, Gif);

        Assert.Equal("test_Idle", Shown(Load(Record("mine.gif"))));
        Assert.Equal((true, 0), (Record("mine.gif").IsDownloaded(), server.Requests));
    }

    /// <summary>Success is reported only when the films are there.</summary>
    [Theory]
    [InlineData(200, true)]
    [InlineData(404, false)]
    public void ADownloadBringsTheFilms(int status, bool isGood)
    {
        server.Status = status;
        // The status is part of the address, so a film fetched in one case can't answer for the
        // other.
        var resource = CharacterResource.FromGifData(Record($"{server.Address}download-{status}.gif"));
        bool? isThere = null;

        DownloadManager.Instance.DownloadCharacter(resource, _ => isThere = true, _ => isThere = false, null);
        scene.WaitFor(() => isThere is not null);

        Assert.Equal((isGood, isGood, 1), (isThere, resource.IsDownloaded, server.Requests));
    }

    [Theory]
    [InlineData("kit-2", true)]
    [InlineData("../preferences", false)]
    [InlineData("a/b", false)]
    [InlineData("", false)]
    [InlineData("nul", false)]
    public void RecordsAreFilesWithPlainNames(string id, bool isGood)
    {
        // Names that would leave the folder are refused, and so are an empty one and "nul", which
        // Windows reserves for a device. For these Save returns false and LoadById finds nobody,
        // so the speed is null.
        var record = new CharacterGifData { id = id, speed = 1.5f };

        Assert.Equal(isGood, record.Save());
        Assert.Equal(isGood ? 1.5f : null, CharacterGifData.LoadById(id)?.speed);
    }

    [Fact]
    public void DamagedRecordsAreNobody()
    {
        // A good record is saved first and then overwritten with JSON that breaks off, as after an
        // interrupted write.
        Assert.True(new CharacterGifData { id = "hurt" }.Save());
        File.WriteAllText(DataFiles.PathOf("characters/gif/hurt.json")!, """{"id": "hurt", "animations": [{"na""");

        Assert.Null(CharacterGifData.LoadById("hurt"));
        // Damage within readable JSON costs just the entries concerned: the null animation and the
        // one without an address are dropped.
        Assert.Empty(CharacterGifData.FromJson("""{"id": "x", "animations": [null, {"url": null}], "miss_colors": null}""").animations);
    }

    /// <summary>
    /// Single throws if no film or more than one is active, so each use also checks that films
    /// never overlap.
    /// </summary>
    private static string Shown(CharacterGif character) => character.Object.Children.Single(o => o.Get<FilmSprite>() is not null && o.IsActive).Name;

    /// <summary>
    /// Both animations have the same address, so a character made from this needs one request.
    /// </summary>
    private static CharacterGifData Record(string url) => new()
    {
        id = "test", animations = [new() { name = "Idle", url = url }, new() { name = "Sing0", url = url }],
    };

    /// <summary>Loads the character as a play does.</summary>
    private CharacterGif Load(CharacterGifData record)
    {
        var holder = scene.Add<Image>();
        var result = (ResourceLoadResult)Stepper.Run(InUseCharacterResource.ForPlayer(CharacterResource.FromGifData(record)).Load(holder))!;
        // The loaded object serves as a pattern; the clone is what plays, and so two loads of one
        // record give independent characters.
        var character = ((CharacterGif)result.LoadedObject!).Object.Clone(scene.Root).Need<CharacterGif>();
        var loading = character.StartRoutine(character.LoadCharacterResource());
        scene.WaitFor(() => loading.IsDone);
        Assert.True(character.isLoaded);
        return character;
    }
}
