using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class ChosenSingerTests
{
    [Fact]
    public void SingsWithItsOwnVoiceAndColour()
    {
        var play = new TestPlay("paper-moon", bot: true);
        Assert.Null(play.Music.voiceData);   // the stage's own singers are in the recording

        Preferences.SetString("InUseCharacter", "bram");
        SelectedCharacterResource.Instance.ResetSelectedCharacter();
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());

        var bram = play.Controller.mapData!.CurrentMyPlayer!;
        // The recording contains both singers. So the opponent must sing live too, each with a part of its own.
        Assert.Equal((true, true, false), (bram.IsVoiceEnabled(), play.Controller.mapData.CurrentOpPlayer!.IsVoiceEnabled(), play.Music.currentSong.hasVocal));
        var sung = play.Music.voiceData!.boxes;
        Assert.Contains(sung, note => note.isPlayerVoice && bram.SoundFontData!.FindItem(note.midi) is not null);
        Assert.All(sung, note => Assert.NotEqual(note.isPlayerVoice, note.isOpVoice));

        // Notes that a jump skips aren't all sung at once, and notes that it goes back to are sung again.
        foreach (float time in new[] { 60, 30 })
        {
            play.Controller.SeekToTime(time);
            Assert.All(sung, note => Assert.Equal(note.start_time < time - MusicPlayer.Lead, note.isGenerate));
        }

        // His yellow is nearly that of the opponent's lantern.
        var bar = play.Controller.healthBar;
        Assert.True(bar.opHealthImage!.tint.R < bar.myHealthImage!.tint.R - 0.2f);

        // The tempo of the song no longer shortens notes that are sung elsewhere afterwards.
        Assert.InRange(PianoSoundController.Instance.minLength, 0.1f, 0.19f);
        play.Scene.Enter(SceneNames.ModeSelect);
        Assert.Equal(0.2f, PianoSoundController.Instance.minLength);
    }

    /// <summary>With swapped sides, the player plays the opponent's part, and hits what is the opponent's else. Everybody keeps the usual place.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EverythingThatWasChosenIsOnTheStage(bool isSwapped)
    {
        var play = new TestPlay(new PlaySetup("goldfish") { IsSwapped = isSwapped }, before: static () =>
        {
            foreach (var (kind, id) in new[] { ("", "bram"), ("OP-", "frog"), ("GF-", "wisp"), ("toucheffect-", "petals"), ("combotext-", "brush") })
                Preferences.SetString(kind + "InUseCharacter", id);
        }, chart: chart =>
        {
            chart.boxes.Clear();
            chart.boxes.AddRange([new() { note_id = 1, start_time = 2, mustHitSection = !isSwapped }, new() { note_id = 2, start_time = 2.5f, mustHitSection = isSwapped }]);
        });
        var (controller, stage) = (play.Controller, play.Controller.mapData!);
        Character[] singers = [.. new[] { stage.myPlayer, stage.companionPlayer, stage.opPlayer }.OrderByDescending(static singer => singer!.Object.Position.X)!];
        Assert.Equal(["Characters/bram-icon-normal", "Characters/wisp-icon-normal", "Characters/frog-icon-normal"], singers.Where(static s => s.Object.ActiveInScene).Select(static s => s.icon!.Path));

        play.Tap(Key.F, 2);
        List<TextScoreBonusEffect> texts = [];
        Scenes.Root.GetAllBelow(texts);
        Assert.Equal(("petals", "brush"), (controller.side.Effects[1]?.id, texts.Single(static text => text.Object.ActiveInScene).id));
        Assert.Equal("Sing1", singers[isSwapped ? 2 : 0].curAnim);
        play.Until(() => play.Music.HeardTime > 2.6, 9);
        Assert.Equal("Sing2", singers[isSwapped ? 0 : 2].curAnim);
    }

    /// <summary>A character with the player's own films. Without them, the stage's own singer stays.</summary>
    [Theory]
    [InlineData("mine.gif", true)]
    [InlineData("lost.gif", false)]
    public void AGuestWithoutFilmsLeavesThePlaceToTheStagesSinger(string film, bool comes)
    {
        var play = new TestPlay("paper-moon", bot: true);
        Assert.True(new CharacterGifData { id = "guest", animations = [new() { name = "Idle", url = film }] }.Save());
        File.Copy(Path.Combine(Assets.Folder, "Characters/gif/dot-idle.gif"), DataFiles.PathOf("characters/gif/mine.gif")!, overwrite: true);
        Preferences.SetString("InUseCharacter", "guest");
        SelectedCharacterResource.Instance.ResetSelectedCharacter();

        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded);

        var singer = play.Controller.mapData!.CurrentMyPlayer!;
        Assert.Equal((comes, true), (singer is CharacterGif { isLoaded: true, curAnim: "Idle" }, singer.Object.ActiveInScene));
    }
}
