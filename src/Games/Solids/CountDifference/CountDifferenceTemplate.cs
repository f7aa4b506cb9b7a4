/*
 * Builds the node tree of a game that shows two figures on turntables side by side, with a counter
 * for the answer. Build makes the screen first, since the rest hangs on its board or side, then
 * the two plates, whose floors carry the cube pools. The touch area gets a DragTurn for each
 * figure, and the counter is given game.Enter to call. Plate makes one turntable and adds a camera
 * controller that looks at its root.
 */
using Games.InGameEditor;
using Games.Kit.Solids;

namespace Games.CountDifference;

public sealed class CountDifferenceTemplate : GameTemplate
{
    private const float DegreesPerUnit = 0.25f,
        BuilderSize = 200,
        Horizon = 70;

    /// <summary>The two spaces overlap by their empty margins.</summary>
    private const float PlateShare = 0.58f;

    public override string Qtype => "countdifference";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        return root.Add<CountDifferenceController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(Colour.Hex("#ffb45e"), GameArt.Get(game, "building_site"));
            game.Builder = new Onlooker(game, screen.Board, "raccoon", BuilderSize, new Vector2(0, Horizon));
            game.LeftPlate = Plate(screen.Board, -1, Colour.Hex("#ffb52e"));
            game.RightPlate = Plate(screen.Board, 1, Colour.Hex("#4a9bf0"));
            game.cubesLeft = CountDifferenceCube.CreatePool(game.LeftPlate.Floor);
            game.cubesRight = CountDifferenceCube.CreatePool(game.RightPlate.Floor);
            game.Tags = Make.Box(screen.Board, "tags", screen.Board.Size);
            var surface = Make.Box(screen.Board, "touch area", screen.Board.Size);
            surface.Add<HitArea>();
            Turntable.AddSign(surface);
            game.Turnings = Array.ConvertAll(
                [game.RootCubesLeft, game.RootCubesRight],
                figure => surface.Add(new DragTurn { Target = figure, DegreesPerUnit = DegreesPerUnit })
            );
            game.Counter = AnswerPads.Counter(screen.Side, CountDifferenceRules.MostCount, game.Enter);
            game.inGameLevelEditor = InGameLevelEditor.Create(game.Node);
        });
    }

    private static Turntable Plate(Node board, int side, Colour rim)
    {
        // A plate is 0.58 of the board wide and its middle lies a quarter of the width off centre,
        // so the left one runs from -0.54 to 0.04 of the width and the right one from -0.04 to
        // 0.54.
        var size = board.Size * new Vector2(PlateShare, 1);
        var plate = new Turntable(board, size, new Vector2(side * board.Size.X / 4, 0), Colour.Hex("#fffaf0"), rim)
        {
            FrontMark = Colour.Hex("#ff4d5e"),
        };
        plate.Space.Node.Add(new CountDifference3DCameraController { lookAtTarget = plate.Root });
        return plate;
    }
}
