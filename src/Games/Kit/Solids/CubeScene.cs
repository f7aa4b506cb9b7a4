using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>Figures in the game's art/landscape, and an <see cref="Onlooker"/> beside them. The camera has no perspective, like those of the <see cref="FigureCard"/>s.</summary>
public sealed class CubeScene
{
    private const float LargestCube = 150,
        OnlookerSize = 300,
        WidestRoom = 1240,
        BoardRim = 0.25f,
        BoardHeight = 0.3f;

    private static readonly Colour RimShade = new(0.7f, 0.66f, 0.72f);

    /// <summary>The figures keep out of the onlooker's corner.</summary>
    private readonly Area room;
    private readonly Onlooker onlooker;

    /// <param name="angles">Where the camera looks from.</param>
    public CubeScene(MiniGame game, Colour rim, string onlookerName, Vector3 angles)
    {
        var panel = game.Screen.Panel;
        game.Screen.AddLandscape(rim, GameArt.Get(game, "landscape"));
        var half = panel.Size / 2 - new Vector2(45, 50);
        var reach = MathF.Min(half.X, WidestRoom / 2);
        onlooker = new Onlooker(game, panel, onlookerName, OnlookerSize, new Vector2(OnlookerSize * 0.4f - reach, -half.Y));
        room = new Area(new Vector2(OnlookerSize * 0.85f - reach, -half.Y), half with { X = reach });
        Reach = SpaceWindow.Inside(panel);
        Space = Make.Space(panel, Reach, default, angles, fieldOfView: 0);
    }

    public Diorama Space { get; }

    /// <summary>How much of the canvas around the panel's middle things are seen in; as a rule the panel.</summary>
    public Vector2 Reach { get; init; }

    /// <summary>Canvas units for a cube's edge.</summary>
    public float CubeSize => Space.Node.Size.Y / Space.ViewHeight;

    /// <summary>Shows a figure where its cubes' places say.</summary>
    public static MeshView Add(Node parent, CubeFigure figure, Colour colour) =>
        Make.Cubes(parent, CubeMesh.Build(figure), colour, figure.Middle);

    /// <summary>A chequered board below the places from (0, 0, 0) to (side - 1, 0, side - 1).</summary>
    /// <returns>Its corners.</returns>
    public static IEnumerable<Vector3> AddBoard(Node parent, int side, Colour colour)
    {
        var top = new Vector3((side - 1) / 2f, -0.51f, (side - 1) / 2f);
        var half = side / 2f + BoardRim;
        var slab = new MeshBuilder { Colour = colour }
            .RoundedBox(new Vector3(-half, -BoardHeight, -half), new Vector3(half, -0.01f, half), new Vector3(0.2f, 0.08f, 0.2f))
            .Outline(colour * RimShade, 0.04f);
        Make.Solid(parent, slab.Build(), Colour.White, top);
        Make.Solid(parent, Plinth.Chequers(side, side), Colour.White, top).Lit = false;
        float[] ends = [-half, half];
        return from x in ends from z in ends select top + new Vector3(x, -BoardHeight, z);
    }

    public void Clear()
    {
        Space.Node.DestroyChildren();
        onlooker.Calm();
    }

    /// <summary>Puts the camera where all these points are in view.</summary>
    public void Frame(IEnumerable<Vector3> points)
    {
        Space.Node.Size = room.Size;
        Space.Frame([.. points], fill: 1);
        var cubeSize = MathF.Min(LargestCube, CubeSize);
        // What does not fill the room stays near the ground.
        var centre = room.Centre - new Vector2(0, room.Height * (1 - cubeSize / CubeSize) * 0.4f);
        Space.Node.Size = Reach;
        Space.ViewHeight = Reach.Y / cubeSize;
        Space.CameraPosition -= Vector3.Transform(new Vector3(centre / cubeSize, 0), Turns.FromAngles(Space.CameraAngles));
    }

    /// <summary>The onlooker feels with the child; a right answer gets its stars.</summary>
    public void ShowVerdict(bool isRight, Node figure)
    {
        if (!isRight)
        {
            onlooker.Startle();
            return;
        }
        onlooker.Cheer();
        Effects.Stars(SpaceMarker.Over(figure));
    }
}
