/*
 * Turns each key stroke into a call on the song list, its starter, the difficulty selector or the
 * search field, and keeps no state of its own. OnStroke returns true for a stroke it has used and
 * false for one it leaves alone. Keys that change the row all go through Move.
 */
using Engine;

namespace LanternBeat.Menus;

/// <summary>Controls a list of songs by keyboard: arrows choose, Enter plays, and typing searches.</summary>
public sealed class SongKeys : Widget
{
    public ListSongController list;
    public InputField search;
    public SelectMode difficulty;

    protected override bool HearsKeys => true;

    protected override bool TakesFocus => false;

    protected override bool OnStroke(in Stroke stroke)
    {
        switch (stroke.Key)
        {
            case Key.Up or Key.Down:
                Move(stroke.Key == Key.Up ? -1 : 1);
                return true;
            case Key.PageUp or Key.PageDown:
                Move(stroke.Key == Key.PageUp ? -list.RowsInView : list.RowsInView);
                return true;
            case Key.Home or Key.End:
                // The whole count reaches past either end from any row: in 50 songs, Home on row
                // 10 asks for 50 rows up.
                Move(stroke.Key == Key.Home ? -list.Lines.Count : list.Lines.Count);
                return true;
            case Key.Left:
                difficulty.PreviousMode();
                return true;
            case Key.Right:
                difficulty.NextMode();
                return true;
            case Key.Enter or Key.KeypadEnter:
                // A held Enter plays only once, but its repeats still count as used.
                if (!stroke.IsRepeat)
                    list.starter.PlayChosen();
                return true;
            // With an empty search, Backspace falls through to the default case, as there is no
            // last character to cut.
            case Key.Backspace when search.Content.Length > 0:
                search.Content = search.Content[..^1];
                search.Focus();
                return true;
            default:
                // Strokes that write no character, and those with Command set, stay out of the
                // search text.
                if (stroke.Writes == 0 || stroke.Command)
                    return false;
                search.Content += stroke.Writes;
                search.Focus();
                return true;
        }
    }

    // A ring that stayed behind would let Enter press its button instead of playing the song.
    private void Move(int rows)
    {
        Unmark();
        list.Move(rows);
    }
}
