/*
 * Lays out the play screen and fills the fields that the game logic works with: the room for the
 * tiles, the room for the hint, the button and the mouse. Furnish creates the screen first, since
 * the later steps measure it, and AddCuttingBoard sets mouse besides returning the board. The
 * widths of board and panel decide whether the mouse, basil and tomato stand beside the board or
 * take the tighter layout.
 */
namespace Games.BlockOverlap;

// The cutting board with its mouse, and the small card that tells what to look for.
public sealed partial class BlockOverlapController
{
    private const float MouseSize = 200,
        WidestBoard = 900,
        HintHeight = 270;

    /// <summary>As large as the room that the tiles may take.</summary>
    private Node panelsRect = null!;
    private GoButton ansButton = null!;
    private Onlooker mouse = null!;

    /// <summary>The room for the small shape, which stands before a "× 2".</summary>
    public Node hintBlocksRect { get; private set; } = null!;

    public override void Furnish()
    {
        useRestart = true;
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        Screen.AddLandscape(Colour.Hex("#5fb0ee"), Art("landscape"));
        var board = AddCuttingBoard();
        panelsRect = Make.Box(Screen.Board, "panels", board.Size - new Vector2(70, 90), new Vector2(0, 6));
        hintBlocksRect = AddHintCard();
        ansButton = AnswerPads.Go(Screen.Side, ClickedButton);
    }

    private Node AddCuttingBoard()
    {
        var size = Screen.Board.Size with { X = MathF.Min(WidestBoard, Screen.Board.Size.X) } - new Vector2(20);
        var board = Make.Picture(Screen.Board, "panels/panel_tint", size);
        board.Colour = Colour.Hex("#a86c3e");
        Make.Picture(board.Node, Art("wood"), "grain", size - new Vector2(80));
        // For a board 880 wide this is 1080 / 2 - 40 = 500: the mouse, 200 wide, reaches from 400
        // to 600 and laps 40 over the board's edge at 440. A panel narrower than 2 * 500 + 200 =
        // 1200 has no room for that.
        var beside = (size.X + MouseSize) / 2 - 40;
        var isBoardAlone = Screen.Panel.Size.X < 2 * beside + MouseSize;
        var (corner, trifle) = isBoardAlone ? (size / 2 - new Vector2(22), 90) : (new Vector2(beside + 20, 325), 125);
        Make.Picture(Screen.Board, Art("basil"), "basil", new Vector2(trifle), corner);
        Make.Picture(Screen.Board, Art("tomato"), "tomato", new Vector2(trifle), corner with { Y = -corner.Y });
        mouse = isBoardAlone
            ? Onlooker.OnBubble(this, Screen, Buddy, "mouse")
            : new Onlooker(this, Screen.Board, "mouse", MouseSize, new Vector2(-beside, -410));
        return board.Node;
    }

    private Node AddHintCard()
    {
        const float SignWidth = 100;
        var side = Screen.Side;
        var size = new Vector2(MathF.Min(side.Size.X - 20, 480), HintHeight);
        var top = side.Size.Y / 2 - Buddy.SmallHeight;
        var card = Make.Picture(side, "panels/panel_blue", size, new Vector2(0, top - HintHeight / 2)).Node;
        Make.Text(card, "×2", 64, new Vector2(SignWidth), new Vector2((size.X - SignWidth) / 2 - 24, 6), Make.Ink);
        // On a card 480 wide the room is 316 by 200 and lies 50 left of the middle, from -208 to
        // 108. The sign begins at 116, so the two do not touch.
        return Make.Box(card, "hint blocks", size - new Vector2(SignWidth + 64, 70), new Vector2(-SignWidth / 2, 6));
    }
}
