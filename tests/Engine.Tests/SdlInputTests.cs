/*
 * Hands made-up SDL events directly to Input and counts the touches that come out in the following
 * scene steps. For each device, the events include the additional mouse events that SDL sends for
 * fingers and pens, so a tap counted twice would show.
 */
using SDL;
using Xunit;
using static SDL.SDL3;

namespace Engine.Tests;

public class SdlInputTests
{
    /// <summary>
    /// 1.5 s, the time that each touch must report.
    /// </summary>
    private const ulong Moment = 1_500_000_000;   // nanoseconds

    /// <summary>SDL reports fingers and pens as a mouse, too, and a pen also as a finger.</summary>
    [Theory]
    [InlineData("mouse", 1)]
    [InlineData("right button", 0)]
    [InlineData("finger", 1)]
    [InlineData("pen", 1)]
    public void ATapIsOneTouch(string device, int expected)
    {
        var scene = new TestScene();
        int began = 0, ended = 0;
        // Press and release are a step apart, so each phase is seen in a frame of its own.
        foreach (bool isDown in new[] { true, false })
        {
            switch (device)
            {
                case "mouse":
                    Click(isDown, 0, 1);
                    break;
                case "right button":
                    // SDL numbers the right button 3 and the left one 1. Only the left may act as
                    // a touch.
                    Click(isDown, 0, 3);
                    break;
                case "finger":
                    // The mouse event that SDL derives from a finger is marked by this ID. It
                    // comes first here, so it must be ignored before the real finger is known.
                    Click(isDown, SDL_TOUCH_MOUSEID, 1);
                    Touch(isDown, (SDL_TouchID)5);
                    break;
                case "pen":
                    Click(isDown, SDL_PEN_MOUSEID, 1);
                    // A pen is reported as a finger under this ID, and that report is the one
                    // touch expected for it.
                    Touch(isDown, SDL_PEN_TOUCHID);
                    break;
            }

            scene.Step();
            foreach (var touch in Input.Touches)
            {
                Assert.Equal(1.5, touch.Time);   // when it happened, whatever frame that falls into
                began += touch.Phase == TouchPhase.Began ? 1 : 0;
                ended += touch.Phase == TouchPhase.Ended ? 1 : 0;
            }
        }

        // A right click must give neither a beginning nor an end, and the other devices exactly
        // one of each.
        Assert.Equal((expected, expected), (began, ended));
    }

    private static void Click(bool isDown, SDL_MouseID mouse, byte button)
    {
        // SDL_Event is a union, so the type set through the button field is also the type of the
        // whole event.
        SDL_Event happened = default;
        happened.button.type = isDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP;
        happened.button.timestamp = Moment;
        (happened.button.which, happened.button.button, happened.button.down) = (mouse, button, isDown);
        Input.Handle(happened);
    }

    private static void Touch(bool isDown, SDL_TouchID device)
    {
        SDL_Event happened = default;
        happened.tfinger.type = isDown ? SDL_EventType.SDL_EVENT_FINGER_DOWN : SDL_EventType.SDL_EVENT_FINGER_UP;
        happened.tfinger.timestamp = Moment;
        (happened.tfinger.touchID, happened.tfinger.fingerID) = (device, (SDL_FingerID)1);
        // Press and release carry the same device and finger ID, which is what ties them together
        // as one touch.
        Input.Handle(happened);
    }
}
