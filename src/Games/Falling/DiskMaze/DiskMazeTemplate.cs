/*
 * Builds the node tree for diskmaze questions. The screen is made first, because the scenery,
 * example, wheel and buddy all go on it, and the controller then receives them ready made.
 */
using Games.RotateMaze;

namespace Games.DiskMaze;

public sealed class DiskMazeTemplate : GameTemplate
{
    public override string Qtype => "diskmaze";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        DiskMazeExample.Create(screen);
        return root.Add(
            new DiskMazeController
            {
                useRestart = true,
                Screen = screen,
                Wheel = SteeringWheel.Create(screen),
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
