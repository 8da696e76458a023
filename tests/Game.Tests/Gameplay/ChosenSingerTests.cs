using Engine;
using LanternBeat.Characters;
using Xunit;

namespace LanternBeat.Gameplay;

public class ChosenSingerTests
{
    [Fact]
    public void SingsWithItsOwnVoiceAndColour()
    {
        var play = new TestPlay("paper-moon", bot: true);
        Assert.Null(play.Music.voiceData);   // the song brings its singers along

        Preferences.SetString("InUseCharacter", "bram");
        SelectedCharacterResource.Instance.ResetSelectedCharacter();
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());

        var bram = play.Controller.mapData!.CurrentMyPlayer!;
        Assert.Equal((true, false), (bram.IsVoiceEnabled(), play.Controller.mapData.CurrentOpPlayer!.IsVoiceEnabled()));
        Assert.Contains(play.Music.voiceData!.boxes, note => note.isPlayerVoice && bram.SoundFontData!.FindItem(note.midi) is not null);

        // His yellow is nearly that of the opponent's lantern.
        var bar = play.Controller.healthBar;
        Assert.True(bar.opHealthImage!.tint.R < bar.myHealthImage!.tint.R - 0.2f);
    }
}
