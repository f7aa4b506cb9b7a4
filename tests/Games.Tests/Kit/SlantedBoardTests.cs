/*
 * Checks a board whose square cells are shown as diamonds: which cell a point on the canvas
 * belongs to, and in which order standing figures are drawn. Tiles lie on the board's ground,
 * figures in a layer of their own, and the board converts between cells and places.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.UI;
using Core;
using Games.Kit;

namespace Brelvox.Tests;

public sealed class SlantedBoardTests
{
    private const float Zoom = 1.5f;

    /// <summary>Of a cell's diamond on the canvas.</summary>
    private static readonly Vector2 Half = new Vector2(1, 0.5f) * 100 / MathF.Sqrt(2) * Zoom;

    private readonly SlantedBoard board = SlantedBoard.Create(Hand.NewScreen(), new CellField(4, 3, 100));

    /// <summary>
    /// Neither the zoom nor the place is neutral, so a conversion that leaves one of them out gives
    /// a wrong cell.
    /// </summary>
    public SlantedBoardTests() => (board.Node.Zoom, board.Node.Anchored) = (Zoom, new Vector2(200, -50));

    /// <summary>From the middle of cell 0, in halves of a diamond.</summary>
    [Theory]
    [InlineData(0.9f, 0, 0)]
    [InlineData(0, -0.9f, 0)]
    [InlineData(0.6f, -0.6f, 1)]
    [InlineData(-0.6f, -0.6f, 4)]
    [InlineData(0, -1.1f, 5)]
    [InlineData(1, -5, 11)]
    [InlineData(0.6f, 0.6f, null)]
    [InlineData(4, -4, null)]
    public void A_tap_means_the_cell_whose_diamond_it_is_in(float right, float up, int? cell)
    {
        int? pressed = null;
        foreach (var one in board.Field.Grid.Cells)
        {
            var tile = Make.Box(board.Ground, "tile", new Vector2(100), board.Field.At(one));
            tile.Add<HitArea>();
            // The loop variable is new in each round, so each tile reports its own cell.
            tile.Press(() => pressed = one);
        }
        // A point is inside a diamond while its distances right and up, in halves, add up to less
        // than 1. (0.6, -0.6) gives 1.2 and is outside cell 0, but cell 1 has its middle at (1,
        // -1), from where it gives 0.8.
        var point = board.Figures.ToCanvas(board.At(0)) + new Vector2(right, up) * Half;
        Hand.TapAt(point);
        Hand.Pass();
        // The board's calculation and the hit test of the tiles have to agree, also on null
        // outside the board.
        Assert.Equal((cell, cell), (board.CellAt(point), pressed));
    }

    [Fact]
    public void The_nearer_figure_is_drawn_later_wherever_one_walks()
    {
        Node Stand(string name, Vector2 at) => Make.Box(board.Figures, name, Vector2.Zero, at);
        Stand("tree", board.At(10));
        // On the edge between cells 5 and 6, so the walker is behind the wall on 5 and in front of
        // it on 6.
        Stand("wall", board.At(board.Field.Side(5, Direction.Right)));
        var walker = Stand("walker", Vector2.Zero);
        foreach (
            var (cell, order) in new[]
            {
                (5, "walker wall tree"),
                (6, "wall walker tree"),
                (11, "wall tree walker"),
                (0, "walker wall tree"),
            }
        )
        {
            walker.Anchored = board.At(cell);
            // The figures are put in order as the frame passes, not when the walker is moved.
            Hand.Step();
            Assert.Equal(order, string.Join(' ', board.Figures.Children.Select(figure => figure.Name)));
        }
    }
}
