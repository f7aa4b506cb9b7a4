/*
 * Builds the node tree for this question type: first the screen with its landscape, then the
 * controller, whose parts are set in the callback given to Add.
 */
using Games.RotateProjection;

namespace Games.ExRotateProjection;

public sealed class ExRotateProjectionTemplate : GameTemplate
{
    private const float FennecSize = 190;

    public override string Qtype => "exrotateprojection";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var desert = screen.AddLandscape(Colour.Hex("#ffd9a0"), Pictures.Get($"{Folder}/art/desert"));
        return root.Add<ExRotateProjectionController>(game =>
        {
            // One picture serves both figures.
            var mark = GameArt.Get(game, "touched");
            game.Screen = screen;
            game.Sky = desert.AddGround();
            // The yard has to exist before the figures, because both are placed in its space.
            game.Yard = new GateYard(screen.Board);
            game.Hold(new FlyingFigure(game.Yard.Space, mark));
            game.CopiedBlockBox = new FlyingFigure(game.Yard.Space, mark);
            // Stands at the board's lower left, moved in by half its size.
            game.Fennec = new Onlooker(
                game,
                screen.Board,
                "fennec",
                FennecSize,
                new Vector2(FennecSize / 2, 0) - screen.Board.Size / 2
            );
            game.DecideButton = AnswerPads.Go(screen.Side, game.OnClickedGoButton);
            game.Buddy = Buddy.Create(screen.Side);
        });
    }
}
