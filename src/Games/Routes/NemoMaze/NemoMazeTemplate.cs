/*
 * Builds the water maze's screen and its controller, with restart switched on.
 */
namespace Games.NemoMaze;

public sealed class NemoMazeTemplate : GameTemplate
{
    public override string Qtype => "nemomaze";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        var game = root.Add(
            new NemoMazeController
            {
                useRestart = true,
                Screen = screen,
                Field = new Node("field", screen.Board),
                Buddy = Buddy.Create(screen.Side),
            }
        );
        // The button is added last because it calls HandIn on the finished controller.
        game.GoButton = AnswerPads.Go(screen.Side, game.HandIn, textKey: "ゲーム/みずをながす").Node;
        return game;
    }
}
