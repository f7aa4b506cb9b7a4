/*
 * Draws what stands still in the scene: a square wall with the level's hole, and a striped runway
 * from behind the stack's starting place to just past where its front may come to rest.
 * CreateTiles reuses one wall and one runway for each level, and returns the points that the
 * controller frames the camera on.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Projection;

/// <summary>The wall, and the runway that leads through it with a stripe for each column of the stack.</summary>
public sealed class ProjectionTileFactory(Node space)
{
    private const float Floor = -0.7f,
        Margin = 0.25f;

    private static readonly Colour RunwayColour = Colour.Hex("#e8557a");
    private static readonly Colour[] Stripes = [Colour.Hex("#6a3f9e"), Colour.Hex("#8556bd")];

    private readonly MeshView runway = Make.Solid(space, Meshes.Cube, Colour.Clear);

    public HoleWall Wall { get; } = new(space);

    /// <param name="wallZ">Where the wall stands.</param>
    /// <param name="endZ">How far the stack's front may come.</param>
    /// <returns>Points round both, for the camera.</returns>
    public List<Vector3> CreateTiles(LevelData level, float wallZ, float endZ)
    {
        var (rows, stack) = (level.TilesRow, level.Stack);
        var middle = (rows - 1) / 2f;
        // Tiles are centred on whole numbers, so 5 rows reach from -0.5 to 4.5 with their middle
        // at 2. The legs bridge the 0.2 between the lower edge and Floor.
        Wall.Node.Position = new Vector3(middle, middle, wallZ);
        Wall.Show(rows, rows, level.Hole, legs: -0.5f - Floor);

        // The stack starts moved by -HolePosition.X along z, so its last row has to be moved
        // likewise.
        var near = new Vector3(stack.Min.X - 0.5f, Floor, stack.Min.Z - level.HolePosition.X - 0.5f);
        var far = new Vector3(stack.Max.X + 0.5f, stack.Min.Y - 0.5f, endZ + 0.5f);
        var builder = new MeshBuilder { Colour = RunwayColour };
        var rim = new Vector3(Margin, 0, Margin);
        builder.RoundedBox(near - rim, far + rim - Vector3.UnitY * 0.03f, new Vector3(0.2f, 0.1f, 0.2f)).Outline(Make.Ink, 0.04f);
        for (var column = 0; column < stack.Size.X; column++)
        {
            builder.Colour = Stripes[column % 2];
            // The stripes end 0.005 above the stack's underside and the runway 0.03 below it, so
            // the stripes stand out on top.
            builder.Box(
                new Vector3(near.X + column, far.Y - 0.1f, near.Z),
                far with
                {
                    X = near.X + column + 1,
                    Y = far.Y + 0.005f,
                }
            );
        }
        runway.Mesh = builder.Build();
        runway.Colour = Colour.White;

        // The wall is square and begins at -0.5 both ways, so right serves as the height of its
        // top too.
        var (left, right) = (-0.5f - HoleWall.PostMargin, rows - 0.5f + HoleWall.PostMargin);
        return
        [
            near - rim,
            new(far.X + Margin, Floor, near.Z - Margin),
            new(far.X + Margin, Floor, far.Z + Margin),
            new(left, right, wallZ),
            new(right, Floor, wallZ),
        ];
    }
}
