namespace Games.JrTobioriMaze;

/// <summary>Two large pads below the partner, and the board in front of the game's art/landscape.</summary>
public abstract class TwoPadTemplate<TGame, TBoard>(string frame) : GameTemplate
    where TGame : TwoPadGame<TBoard>, new()
    where TBoard : Board<Direction>
{
    private const float PadHeight = 190;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var landscape = screen.AddLandscape(Colour.Hex(frame), Pictures.Get(Folder + "/art/landscape"));
        return root.Add<TGame>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            // In the landscape's window, so that what juts out goes behind the frame.
            game.Field = new Node("field", landscape.Node.Parent);
            game.Buddy = Buddy.Create(screen.Side);
            game.buttons = [Pad(game, Direction.Left), Pad(game, Direction.Right)];
        });
    }

    private static Node Pad(TGame game, Direction way)
    {
        var side = game.Screen.Side;
        var at = new Vector2(CellField.Way(way).X * side.Size.X * 0.23f, PadHeight - side.Size.Y / 2);
        var icon = "arrow_" + way.ToString().ToLowerInvariant();
        var pad = GamePads.Hold(side, "pad_blue", icon, side.Size.X * 0.4f, at, () => game.OnClickedButton(way)).StandFor(way);
        pad.LeastHold = float.PositiveInfinity;
        return pad.Node;
    }
}
