/*
 * Builds the unmoving scenery of a gravity board once, in the constructor, and keeps the nodes
 * that change later. The order of building matters for what covers what: first the frame, then the
 * wall pictures, then goals and arrows, and last the inner floors. Each cell gets either a goal or
 * an arrow. Afterwards ShowGravity only flips the stored arrows, and Goals hands the goal nodes to
 * the caller.
 */
namespace Games.GravityMaze;

/// <summary>The tints of a gravity maze.</summary>
/// <param name="Body">The character's.</param>
public sealed record GravityLook(string Body, string BackWall, string Floors, string Rock);

/// <summary>What stands still in a gravity maze: the back wall, floors and goals. Arrows on the wall show where things fall.</summary>
public sealed class GravityRoom
{
    private const float FloorThickness = 22,
        Outline = 5;

    private readonly List<Node> arrows = [];

    /// <param name="art">The game's pictures: wall, arrow and goal.</param>
    public GravityRoom(Node parent, GravityBoard board, GravityLook look, Func<string, Picture> art)
    {
        var field = new CellField(board.Grid);
        var size = new Vector2(field.Cell);
        // Reaches one floor thickness beyond the field on each side, and so serves as the outer
        // floor, ceiling and walls.
        Bar(parent, field.Size + new Vector2(2 * FloorThickness), Vector2.Zero, Colour.Hex(look.Floors), radius: 30);
        foreach (var cell in board.Grid.Cells)
        {
            // One unit larger than the cell, so that neighbouring pictures overlap instead of
            // leaving a seam.
            var wall = Make.Picture(parent, art("wall"), "wall", size + Vector2.One, field.At(cell));
            // Odd columns are a quarter lighter, which gives the wall its stripes.
            wall.Colour = Colour.Lerp(Colour.Hex(look.BackWall), Colour.White, board.Grid.Column(cell) % 2 * 0.25f);
        }
        foreach (var cell in board.Grid.Cells)
        {
            if (board.IsGoal(cell))
                Goals.Add(Make.Picture(parent, art("goal"), "Goal", size, field.At(cell)).Node);
            else
                arrows.Add(Make.Picture(parent, art("arrow"), "arrow", size * 0.4f, field.At(cell)).Node);
        }
        foreach (var (first, last) in Floors(board))
        {
            // Side gives the middle of a cell's lower edge, so half a cell is missing at either
            // end; adding one whole cell makes a run of a single cell exactly one cell wide.
            var (left, right) = (field.Side(first, Direction.Down), field.Side(last, Direction.Down));
            Bar(
                parent,
                new Vector2(right.X - left.X + field.Cell, FloorThickness),
                (left + right) / 2,
                Colour.Hex(look.Floors),
                radius: 9
            );
        }
    }

    public List<Node> Goals { get; } = [];

    public void ShowGravity(bool isReversed, float seconds = 0)
    {
        foreach (var arrow in arrows)
        {
            // Ends a flip still under way, so that two tweens do not pull at the same scale.
            arrow.KillTweens();
            arrow.ScaleYTo(isReversed ? -1 : 1, seconds);
        }
    }

    /// <summary>Each run of inner floors, by the cells above its ends.</summary>
    private static IEnumerable<(int First, int Last)> Floors(GravityBoard board)
    {
        // The bottom row is left out because the frame already draws the floor there. A null cell,
        // beyond the edge, counts as having no floor, which ends a run at the side of the grid.
        bool IsAboveFloor(int? cell) =>
            cell is { } inside && board.Grid.Row(inside) < board.Grid.Rows - 1 && board.HasFloor(inside, Direction.Down);
        IEnumerable<int> Ends(Direction side) =>
            board.Grid.Cells.Where(cell => IsAboveFloor(cell) && !IsAboveFloor(board.Grid.Next(cell, side)));
        // Both lists follow the order of the grid's cells and each run has one end of either kind,
        // so the pairs match. With floors below columns 0, 1 and 3 of a row, the left ends are 0
        // and 3, the right ends 1 and 3, and the runs are 0 to 1 and 3 to 3.
        return Ends(Direction.Left).Zip(Ends(Direction.Right));
    }

    private static void Bar(Node parent, Vector2 size, Vector2 at, Colour colour, float radius)
    {
        // The outline comes first and is larger by 5 on each side; its radius grows by the same 5,
        // which keeps the rim even round the corners.
        Make.Box(parent, "outline", size + new Vector2(2 * Outline), at)
            .Add(new RoundBox { Colour = Make.Ink, Radius = radius + Outline });
        Make.Box(parent, "bar", size, at).Add(new RoundBox { Colour = colour, Radius = radius });
        Make.Box(parent, "shine", new Vector2(size.X - 50, 5), at + new Vector2(0, size.Y / 2 - 7))
            .Add(new RoundBox { Colour = Colour.Lerp(colour, Colour.White, 0.6f) });
    }
}
