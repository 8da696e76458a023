/*
 * Gives short scripts to ScriptEventConverter and checks the events that come out. Convert reads a
 * whole script and finds the beats or steps at which its calls are meant, from the conditions
 * around them. ConvertStatement takes a single call and turns its name and arguments into an event
 * with a tag and up to three values. Conditions or calls that it can't use give no events, while
 * too many events raise an exception.
 */
using Engine;
using Xunit;

namespace LanternBeat.Gameplay;

public class ScriptEventTests
{
    /// <summary>
    /// xUnit builds the class anew for each case, so the converter finds a fresh scene with a
    /// DataEventHandler in it.
    /// </summary>
    public ScriptEventTests() => new TestScene().Add<DataEventHandler>();

    /// <summary>
    /// In the results b stands for a beat and s for a step. A single step becomes its beat, 66 / 4
    /// = 16, while a range of steps stays in steps. Events come out by kind and not by time: in the
    /// last case the range, then the beat, then the start of the song.
    /// </summary>
    [Theory]
    [InlineData("if curBeat == 16 or curBeat == 32 then\n  triggerEvent('Lyric', 'a', 'b')\nend", "b16 b32")]
    [InlineData("if curStep == 66 then\ntriggerEvent('x')\nend", "b16")]
    [InlineData("if curBeat > 8 and curBeat <= 10 then\ntriggerEvent('x')\nend", "b9 b10")]
    [InlineData("if curStep >= 8 and curStep < 10 then\ntriggerEvent('x')\nend", "s8 s9")]
    [InlineData("if curStep >= 8 and curStep < 10 then\ntriggerEvent('x')\nend\nif curBeat == 16 then\ntriggerEvent('y')\nend\nif curBeat == 20 then\ntriggerEvent('z')\nend", "s8 s9 b16 b20")]
    [InlineData("if curBeat % 4 == 0 then\ntriggerEvent('x')\nend", "")]
    [InlineData("if curBeat == 99999999999 then\ntriggerEvent('x')\nend", "")]
    [InlineData("if curBeat > 0 and curBeat < 2000000000 then\ntriggerEvent('x')\nend", "")]
    [InlineData("function onSongStart()\ntriggerEvent('x')\nend", "s0")]
    [InlineData("function onSongStart()\ntriggerEvent('x')\nend\nif curBeat == 1 then\ntriggerEvent('y')\nend\nif curStep > 1 and curStep < 3 then\ntriggerEvent('z')\nend", "s2 b1 s0")]
    public void FindsWhenTheCallsOfAScriptAreMeant(string script, string moments) =>
        Assert.Equal(moments, string.Join(' ', ScriptEventConverter.Convert(script).Select(e => e.curBeat >= 0 ? $"b{e.curBeat}" : $"s{e.curStep}")));

    /// <summary>
    /// The range alone has 60000 beats, and two calls make 120000 events of it.
    /// </summary>
    [Fact]
    public void AFewLinesDontAskForMillionsOfEvents() => Assert.Throws<InvalidOperationException>(
        static () => ScriptEventConverter.Convert("if curBeat >= 0 and curBeat < 60000 then\ntriggerEvent('x')\ntriggerEvent('y')\nend"));

    /// <summary>
    /// Values keep the blank after a comma, as in " words". A zoom of camGame becomes Set Cam Zoom,
    /// one of camHUD keeps its name. Calls with too few arguments give nothing.
    /// </summary>
    [Theory]
    [InlineData("setTextString('t', \"words\")", "makeLuaText-t- words", "Lyric|t| words|")]
    [InlineData("makeLuaText('set', 'words')", "makeLuaText- words", "Lyric|set| words|")]
    [InlineData("cameraShake('camGame', 0.05, 0.5)", "Screen Shake- 0.05- 0.5", "Screen Shake| 0.05| 0.5|")]
    [InlineData("doTweenZoom('z','camGame','1.2','0.5')", "doTweenZoom-camGame-1.2", "Set Cam Zoom|1.2|0.5|")]
    [InlineData(" doTweenZoom('z','camHUD',1.2,2)", "doTweenZoom('z','camHUD',1.2,2)", "doTweenZoom|camHUD|1.2|2")]
    [InlineData("triggerEvent('Change Character', alto, bass)", "Change Character- alto- bass", "Change Character|alto|bass|")]
    [InlineData("triggerEvent('Add Camera Zoom','0.1')", "triggerEvent('Add Camera Zoom','0.1')", "Add Camera Zoom|0.1||")]
    [InlineData("playSound('a')", "playSound('a')", "playSound|a||")]
    [InlineData("cameraShake('camGame')", null, "")]
    [InlineData("doTweenX('a')", null, "")]
    [InlineData("local x = 5", null, "")]
    public void KnowsWhatCallsMean(string call, string? tag, string values)
    {
        var events = ScriptEventConverter.ConvertStatement(call, [4], null);

        // No event gives a null tag and an empty string of values; more than one makes
        // SingleOrDefault throw.
        Assert.Equal(tag, events.SingleOrDefault()?.tag);
        Assert.Equal(values, string.Join(' ', events.Select(e => $"{e.eventName}|{e.eventData1}|{e.eventData2}|{e.eventData3}")));
    }
}
