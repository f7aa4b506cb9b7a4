/*
 * A reusable cube that knows where it stands and where it belongs. CreatePool makes the cubes
 * hidden; for each level the controller sets position and target and then calls UpdateCube to show
 * the cube, and Reset hides it again. The editor reads the cubes back as whole numbers.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.CountDifference;

/// <summary>One cube of a figure's pool.</summary>
public sealed class CountDifferenceCube : Component
{
    public required MeshView meshRenderer { get; init; }

    /// <summary>Where it belongs; only the right figure's cubes have one.</summary>
    public Vector3 targetPosition { get; private set; }

    /// <summary>
    /// Says something only for the right figure, as left cubes keep a target of zero.
    /// </summary>
    public bool IsMisplaced => targetPosition != Node.Position;

    public static CountDifferenceCube[] CreatePool(Node floor) =>
        [.. Enumerable.Range(0, LevelData.PoolSize).Select(_ => Create(floor))];

    public void UpdateCube()
    {
        Node.SetActive(true);
        Node.Rotation = Quaternion.Identity;
        // A target of (0,0,0) is left out of the name.
        Node.Name = Written(Node.Position) + (targetPosition == Vector3.Zero ? "" : " → " + Written(targetPosition));
    }

    public void Reset()
    {
        Node.SetActive(false);
        Node.Position = targetPosition = Vector3.Zero;
        Node.Rotation = Quaternion.Identity;
        Node.Name = Written(Vector3.Zero);
    }

    public void SetTargetPosition(int x, int y, int z) => targetPosition = new Vector3(x, y, z);

    /// <summary>Higher layers are lighter, so that heights can be compared across the two figures.</summary>
    public void SetMaterial(Colour material) =>
        meshRenderer.Colour = CubeColours.AtHeight(material, Math.Clamp((Node.Y + 1) / 4, 0, 1));

    public int[] ToIntArray() => Whole(Node.Position);

    /// <summary>
    /// Six numbers a cube, place before target: a cube at (1,0,2) that belongs at (1,1,2) gives
    /// 1,0,2,1,1,2.
    /// </summary>
    public int[] ToIntArrayWithTarget() => [.. ToIntArray(), .. Whole(targetPosition)];

    private static CountDifferenceCube Create(Node floor)
    {
        var view = Make.Cubes(floor, Meshes.Cube, Colour.White);
        var cube = view.Node.Add(new CountDifferenceCube { meshRenderer = view });
        cube.Reset();
        return cube;
    }

    /// <summary>
    /// The casts cut off fractions, so a cube in mid-flight at 1.9 reads as 1.
    /// </summary>
    private static int[] Whole(Vector3 place) => [(int)place.X, (int)place.Y, (int)place.Z];

    private static string Written(Vector3 place) => $"({string.Join(',', Whole(place))})";
}
