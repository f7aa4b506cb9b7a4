/*
 * Draws a small solved puzzle on a card, with the beam already lit along a fixed path of four
 * cells.
 */
using Games.Kit.Beams;

namespace Games.LaserBeam;

/// <summary>Two mirrors that lead the beam to the diamond.</summary>
public static class LaserBeamExample
{
    public static void Show(GameScreen screen)
    {
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = ExampleCard.Create(screen, "panel_night", cells.Size);
        Vector2[] way = [cells.At(0, 1), cells.At(1, 1), cells.At(1, 0), cells.At(2, 0)];
        // The range drops both ends, so mirrors stand at (1, 1) and (1, 0) only; the ends hold
        // beamer and diamond.
        foreach (var corner in way[1..^1])
            LaserBeamAnimateController.Create(example, corner, pose: 0);
        Beam.Create(example, LaserBeamController.BeamColour).Show(way);
        Diamond.Create(example, way[^1]).Wake();
        Beamer.Create(example, way[0], Direction.Right).Fire();
    }
}
