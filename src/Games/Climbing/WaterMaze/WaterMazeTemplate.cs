/*
 * Makes the screen with its scenery under the given root, then adds a WaterMazeController and
 * furnishes it with that screen.
 */
namespace Games.WaterMaze;

public sealed class WaterMazeTemplate : GameTemplate
{
    public override string Qtype => "watermaze";

    public override int PreviewNumber => 3;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, "panel_blue");
        screen.AddScenery(Folder);
        return root.Add<WaterMazeController>(game => game.Furnish(screen));
    }
}
