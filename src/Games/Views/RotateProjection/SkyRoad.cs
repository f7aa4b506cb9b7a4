/*
 * Draws the sky scene in which a figure flies along x to a wall with a hole, and owns the space
 * that the figure is placed in. The constructor makes the rainbow, which stays the same, and turns
 * the wall to face the way. Show then fits the wall, the floor's height, the clouds and the camera
 * to each question's hole and figure. Knock and Celebrate act on the wall that Show has set up.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.RotateProjection;

/// <summary>A rainbow that leads from the figure to the wall. The way runs along x, which the child sees as up and to the right.</summary>
public sealed class SkyRoad
{
    /// <summary>
    /// The controller places and moves the figure by these two, so they fix its way as well as the
    /// scenery.
    /// </summary>
    public const float StartX = -6,
        WallX = 1;

    private const float StripeWidth = 0.34f,
        LeastReach = 1.9f;

    private static readonly Vector3 CameraAngles = new(27, 42, 0);
    private static readonly string[] Stripes = ["#b79cff", "#74c8ff", "#8fe88f", "#ffdc62", "#ff8f9c"];

    private readonly Node floor,
        overHole;
    private readonly HoleWall holes;

    public SkyRoad(Node board)
    {
        Space = Make.Space(board, board.Size, default, CameraAngles, fieldOfView: 0);
        floor = Make.Solid(Space.Node, Rainbow(), Colour.White).Node;
        holes = new HoleWall(Space.Node);
        holes.Node.Position = new Vector3(WallX, 0, 0);
        holes.Node.Angles = new Vector3(0, 90, 0);
        overHole = SpaceMarker.Over(holes.Node);
    }

    public Diorama Space { get; }

    /// <param name="reach">How far the figure reaches from its middle while it turns.</param>
    public void Show(FlatFigure hole, float reach)
    {
        // A small figure is treated as reaching 1.9, which keeps the floor and the camera's view
        // from closing in on it.
        reach = MathF.Max(reach, LeastReach);
        var half = new Vector2(hole.Width + 2, hole.Height + 2) / 2;
        // The floor must clear both the wall and the turning figure. A hole of 3 by 2 gives a wall
        // of 5 by 4, so half.Y is 2: with a reach of 1.9 the floor lies at -2.3 and the legs are
        // 0.3 long, with a reach of 3 they are 1 long.
        floor.Y = -MathF.Max(half.Y + 0.3f, reach);
        // Moving the hole by one tile leaves a frame one tile wide around it, provided that it
        // starts at its corner.
        holes.Show(hole.Width + 2, hole.Height + 2, hole.Moved(1, 1), legs: -floor.Y - half.Y);
        // The clouds depend on the wall's width, so the last question's are removed first; on the
        // first call there are none.
        floor.Child("clouds")?.Destroy();
        Make.Solid(floor, Clouds(half.X), Colour.White).Node.Name = "clouds";

        var start = new Vector3(StartX, 0, 0);
        var turn = Turns.FromAngles(CameraAngles);
        var edge = half + new Vector2(HoleWall.PostMargin);
        // The first point is the figure's reach down and to one side as the camera sees it, hence
        // the turn. The wall stands across the way, so its half width, edge.X, is used as z.
        Space.Frame(
            [
                start + Vector3.Transform(new Vector3(-reach, -reach, 0), turn),
                new Vector3(StartX - 1.5f, floor.Y - 0.6f, -1),
                new Vector3(WallX, edge.Y, edge.X),
                new Vector3(WallX + 0.6f, floor.Y, -edge.X - 0.5f),
            ],
            0.99f
        );
    }

    public void Knock() => holes.Knock();

    public void Celebrate() => Effects.Stars(overHole);

    private static Mesh Rainbow()
    {
        var builder = new MeshBuilder();
        foreach (var (i, colour) in Stripes.Index())
        {
            // Centres the stripes on the figure's way: five of them run from z = -0.85 to 0.85.
            var z = (i - Stripes.Length / 2f) * StripeWidth;
            builder.Colour = Colour.Hex(colour);
            builder.Box(new Vector3(StartX - 0.6f, -0.12f, z), new Vector3(WallX + 0.5f, 0, z + StripeWidth));
        }
        return builder.Build();
    }

    /// <summary>One under each post, and one where the rainbow begins.</summary>
    private static Mesh Clouds(float halfWall)
    {
        var builder = new MeshBuilder();
        Vector3[] middles =
        [
            new(WallX, -0.2f, halfWall),
            new(WallX, -0.2f, -halfWall),
            new(StartX - 0.8f, -0.1f, 0.5f),
            new(StartX - 0.8f, -0.1f, -0.5f),
        ];
        foreach (var middle in middles)
        {
            builder.Ball(middle, new Vector3(0.62f, 0.48f, 0.62f), 14);
            foreach (var side in (int[])[-1, 1])
                builder.Ball(middle + new Vector3(side * 0.4f, -0.12f, -side * 0.48f), new Vector3(0.44f, 0.34f, 0.44f), 12);
        }
        return builder.Outline(Make.Ink, 0.035f).Build();
    }
}
