/*
 * Shows the cubes at rest, drops them in and flies them at a wall. Show must come first: it sets
 * the puzzle, the colour and the resting place that the rest reads, and undoes what the last
 * flight left. The outer node carries the flight and the scale of one cube, while the inner cubes
 * node carries the drop, the tumble and the shrinking, so the shadow shares only the former. Fly
 * asks the puzzle which cubes would strike and picks its ending from that before it moves.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.SuperProjection;

/// <summary>The group of cubes with its shadow. Where its flight ends is worked out beforehand.</summary>
public sealed class SuperProjectionBlocksMove : Component
{
    /// <summary>Units a second for each unit of force.</summary>
    private const float SpeedPerForce = 0.014f;

    private const float WayBeyond = 4,
        Rebound = 1.6f,
        TumbleSeconds = 0.6f,
        TumbleDegrees = 18,
        DropHeight = 4,
        ShadowLift = 0.04f;
    private static readonly Colour Darkened = new(0.8f, 0.8f, 0.8f),
        ShadowColour = Make.Ink.WithAlpha(0.22f);

    private WallCourt court = null!;
    private SuperProjectionPuzzle puzzle = null!;
    private MeshView cubes = null!,
        shadow = null!;
    private Colour colour;

    /// <summary>Where it waits for the child.</summary>
    public Vector3 Rest { get; private set; }

    public static SuperProjectionBlocksMove Create(WallCourt court)
    {
        var node = new Node("blocks", court.Space.Node);
        var shadow = Make.Solid(node, Meshes.Square, Colour.Clear);
        shadow.Lit = false;
        return node.Add(
            new SuperProjectionBlocksMove
            {
                court = court,
                shadow = shadow,
                cubes = Make.Cubes(node, Meshes.Cube, Colour.Clear),
            }
        );
    }

    /// <summary>At rest, wherever the last flight has ended.</summary>
    public void Show(SuperProjectionPuzzle shown, Colour cubeColour)
    {
        puzzle = shown;
        colour = cubeColour;
        var figure = puzzle.Figure;
        Node.Position = Rest = figure.Middle * court.BaseLength;
        // From here on the children measure in cubes, so lengths in the court's units are divided
        // by BaseLength before they are given to them.
        Node.Zoom = court.BaseLength;
        // ColourOf reads the puzzle and colour fields, so both must be set by now.
        cubes.Mesh = CubeMesh.Build(figure, ColourOf);
        cubes.Node.Position = Vector3.Zero;
        cubes.Node.Rotation = Quaternion.Identity;
        cubes.Node.Zoom = shadow.Node.Zoom = 1;
        shadow.Mesh = Footprint(figure);
        // Turns a height in the court into one below this node. With a floor at 0, Rest.Y at 3 and
        // a BaseLength of 2 it gives -1.48, which comes out 0.04 above the floor.
        shadow.Node.Y = (court.Floor + ShadowLift - Rest.Y) / court.BaseLength;
        // Set anew each time because a flight fades the shadow out.
        shadow.Colour = ShadowColour;
        ResetColor();
    }

    public void MultiplicationBlack() => cubes.Colour = Darkened;

    public void ResetColor() => cubes.Colour = Colour.White;

    /// <summary>Out of sight until it drops in.</summary>
    public void Hide() => cubes.Node.Zoom = shadow.Node.Zoom = 0;

    public Tween DropIn()
    {
        Hide();
        cubes.Node.Y = DropHeight / court.BaseLength;
        // The cubes pop up to full size in the air and then fall, while the shadow grows along
        // with the fall.
        return Tween
            .Sequence(Node)
            .Wait(0.1f)
            .Append(cubes.Node.ScaleTo(1, 0.1f).Ease(Ease.OutBounce))
            .Append(cubes.Node.MoveYTo(0, 0.5f).Ease(Ease.OutBounce))
            .Join(shadow.Node.ScaleTo(1, 0.5f));
    }

    /// <summary>Through the hole and away, or against the wall and back to the ground.</summary>
    /// <param name="onWall">Hears whether it got through.</param>
    public async Task Fly(WallSide side, float force, Action<bool> onWall)
    {
        var way = WallCourt.WayTo(side);
        Tween FlyTo(float ahead)
        {
            // The target is measured along the way from the court's origin, so only the part still
            // ahead is flown. A force of 1000 gives 14 units a second; the force must be above
            // zero.
            var distance = ahead - Vector3.Dot(Node.Position, way);
            return Node.MoveBy(way * distance, MathF.Abs(distance) / (force * SpeedPerForce)).Ease(Ease.Linear);
        }

        var blocked = puzzle.Blocked(side);
        // How far the foremost striking cube reaches ahead of the group's middle, in cubes, with
        // half the wall added so that it stops at the near face. Cubes that fit the hole are left
        // out, as they may enter it. A striking cube centred 1 ahead gives 1.5 plus half the
        // thickness.
        var nose =
            blocked.Count == 0
                ? 0
                : blocked.Max(cube => Vector3.Dot(cube.Centre - puzzle.Figure.Middle, way)) + 0.5f + HoleWall.Thickness / 2;
        shadow.FadeTo(0, TumbleSeconds / 2);
        await FlyTo(WallCourt.DistanceToBlocks - nose * court.BaseLength);
        onWall(blocked.Count == 0);
        if (blocked.Count == 0)
        {
            await FlyTo(WallCourt.DistanceToBlocks + WayBeyond);
            await cubes.Node.ScaleTo(0, TumbleSeconds / 2).Ease(Ease.InBack);
            return;
        }
        cubes.Mesh = CubeMesh.Build(puzzle.Figure, cube => blocked.Contains(cube) ? CubeColours.Bumped(colour) : ColourOf(cube));
        court[side].Knock();
        // Not awaited, so the rebound, the tumble and the fall run together; the wait for the last
        // covers all three, which take equally long.
        Node.MoveBy(-way * Rebound, TumbleSeconds).Ease(Ease.OutCubic);
        cubes.Node.PunchAngles(Vector3.Cross(way, Vector3.UnitY) * TumbleDegrees, TumbleSeconds, vibrations: 3);
        // Lowers the group by its lowest row: a figure whose lowest cube is in row 2 comes down
        // two cubes.
        await cubes.Node.MoveYTo(-puzzle.Figure.Min.Y, TumbleSeconds).Ease(Ease.OutBounce);
    }

    /// <summary>
    /// Takes the middle of the cube's layer as a share of the figure's height: in three layers the
    /// lowest gets about 0.17 and the top one 0.83.
    /// </summary>
    private Colour ColourOf(Cube cube) =>
        CubeColours.AtHeight(colour, (cube.Y - puzzle.Figure.Min.Y + 0.5f) / puzzle.Figure.Size.Y);

    private static Mesh Footprint(CubeFigure figure)
    {
        var builder = new MeshBuilder();
        foreach (var (x, z) in figure.Silhouette(LookFrom.Top))
        {
            // Cubes are centred on whole numbers, so a square starts half a cube before; taking
            // off the middle lines it up with the cubes' mesh.
            var corner = new Vector3(x - 0.5f - figure.Middle.X, 0, z - 0.5f - figure.Middle.Z);
            builder.Face(corner, corner + Vector3.UnitZ, corner + new Vector3(1, 0, 1), corner + Vector3.UnitX);
        }
        return builder.Build();
    }
}
