namespace Games.LeftBalloon;

public sealed class LeftBalloonTemplate : GameTemplate
{
    public override string Qtype => "leftballoon";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#a8e2ff"));
        screen.AddScenery(Folder);
        AddMeadow(screen.Panel);
        var sky = Make.Picture(screen.Board, Pictures.Get($"{Folder}/art/sky"), "sky", BalloonScene.Size).Node;
        sky.Zoom = screen.FillScale(sky.Size);
        screen.FitScenery(sky);
        return root.Add(
            new LeftBalloonController
            {
                Screen = screen,
                Frame = sky,
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }

    private void AddMeadow(Node panel)
    {
        var size = new Vector2(panel.Size.X, 230);
        var foot = new Vector2(0, (size.Y - panel.Size.Y) / 2);
        Make.Picture(panel, Pictures.Get($"{Folder}/art/meadow"), "meadow", size, foot).Node.MoveFirst();
    }
}
