namespace Games.LeftBalloon;

public sealed class LeftBalloonTemplate : GameTemplate
{
    public override string Qtype => "leftballoon";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#a8e2ff"));
        screen.AddScenery(Folder);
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
}
