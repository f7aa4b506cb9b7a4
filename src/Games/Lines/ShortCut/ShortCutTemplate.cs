/*
 * Builds a shortcut game below the given root: first the screen with its scenery, then the
 * controller. The callback gives the controller its screen, buddy and canvas, subscribes
 * OnGoalClicked to the canvas and puts an example picture on the card.
 */
namespace Games.ShortCut;

public sealed class ShortCutTemplate : GameTemplate
{
    public override string Qtype => "shortcut";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        return root.Add<ShortCutController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.canvasController = new Node("canvas", screen.Board).Add<ShortCutCanvasController>();
            game.canvasController.Node.Add<Layer>();
            game.canvasController.GoalClicked += game.OnGoalClicked;
            var size = new Vector2(300, 230);
            Make.Picture(ExampleCard.Create(screen, "panel_green", size), GameArt.Get(game, "example"), "example", size);
        });
    }
}
