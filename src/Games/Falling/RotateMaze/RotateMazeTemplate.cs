namespace Games.RotateMaze;

public sealed class RotateMazeTemplate : GameTemplate
{
    public override string Qtype => "rotatemaze";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        screen.Board.Add(new HitArea { Margin = 40 });
        var wheel = screen.Board.Add(new SteeringWheel { RootDrag = new Node("maze", screen.Board) });
        var game = new RotateMazeController
        {
            useRestart = true,
            Screen = screen,
            Wheel = wheel,
            Buddy = Buddy.Create(screen.Side),
        };
        var size = new Vector2(MathF.Min(screen.Side.Size.X - 40, 420), 130);
        Make.Button(
            screen.Side,
            "orange",
            LocalText.Get("rotatemaze/return"),
            size,
            new Vector2(0, 110 - screen.Side.Size.Y / 2),
            game.OnPressedReturnToSavePoint
        );
        return root.Add(game);
    }
}
