namespace Games.FindShape;

public sealed class FindShapeTemplate : GameTemplate
{
    private const float LensSize = 350;

    public override string Qtype => "findshape";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, "panel_cream");
        screen.Tint(Colour.Hex("#ffc978"));
        return root.Add<FindShapeController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            // Pictures come and go behind the panel's rim.
            var window = Make.Box(screen.Panel, "window", screen.Panel.Size - new Vector2(24, 36), new Vector2(0, 6));
            window.Add<ClipBox>();
            game.canvasObject = Make.Box(window, "canvas", FindShapePicture.Size);
            game.canvasObject.Add<Layer>();
            game.canvasObject.Zoom = MathF.Min(1, (window.Size.X - 16) / FindShapePicture.Size.X);
            var foot = new Vector2(0, (LensSize - screen.Side.Size.Y) / 2);
            var lens = Make.Picture(screen.Side, GameArt.Get(game, "lens"), "lens", new Vector2(LensSize), foot).Node;
            game.SampleHolder = Make.Box(lens, "sample holder", Vector2.Zero, new Vector2(-0.04f, 0.04f) * LensSize);
        });
    }
}
