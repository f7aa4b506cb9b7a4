using Games.Kit.Dots;
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.Filtering;

/// <summary>All panels of one mark, carried as one by whichever the finger takes. Neighbours share a cushion.</summary>
public sealed class LinkedPanels
{
    private static readonly Colour[] Cushions = [Colour.Hex("#ffe07a"), Colour.Hex("#ff9fc4"), Colour.Hex("#a4e88c")];

    private readonly Polyomino start;
    private readonly CellField cells;
    private int held;

    /// <param name="seat">Lies on the window's middle and has no size, so that only the panels take the finger.</param>
    public LinkedPanels(Node seat, CellField cells, PanelType type, Polyomino start)
    {
        (this.cells, this.start, Type) = (cells, start, type);
        var node = new Node(type.ToString(), seat);
        Drag = node.Add(
            new Draggable
            {
                Board = seat,
                Grip = Hold,
                FlightSeconds = 0.05f,
            }
        );
        var squares = start.Squares.Select(square => (square.X, square.Y)).ToList();
        CellBlob.Create(node, squares, cells.Cell, Cushions[(int)type]).Anchored = cells.At(0);
        Panels =
        [
            .. start.Squares.Select(square =>
                Make.Box(node, "panel", new Vector2(cells.Cell), cells.At(square)).Add(new FilteringPanel { Type = type })
            ),
        ];
        Drag.Lifted += () => Panels.ForEach(panel => panel.Node.Zoom = 1.2f);
        Drag.Released += () => Panels.ForEach(panel => panel.Node.Zoom = 1);
    }

    public PanelType Type { get; }
    public Draggable Drag { get; }

    /// <summary>In the order of the group's squares.</summary>
    public List<FilteringPanel> Panels { get; }

    /// <summary>The move that brings the held panel to this place.</summary>
    public Shift Over(Dot place) => new(Type, start.With(held, place).Squares[0]);

    public void Land(Shift move) => Drag.PutOn(Drag.Home, cells.At(move.To) - cells.At(start.Squares[0]));

    private Vector2 Hold(Vector2 pressed)
    {
        held = Panels.Index().MinBy(panel => Vector2.Distance(panel.Item.Node.Anchored, pressed)).Index;
        return Panels[held].Node.Anchored;
    }
}
