/*
 * Builds the scene of the cut puzzle: the two units on dishes in a column at the left, the room
 * with the object beside them, and the answer cards. The sizes are worked out from the board
 * first, then the controller is added and given the finished pieces.
 */
using Games.Kit.Solids;

namespace Games.TwoColors;

public sealed class TwoColorsTemplate : GameTemplate
{
    /// <summary>
    /// TwocolorsController has the same three values for its own layout in Furnish, so a change
    /// here does not reach that one.
    /// </summary>
    private const float UnitTilt = 45,
        UnitSize = 300,
        UnitStep = 346;

    public override string Qtype => "twocolors";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithCards(root);
        screen.AddLandscape(Colour.Hex("#ffd9a8"), Pictures.Get($"{Folder}/art/bakery"));
        var board = screen.Board;
        // Centre of a column of UnitSize at the board's left edge: a board 900 wide gives (300 -
        // 900) / 2 = -300. The room takes the remaining width and moves right by half a column.
        var unitX = (UnitSize - board.Size.X) / 2;
        var roomSize = board.Size - new Vector2(UnitSize, 0);
        var roomPlace = new Vector2(UnitSize / 2, 0);
        return root.Add<TwocolorsController>(game =>
        {
            game.useHint = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            Make.Picture(
                board,
                GameArt.Get(game, "cloth"),
                "cloth",
                new Vector2(roomSize.X - 30, 330),
                roomPlace + new Vector2(10, (330 - board.Size.Y) / 2)
            );
            // The upper dish comes first.
            game.UnitViews =
            [
                .. ((float[])[UnitStep / 2, -UnitStep / 2]).Select(y =>
                {
                    var dish = Make.Picture(
                        board,
                        GameArt.Get(game, "dish"),
                        "dish",
                        new Vector2(UnitSize + 10),
                        new Vector2(unitX, y)
                    ).Node;
                    return FigureView.Create(dish, new Vector2(UnitSize - 16), Vector2.Zero, new Vector3(UnitTilt, -30, 0));
                }),
            ];
            Make.Picture(board, "icons/plus", new Vector2(76), new Vector2(unitX, 0));
            // It reaches to the panel's edge, from behind which the blade comes.
            game.Room = QuestionRoom.Create(board, roomSize + screen.Panel.Size - board.Size - new Vector2(0, 16), roomPlace);
            game.HintCanvas = Make.Box(board, "hint canvas", Vector2.Zero, roomPlace);
            game.Cards = new AnswerCards(screen.Cards!, TwocolorsController.Slots, game.Pick);
        });
    }
}
