/*
 * Lays out the screen for a gravity game and wires its buttons. Build creates the screen first,
 * since the field, the buddy and the pads all hang from its nodes, and then sets up the game
 * component. Steps and the gravity flip both go through game.Move: the flip is simply the
 * direction GravityBoard.Reverse. Subclasses only name the game, the player and the frame colour.
 */
namespace Games.GravityMaze;

/// <summary>Left and right with undo between them, the gravity button above, and the game's art/landscape behind the board.</summary>
public abstract class GravityTemplate<TGame, TPlayer>(string frame) : GameTemplate
    where TGame : GravityGame<TPlayer>, new()
    where TPlayer : GravityMazePlayer, new()
{
    private const float PadsSize = 500,
        LowerRow = -115,
        TapSeconds = 0.3f;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex(frame), Pictures.Get(Folder + "/art/landscape"));
        return root.Add<TGame>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side, small: true);
            var pads = Make.Box(screen.Side, "pads", new Vector2(PadsSize), new Vector2(0, -Buddy.SmallHeight / 2));
            // Shrinks the pads on a narrow side panel but never enlarges them: a width of 410
            // gives a zoom of 0.8.
            pads.Zoom = MathF.Min(1, (screen.Side.Size.X - 10) / PadsSize);
            foreach (var way in (Direction[])[Direction.Left, Direction.Right])
                AddPad(game, pads, way);
            AddGravityButton(game, pads);
            game.UndoButton = GamePads.UndoAmid(pads, game.Undo);
            // Moves undo into the row of the arrow pads, which stand 160 to either side of the
            // middle.
            game.UndoButton.Node.Y = LowerRow;
        });
    }

    private static void AddPad(TGame game, Node pads, Direction way)
    {
        var icon = "arrow_" + way.ToString().ToLowerInvariant();
        // Way gives a direction to the left or right, so the pads land at x -160 and 160.
        var at = CellField.Way(way) * 160 + new Vector2(0, LowerRow);
        var pad = GamePads.Hold(pads, "pad_blue", icon, 180, at, () => game.Move(way)).StandFor(way);
        pad.LeastHold = TapSeconds;
        pad.onRelease += game.OnRelease;
    }

    private static void AddGravityButton(TGame game, Node pads)
    {
        const Direction Reverse = GravityBoard.Reverse;
        // Taken from the folder of GravityBoard, not from the game's own, so that each game built
        // on this template shows the same icon.
        var icon = Pictures.Get(GameFolders.Of(typeof(GravityBoard)) + "/art/reverse");
        var button = GamePads.Hold(pads, "button_pink", "arrow_up", icon, 210, new Vector2(0, 105), () => game.Move(Reverse));
        // No press can last that long, unlike the 0.3 seconds set for the arrow pads.
        button.StandFor(Reverse).LeastHold = float.PositiveInfinity;
        button.Node.Add(new SecondKey(button, Key.Down));
    }
}
