/*
 * Sets up the scene of the "cubestamp" game: a landscape, a tilted 3D space in the panel, a buddy
 * with an onlooker, and the pads that steer the cube. The controller gets its parts in a callback,
 * where later steps use earlier ones: Field is the node of StampCamera, and the undo button goes
 * amid the arrow pads.
 */
namespace CubeStamp;

public sealed class CubeStampTemplate : GameTemplate
{
    /// <summary>Turned aside just so far that each side of the cube can be seen, and the pads still point the way it rolls.</summary>
    private static readonly Vector3 CameraAngles = new(40, -31, 0);

    private const float PuppySize = 230;

    public override string Qtype => "cubestamp";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#b9a8ff"), Pictures.Get($"{Folder}/art/orbit"));
        return root.Add<CubeStampController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.StampCamera = Make.Space(screen.Panel, screen.Panel.Size, default, CameraAngles, fieldOfView: 0);
            game.Field = game.StampCamera.Node;
            game.Buddy = Buddy.Create(screen.Side, small: true);
            var corner = screen.Board.Size / 2 * new Vector2(-1, 1);
            game.Buddy.ShareFeelingsWith(
                new Onlooker(game, screen.Board, "space_puppy", PuppySize, corner + new Vector2(PuppySize / 2, -PuppySize))
            );
            var pads = GamePads.Arrows(screen, game.Move);
            // Pairs directions with buttons by position alone, so the buttons below the pads must
            // come in the order of Ways.All. Zip stops at the shorter list: a direction without a
            // button would get no entry.
            game.DirectionalButtons = Ways.All.Zip(pads.AllBelow<LongPressButton>(alsoInactive: true)).ToDictionary();
            game.UndoButton = GamePads.UndoAmid(pads, game.Undo);
        });
    }
}
