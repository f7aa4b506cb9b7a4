/*
 * Builds the scene for "projection" questions under a given root and hands its parts to a new
 * ProjectionController. The screen comes first because the other parts hang on it, and the camera
 * comes before the two factories because both build into its node.
 */
namespace Games.Projection;

public sealed class ProjectionTemplate : GameTemplate
{
    private const float SealSize = 220;

    public override string Qtype => "projection";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        return root.Add<ProjectionController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(Colour.Hex("#ffc93c"), GameArt.Get(game, "circus"));
            game.gameCamera = Make.Space(screen.Board, screen.Board.Size, default, ProjectionRules.CameraAngles, fieldOfView: 0);
            game.gameCamera.Light = Vector3.Normalize(new Vector3(0.55f, -0.6f, 0.65f));
            game.tileFactory = new ProjectionTileFactory(game.gameCamera.Node);
            game.blockFactory = new ProjectionBlockFactory(game.gameCamera.Node);
            // The seal sits 220 * 0.62 = 136.4 in from the side and 24 from the edge: a panel of
            // 1000 by 600 gives (363.6, -276) once Y is negated.
            var corner = screen.Panel.Size / 2 - new Vector2(SealSize * 0.62f, 24);
            game.Seal = new Onlooker(game, screen.Panel, "seal", SealSize, corner with { Y = -corner.Y });
            game.Buttons = AnswerPads.TrueFalse(screen.Side, game.OnQuestionAnswered);
        });
    }
}
