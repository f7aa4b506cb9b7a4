using Games.Kit.Polyominoes;

namespace Games.Pieces;

/// <summary>Three buttons in a row that turn a piece left, flip it, and turn it right.</summary>
public sealed class TurnButtons
{
    /// <param name="turn">Is told whether to the left.</param>
    public TurnButtons(Node row, Action<bool> turn, Action flip)
    {
        LongPressButton Button(string pad, string icon, int place, Action onPress)
        {
            var at = new Vector2(place * row.Size.X / 3, -6);
            var button = GamePads.Hold(row, pad, icon, row.Size.Y - 12, at, onPress);
            // A child who presses long still means one turn.
            button.intervalAction = float.MaxValue;
            return button;
        }
        Left = Button("pad_blue", "turn_left", -1, () => turn(true));
        Flip = Button("pad_orange", "flip", 0, flip);
        Right = Button("pad_blue", "turn_right", 1, () => turn(false));
    }

    public LongPressButton Left { get; }
    public LongPressButton Flip { get; }
    public LongPressButton Right { get; }

    public void Enable() => Array.ForEach([Left, Flip, Right], button => button.Reset());

    public void Disable() => Array.ForEach([Left, Flip, Right], button => button.Disable());

    /// <summary>The fewest presses after which a shape lies right.</summary>
    /// <param name="liesRight">Is asked about poses at the corner.</param>
    public IEnumerable<Gesture> Presses(Polyomino shape, Func<Polyomino, bool> liesRight)
    {
        var flips = !Enumerable.Range(0, 4).Select(shape.Turned).Any(liesRight);
        var flipped = flips ? shape.Flipped() : shape;
        var quarters = ((int[])[0, -1, 1, 2]).First(quarters => liesRight(flipped.Turned(quarters)));
        var turns = Enumerable.Repeat(quarters < 0 ? Left : Right, Math.Abs(quarters));
        foreach (var button in flips ? turns.Prepend(Flip) : turns)
        {
            yield return Gesture.Tap(button.Node.CanvasCentre);
            yield return Gesture.Rest(PolyominoPiece.TurnSeconds + 0.1f);
        }
    }
}
