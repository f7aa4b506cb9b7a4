/*
 * Sets up the laser beam game on a night panel: scenery and a solved example first, then the
 * controller, which is given the screen, a field on its board and a buddy at its side.
 */
using Games.Kit.Beams;

namespace Games.LaserBeam;

public sealed class LaserBeamTemplate : GameTemplate
{
    public override string Qtype => "laserbeam";

    public override int PreviewNumber => 5;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, "panel_night");
        screen.AddScenery(Folder);
        ShowExample(screen);
        return root.Add<LaserBeamController>(game =>
        {
            game.useRestart = game.useHint = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
        });
    }

    private static void ShowExample(GameScreen screen)
    {
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = ExampleCard.Create(screen, "panel_night", cells.Size);
        // Mirrors, beam, diamond and beamer take their places from this one list, so a changed
        // path moves them together. The beamer fires right, from (0, 1) towards (1, 1).
        Vector2[] way = [cells.At(0, 1), cells.At(1, 1), cells.At(1, 0), cells.At(2, 0)];
        foreach (var corner in way[1..^1])
            LaserBeamAnimateController.Create(example, corner, pose: 0);
        Beam.Create(example, LaserBeamController.BeamColour).Show(way);
        Diamond.Create(example, way[^1]).Wake();
        Beamer.Create(example, way[0], Direction.Right).Fire();
    }
}
