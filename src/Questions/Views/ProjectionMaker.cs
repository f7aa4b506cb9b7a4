/*
 * Makes boards from a cube stack and a panel with a hole, where the hole is the outline of a stack
 * along Z. Draw builds one stack, looks for a changed one whose outline passes AreNearlyAlike, and
 * lets a lot decide which of the two is written as cubes and which gives the hole. Null means that
 * this draw gave no board.
 */
using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.Projection;

namespace Brelvox.Questions.Views;

/// <param name="Room">The stack is as wide and as high as this, and no deeper.</param>
/// <param name="Overhangs">Cubes need not lie on others.</param>
public sealed record ProjectionRecipe(int FewestCubes, int MostCubes, Cube Room, bool Overhangs = false);

/// <summary>Draws two stacks whose outlines are nearly alike; the lot says whose outline the hole is.</summary>
public sealed class ProjectionMaker() : BoardMaker<ProjectionRecipe>(new ProjectionRules())
{
    private const int MovesADraw = 30;

    public override int ThinkingSeconds => 4;

    /// <summary>
    /// The first two numbers of the entries run from 1 to 100 without gap or overlap; a changed
    /// bound needs its neighbour changed too.
    /// </summary>
    protected override IReadOnlyList<Stretch<ProjectionRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(4, 5, new(3, 2, 1))),
        new(3, 8, 1, 1, new(4, 6, new(3, 2, 2))),
        new(9, 24, 1, 1, new(6, 8, new(3, 3, 2))),
        new(25, 39, 1, 1, new(8, 11, new(3, 3, 3))),
        new(40, 49, 1, 1, new(6, 8, new(3, 3, 2), Overhangs: true)),
        new(50, 64, 1, 1, new(11, 15, new(4, 4, 3))),
        new(65, 79, 1, 1, new(9, 12, new(4, 3, 3), Overhangs: true)),
        new(80, 100, 1, 1, new(11, 14, new(4, 4, 3), Overhangs: true)),
    ];

    protected override JsonMap? Draw(ProjectionRecipe recipe, Random random)
    {
        var (count, room) = (random.Next(recipe.FewestCubes, recipe.MostCubes + 1), recipe.Room);
        var stack = recipe.Overhangs ? RandomFigures.Grow(random, count, room) : RandomFigures.Stack(random, count, room);
        // Width and height must be used in full, because the rows and the centring of the hole
        // below reckon with the room and not with the stack. Depth may fall short, as the rows
        // follow stack.Size.Z.
        bool Fills(CubeFigure figure) => figure.Size.X == room.X && figure.Size.Y == room.Y;
        if (!Fills(stack))
            return null;
        // The query is lazy: it stops at the first variant that passes, and gives null after 30
        // failures.
        var other = Enumerable
            .Range(0, MovesADraw)
            .Select(_ =>
                recipe.Overhangs ? RandomFigures.WithOneMoved(random, stack, room) : RandomFigures.Restacked(random, stack, room)
            )
            .FirstOrDefault(moved => moved is not null && Fills(moved) && AreNearlyAlike(OutlineOf(stack), OutlineOf(moved)));
        if (other is null)
            return null;
        // Both have passed Fills by now, so the swap leaves the measures below valid.
        if (random.Next(2) == 0)
            (stack, other) = (other, stack);
        // One tile of wall or more stays on each side. A room 3 wide and 2 high gives side 5 and a
        // shift of 1 both ways, so the hole lies within columns 1 to 3 and rows 1 to 2 of 0 to 4.
        var side = Math.Max(room.X, room.Y) + 2;
        var hole = OutlineOf(other).Moved((side - room.X) / 2, (side - room.Y) / 2);
        return new JsonMap
        {
            ["cubes"] = Enumerable
                .Range(0, room.Y)
                .Select(y => Rows(room.X, stack.Size.Z, (x, row) => stack.Has(new Cube(x, y, stack.Max.Z - row))))
                .ToList<object?>(),
            ["tiles_row"] = side,
            ["fakepanel"] = random.Next(2) == 0 ? [] : Rows(side, side, (x, row) => !hole.Cells.Contains((x, side - 1 - row))),
        };
    }

    /// <summary>Counting squares must not be enough.</summary>
    private static bool AreNearlyAlike(FlatFigure one, FlatFigure other) =>
        one.Cells.Count == other.Cells.Count && !one.IsLike(other) && !one.HasIsland && !other.HasIsland;

    private static FlatFigure OutlineOf(CubeFigure stack) => new(stack.Cubes.Select(cube => (cube.X, cube.Y)));

    /// <summary>
    /// Gives one string a row, with 1 where isFilled holds. Callers turn the row number round
    /// themselves where row 0 has to be the top or the far end.
    /// </summary>
    private static List<object?> Rows(int columns, int rows, Func<int, int, bool> isFilled) =>
        [
            .. from row in Enumerable.Range(0, rows)
            select string.Join(',', Enumerable.Range(0, columns).Select(x => isFilled(x, row) ? 1 : 0)),
        ];
}
