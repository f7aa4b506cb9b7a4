/*
 * Builds the screen for the game below a root node and hands its parts to a BlockOverlapController
 * in the callback of Add. The screen is created first, because board, hint card and button are all
 * placed on it. AddCuttingBoard and AddHintCard each return the node that the controller needs for
 * its tiles, and the former also creates the mouse.
 */
namespace Games.BlockOverlap;

public sealed class BlockOverlapTemplate : GameTemplate
{
    private const float MouseSize = 200,
        WidestBoard = 900,
        HintHeight = 270;

    public override string Qtype => "blockoverlap";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        return root.Add<BlockOverlapController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side, small: true);
            screen.AddLandscape(Colour.Hex("#5fb0ee"), GameArt.Get(game, "landscape"));
            var board = AddCuttingBoard(game, screen);
            // The tile room keeps 35 free at the left and right of the board and 45 above and
            // below, then moves up by 6.
            game.panelsRect = Make.Box(screen.Board, "panels", board.Size - new Vector2(70, 90), new Vector2(0, 6));
            game.hintBlocksRect = AddHintCard(screen.Side);
            game.ansButton = AnswerPads.Go(screen.Side, game.ClickedButton);
        });
    }

    private static Node AddCuttingBoard(BlockOverlapController game, GameScreen screen)
    {
        // The cap on the width applies before the margin: a screen board 1000 wide gives 900 - 20
        // = 880, one 700 wide gives 680.
        var size = screen.Board.Size with { X = MathF.Min(WidestBoard, screen.Board.Size.X) } - new Vector2(20);
        var board = Make.Picture(screen.Board, "panels/panel_tint", size);
        board.Colour = Colour.Hex("#a86c3e");
        Make.Picture(board.Node, GameArt.Get(game, "wood"), "grain", size - new Vector2(80));
        // Where there is no room beside the board, these lie on its corners.
        var beside = MathF.Min(size.X / 2 + 60, (screen.Panel.Size.X - MouseSize) / 2);
        // For a board 880 wide, beside is 440 + 60 = 500 if the panel is at least 1200 wide. In a
        // panel of 1000 it is 400, so the mouse, 100 to each side of its centre, ends 500 from the
        // middle.
        Make.Picture(screen.Board, GameArt.Get(game, "basil"), "basil", new Vector2(130), new Vector2(beside + 20, 320));
        Make.Picture(screen.Board, GameArt.Get(game, "tomato"), "tomato", new Vector2(120), new Vector2(beside + 20, -330));
        game.Mouse = new Onlooker(game, screen.Board, "mouse", MouseSize, new Vector2(-beside, -410));
        return board.Node;
    }

    /// <returns>The room for the small shape, which stands before a "× 2".</returns>
    private static Node AddHintCard(Node side)
    {
        const float SignWidth = 100;
        var size = new Vector2(MathF.Min(side.Size.X - 20, 480), HintHeight);
        // The card's upper edge lies Buddy.SmallHeight below the top of the side area, which
        // leaves that strip to the buddy.
        var top = side.Size.Y / 2 - Buddy.SmallHeight;
        var card = Make.Picture(side, "panels/panel_blue", size, new Vector2(0, top - HintHeight / 2)).Node;
        Make.Text(card, "×2", 64, new Vector2(SignWidth), new Vector2((size.X - SignWidth) / 2 - 24, 6), Make.Ink);
        return Make.Box(card, "hint blocks", size - new Vector2(SignWidth + 64, 70), new Vector2(-SignWidth / 2, 6));
    }
}
