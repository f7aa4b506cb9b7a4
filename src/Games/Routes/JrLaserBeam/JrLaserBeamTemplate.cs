/*
 * Builds the light game's nodes under a given root: the landscape, a card with a solved example
 * and the empty field for the tiles. The controller receives them and fills the field when a
 * question is loaded.
 */
using Games.Kit.Beams;

namespace Games.JrLaserBeam;

public sealed class JrLaserBeamTemplate : GameTemplate
{
    public override string Qtype => "jrlaserbeam";

    public override int PreviewNumber => 6;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var wood = screen.AddLandscape(Colour.Hex("#3f9a78"), Pictures.Get($"{Folder}/art/wood"));
        ShowExample(screen);
        return root.Add<JrLaserBeamController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Sky = wood.AddGround();
            game.tilesField = new Node("tiles", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
        });
    }

    private static void ShowExample(GameScreen screen)
    {
        const CharType Animal = CharType.Owl;
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = ExampleCard.Create(screen, "panel_night", cells.Size);
        // The light goes right, down and right again. These points are fixed and not worked out
        // from the tiles, so a change here needs other poses for the two curves.
        Vector2[] way = [cells.At(0, 0), cells.At(1, 0), cells.At(1, 1), cells.At(2, 1)];
        JrLaserBeamTile.Create(example, way[1]).SetHole(0);
        JrLaserBeamTile.Create(example, way[2]).SetHole(2);
        Beam.Create(example, Animal.Light()).Show(way);
        // Made after the beam, as is the friend, so both follow it among the card's children. The
        // heading has to match the first step of the way.
        JrLaserBeamTile.Create(example, way[0]).SetStart(Animal, Direction.Right);
        var friend = JrLaserBeamTile.Create(example, way[^1]);
        Make.Picture(friend.Node, GameArt.Get(friend, Animal.Art("cheer_1")), "friend", friend.Node.Size * 0.9f);
    }
}
