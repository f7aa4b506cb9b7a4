/*
 * Builds a model of two separately coloured parts on a disc, all under one node, so that turning
 * this node turns everything together. The model is shifted to stand with its middle on the node's
 * axis.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.CubeCube;

/// <summary>The model on a round table that turns with it.</summary>
public sealed class ModelTable
{
    private const float Margin = 0.55f;

    private static readonly Colour Top = Colour.Hex("#ffb27a"),
        Side = Colour.Hex("#c9744a");

    /// <param name="arrows">A ring of arrows that tells the child that it turns.</param>
    public ModelTable(CubeScene scene, CubeCubePuzzle puzzle, Picture arrows)
    {
        var model = puzzle.Model;
        var foot = model.Middle with { Y = model.Min.Y - 0.5f };
        // The farthest corner from the axis sets the disc's size. Corners 1 and 0.5 away along x
        // and z give a reach of 1.12 and a radius of 1.67.
        var reach = model.Corners().Max(corner => new Vector2(corner.X - foot.X, corner.Z - foot.Z).Length());
        var table = new Island(new Vector2(reach + Margin));
        Node = new Node("model", scene.Space.Node);
        Make.Solid(Node, table.Build(Top, Side, 0.02f), Colour.White, -Vector3.UnitY * 0.02f);
        Make.Sprite(Node, arrows, table.Radii.X * 2, -Vector3.UnitY * 0.005f).Node.Angles = new Vector3(90, 0, 0);
        var cubes = new Node("cubes", Node) { Position = -foot };
        // Both parts start white, so that no colour gives away the seam.
        LeftCube = CubeScene.Add(cubes, puzzle.Left, Colour.White);
        RightCube = CubeScene.Add(cubes, puzzle.Right, Colour.White);
        // Rings below and above the model hold it at every turn, so the view need not change while
        // it turns.
        scene.Frame(table.Rim(-Vector3.UnitY * Island.Height).Concat(table.Rim(Vector3.UnitY * model.Size.Y, Margin)));
    }

    public Node Node { get; }
    public MeshView LeftCube { get; }
    public MeshView RightCube { get; }
}
