/*
 * Draws one region and passes presses on its cells to the select callback with the region's id.
 * The constructor makes a panel for each cell and, for each outline, three stacked lines: hull,
 * dark edge and rail. Panels and rails are kept, because MakeColoring repaints them whenever the
 * board is shown and Warn flashes the panels red; hull and edge stay as they are.
 */
namespace Games.AroundTheWorld;

/// <summary>One region on the screen: its cells, and the rail around them, which pulses while the region may be entered.</summary>
public sealed class DeckRegion
{
    private const int FloorKinds = 4;
    private const float RailWidth = 8,
        RailEdge = 16,
        HullWidth = 34,
        PulseSeconds = 1;

    /// <summary>
    /// The lines hang on the field and not on the floor node, so one region's hull also lies below
    /// the floors of its neighbours.
    /// </summary>
    private const int HullOrder = -3,
        FloorOrder = -2,
        EdgeOrder = -1;

    private static readonly Colour Brown = Colour.Hex("#b28e6b"),
        Yellow = Colour.Hex("#fdf838"),
        Edge = Colour.Hex("#4a2c17"),
        Hull = Colour.Hex("#8a5a33");

    /// <summary>Woods that differ a little, so that the eye holds a winding deck together.</summary>
    private static readonly Colour[] Woods = Array.ConvertAll(
        ["#e2b983", "#d6a37c", "#d9c48f", "#cfa968", "#e6b79a"],
        hex => Colour.Hex(hex)
    );

    private readonly List<AroundTheWorldPanelController> panels = [];
    private readonly List<Line> rails = [];

    public DeckRegion(Node field, RegionMap map, int id, CellField cells, Action<int> select)
    {
        var floor = new Node($"region {id}", field);
        floor.Add<DrawOrder>().Order = FloorOrder;
        // The array fixes the random draws; a lazy sequence would draw afresh in the check and
        // again in the Zip.
        var kinds = map.CellsOf(id).Select(_ => Chance.Below(FloorKinds)).ToArray();
        // Kind 0 has no stain, and every deck needs one.
        if (kinds.All(kind => kind == 0))
            kinds[^1] = 1;
        foreach (var (cell, kind) in map.CellsOf(id).Zip(kinds))
        {
            var node = Make.Box(floor, "cell", new Vector2(cells.Cell), cells.At(cell));
            // Woods repeat after five regions, so region 5 looks like region 0.
            panels.Add(
                node.Add<AroundTheWorldPanelController>(panel => panel.Init(Woods[id % Woods.Length], kind, () => select(id)))
            );
        }
        foreach (var loop in map.Outlines(id))
        {
            // At gives the middle of a cell, so half a cell left and up leads to its upper left
            // corner. Corners on the far edges lie one past the last column or row.
            Vector2[] points = [.. loop.Select(corner => cells.At(corner.X, corner.Y) + new Vector2(-0.5f, 0.5f) * cells.Cell)];
            // Floors cover the inner half of this wide line, and lowering it by 6 shows more of it
            // below the raft.
            DrawBorderLine(field, points, Hull, HullWidth, HullOrder).Node.Y = -6;
            DrawBorderLine(field, points, Edge, RailEdge, EdgeOrder);
            rails.Add(DrawBorderLine(field, points, Brown, RailWidth, 0));
        }
    }

    public void MakeColoring(bool isVisited, bool blinks)
    {
        foreach (var panel in panels)
        {
            // Also ends a red warning that is still running, so a repaint starts from plain
            // floors.
            panel.KillBlinking();
            panel.ShowFloor(isVisited);
            if (blinks)
                panel.BlinkCell();
        }
        foreach (var rail in rails)
        {
            // A pulse still running would go on colouring the rail after it is set back to brown.
            rail.Node.KillTweens();
            rail.Colour = Brown;
            // Touching regions draw their rails along the same border, so the pulsing one must lie
            // above its neighbour's brown one.
            rail.Get<DrawOrder>()!.Order = blinks ? 1 : 0;
            if (blinks)
                Tween
                    .Sequence(rail.Node)
                    .Append(rail.ColourTo(Yellow, PulseSeconds).Ease(Ease.OutQuad))
                    .Append(rail.ColourTo(Brown, PulseSeconds).Ease(Ease.OutQuad))
                    .Loop()
                    .InSteps();
        }
    }

    public void Warn() => panels.ForEach(panel => panel.BlinkCellRed());

    private static Line DrawBorderLine(Node field, Vector2[] points, Colour colour, float width, int order)
    {
        var node = new Node("border", field);
        node.Add<DrawOrder>().Order = order;
        var line = node.Add(
            new Line
            {
                Colour = colour,
                Width = width,
                IsClosed = true,
            }
        );
        line.Set(points);
        return line;
    }
}
