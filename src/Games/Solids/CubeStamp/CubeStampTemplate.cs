namespace Games.CubeStamp;

public sealed class CubeStampTemplate : GameTemplate
{
    /// <summary>Turned aside just so far that each side of the cube can be seen, and the pads still point the way it rolls.</summary>
    private static readonly Vector3 CameraAngles = new(40, -31, 0);

    public override string Qtype => "cubestamp";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, "panel_night");
        var corner = screen.Board.Size / 2;
        Make.Ornament(screen.Board, "planets/planet_small_pink", 150, corner - new Vector2(70));
        Make.Ornament(screen.Board, "planets/satellite", 160, new Vector2(80, 60) - corner);
        Make.Ornament(screen.Board, "planets/moon", 90, corner * new Vector2(-1, 1) + new Vector2(55, -55));
        return root.Add<CubeStampController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.StampCamera = Make.Space(screen.Panel, screen.Panel.Size, default, CameraAngles, fieldOfView: 0);
            game.Field = game.StampCamera.Node;
            game.Buddy = Buddy.Create(screen.Side, small: true);
            var pads = GamePads.Arrows(screen, game.Move);
            game.DirectionalButtons = Ways.All.Zip(pads.AllBelow<LongPressButton>(alsoInactive: true)).ToDictionary();
            game.UndoButton = GamePads.UndoAmid(pads, game.Undo);
        });
    }
}
