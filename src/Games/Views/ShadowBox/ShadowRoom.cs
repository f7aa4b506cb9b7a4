using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.ShadowBox;

/// <summary>The box that the figure pops out of, seen over its corner, and a screen opposite the lamp.</summary>
public sealed class ShadowRoom
{
    public static readonly Vector3 CameraAngles = new(28, -41, 0);
    public static readonly Colour LightColour = Colour.Hex("#fff0b0"),
        ShadowColour = Colour.Hex("#3b3470");

    private const float BoxHeight = 0.75f,
        LampDistance = 4.1f,
        ScreenDistance = 5.1f,
        SpotRadius = 2.1f,
        ScreenHalf = 2.2f;
    private const float LightSeconds = 0.2f,
        TurnSeconds = 0.5f,
        BeamAlpha = 0.18f;
    private const float Middle = Plinth.Room / 2;

    private readonly Diorama space;
    private readonly Plinth plinth;
    private readonly Vector3 roomLight;
    private readonly Node lampSide,
        shadowBase;
    private readonly MeshView lightBeam,
        lightCircle,
        shadowCube,
        arrow;

    public ShadowRoom(Node board)
    {
        space = Make.Space(board, board.Size, default, CameraAngles, fieldOfView: 0);
        space.Frame([.. Seen(new(-5.9f, -2.1f), new(5.9f, 5.75f))], 1);
        roomLight = space.Light;
        plinth = new Plinth(space.Node, Colour.Hex("#ffc58a"), BoxHeight);
        // All that depends on the lamp's side is built for a lamp in front, and turned as one.
        lampSide = new Node("lamp side", space.Node);
        shadowBase = Unlit(lampSide, Screen(), Colour.White).Node;
        var forwards = Matrix4x4.CreateRotationX(MathF.PI / 2);
        lightCircle = Unlit(
            shadowBase,
            new MeshBuilder().Turned([new(0, -0.1f), new(SpotRadius, -0.1f)], forwards, 48),
            LightColour
        );
        shadowCube = Unlit(shadowBase, new MeshBuilder(), ShadowColour);
        lightBeam = Unlit(
            lampSide,
            new MeshBuilder().Turned([new(0.25f, -LampDistance), new(SpotRadius, ScreenDistance - 0.2f)], forwards, 48),
            LightColour
        );
        lightBeam.Node.Y = Middle;
        lightBeam.SeeThrough = true;
        arrow = Unlit(lampSide, Arrow(), Colour.Hex("#ffd75e"));
        Clear();
    }

    public Vector2 LampOnCanvas => space.ToCanvas(Vector3.Transform(new Vector3(0, Middle, -LampDistance), lampSide.Rotation));

    public float UnitOnCanvas => space.Node.Size.Y / space.ViewHeight;

    private Node BaseParent => plinth.Figure.Node;

    /// <summary>The lamp off, and the figure back in its box.</summary>
    public void Clear()
    {
        space.Light = roomLight;
        lightBeam.Alpha = lightCircle.Alpha = shadowCube.Alpha = 0;
        arrow.Alpha = 1;
        plinth.Node.Zoom = 1;
        plinth.Show(null, default);
        shadowBase.Position = new Vector3(0, Middle, ScreenDistance);
        shadowBase.Rotation = Quaternion.Identity;
    }

    public void SetUp(ShadowBoxPuzzle puzzle, Colour colour)
    {
        lampSide.Angles = new Vector3(0, puzzle.Lamp == LookFrom.Right ? -90 : 0, 0);
        plinth.Show(puzzle.Figure, colour);
        BaseParent.SetActive(false);
        GenerateShadow(puzzle.Shadows[0]);
    }

    private void GenerateShadow(FlatFigure shadow)
    {
        var squares = new MeshBuilder();
        foreach (var place in shadow.Places)
            squares.Face([.. Meshes.Square.Positions.Select(corner => corner + new Vector3(place, 0))]);
        shadowCube.Mesh = squares.Build();
        shadowCube.Node.Position = new Vector3(0, BaseParent.Y - Middle, -0.14f);
        shadowCube.Node.Zoom = BaseParent.Zoom;
    }

    public void PopUpFigure()
    {
        var rest = BaseParent.Y;
        var size = BaseParent.Scale;
        BaseParent.SetActive(true);
        BaseParent.Y = 0;
        Tween
            .Sequence(BaseParent)
            .Append(BaseParent.MoveYTo(rest + 0.15f, 0.2f))
            .Join(BaseParent.ScaleTo(size, 0.2f).From(size with { Y = 0.01f }))
            .Append(BaseParent.MoveYTo(rest, 0.1f));
    }

    public void ShowLightAnim()
    {
        var way = Vector3.Transform(new Vector3(0, -0.25f, 1), lampSide.Rotation);
        space.Light = Vector3.Transform(way, Quaternion.Inverse(Turns.FromAngles(CameraAngles)));
        shadowCube.Alpha = 1;
        lightCircle.FadeTo(1, LightSeconds);
        lightBeam.FadeTo(BeamAlpha, LightSeconds);
    }

    /// <summary>Figure and screen come side by side as the lamp sees them, so that the child can compare them.</summary>
    public Tween TurnToViewer()
    {
        const float Apart = 2.6f,
            Height = 2;
        space.Light = roomLight;
        lightBeam.FadeTo(0, TurnSeconds / 2);
        arrow.FadeTo(0, TurnSeconds / 2);
        plinth.Node.ScaleTo(0, TurnSeconds / 2);
        var screenSide = lampSide.Angles.Y == 0 ? 1 : -1;
        var places = Seen(new(-screenSide * Apart, Height + BaseParent.Y - Middle), new(screenSide * Apart, Height)).ToArray();
        var facing = Turns.FromAngles(CameraAngles);
        var back = Quaternion.Inverse(lampSide.Rotation);
        return Tween
            .Sequence(space)
            .Append(BaseParent.WorldMoveTo(places[0], TurnSeconds))
            .Join(BaseParent.TurnTo(Turns.ToAngles(facing * back), TurnSeconds))
            .Join(shadowBase.WorldMoveTo(places[1], TurnSeconds))
            .Join(shadowBase.TurnTo(Turns.ToAngles(back * facing), TurnSeconds));
    }

    /// <summary>The places in the room that are seen so far to the right of the box and above it.</summary>
    private static IEnumerable<Vector3> Seen(params Vector2[] places) =>
        places.Select(place => Vector3.Transform(new Vector3(place, 0), Turns.FromAngles(CameraAngles)));

    private static MeshView Unlit(Node parent, MeshBuilder mesh, Colour colour)
    {
        var view = Make.Solid(parent, mesh.Build(), colour);
        view.Lit = false;
        return view;
    }

    private static MeshBuilder Screen()
    {
        const float Floor = -Middle - BoxHeight;
        var builder = new MeshBuilder { Colour = Colour.Hex("#d5d9f7") };
        builder.RoundedBox(
            new Vector3(-ScreenHalf, Floor + 0.05f, -0.08f),
            new Vector3(ScreenHalf, ScreenHalf, 0.08f),
            new Vector3(0.3f, 0.3f, 0.06f)
        );
        builder.Colour = Colour.Hex("#ffb36b");
        foreach (var side in (int[])[-1, 1])
            builder.Rod(
                new Vector3(side * (ScreenHalf - 0.3f), Floor, -0.45f),
                new Vector3(side * (ScreenHalf - 0.3f), Floor, 0.45f),
                0.3f,
                12
            );
        return builder.Outline(Make.Ink, 0.04f);
    }

    /// <summary>On the floor, the way that the light will go.</summary>
    private static MeshBuilder Arrow()
    {
        static Vector3 At(float x, float z) => new(x, -BoxHeight, z);
        return new MeshBuilder()
            .Face(At(-0.2f, 3), At(-0.2f, 3.9f), At(0.2f, 3.9f), At(0.2f, 3))
            .Face(At(-0.6f, 3.9f), At(0, 4.8f), At(0.6f, 3.9f));
    }
}
