namespace Games.WaterPipeMaze;

public sealed class WaterPipeMazeTemplate : GameTemplate
{
    public override string Qtype => "waterpipemaze";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        return root.Add(
            new WaterPipeMazeController
            {
                useRestart = true,
                Screen = screen,
                Field = new Node("field", screen.Board),
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
