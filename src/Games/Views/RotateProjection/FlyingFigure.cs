using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.RotateProjection;

/// <param name="Middle">Of the face, seen from the middle of the figure.</param>
public readonly record struct TouchedFace(FaceGroup Group, Vector3 Middle);

/// <summary>The figure in the air. Between two turns it is built anew as it lies, so it is always exactly straight.</summary>
public sealed class FlyingFigure
{
    public const float TurnSeconds = 0.2f;

    /// <summary>By <see cref="FaceGroup"/>: where such a face looks, and how a square is turned to lie on it.</summary>
    private static readonly (Vector3 Way, Vector3 Angles)[] Faces =
    [
        (-Vector3.UnitZ, Vector3.Zero),
        (Vector3.UnitY, new Vector3(90, 0, 0)),
        (-Vector3.UnitX, new Vector3(0, 90, 0)),
    ];

    private readonly Diorama space;
    private readonly MeshView view,
        touchingPanel;
    private CubeFigure? figure;
    private Colour colour;

    public FlyingFigure(Diorama space, Picture mark)
    {
        this.space = space;
        view = Make.Cubes(space.Node, Meshes.Cube, Colour.Clear);
        touchingPanel = Make.Sprite(Node, mark, 1);
        Marker = SpaceMarker.Over(Node);
        Highlight(null);
    }

    /// <summary>Its origin is the figure's middle.</summary>
    public Node Node => view.Node;

    /// <summary>Follows the figure on the canvas.</summary>
    public Node Marker { get; }

    public void Show(CubeFigure shown, Colour cubeColour)
    {
        figure = shown;
        colour = cubeColour;
        view.Mesh = CubeMesh.Build(shown, _ => colour);
        view.Colour = Colour.White;
        Node.Rotation = Quaternion.Identity;
    }

    /// <param name="after">The figure as it lies then.</param>
    public async Task Turn(CubeTurn turn, CubeFigure after)
    {
        await Tween
            .Count(
                Node,
                0f,
                1f,
                TurnSeconds,
                share => Node.Rotation = Quaternion.Slerp(Quaternion.Identity, turn.ToQuaternion(), share)
            )
            .Ease(Ease.Linear);
        Show(after, colour);
    }

    public void MarkBumped(IReadOnlyCollection<Cube> cubes) =>
        view.Mesh = CubeMesh.Build(figure!, cube => cubes.Contains(cube) ? CubeColours.Bumped(colour) : colour);

    /// <summary>Multiplies its colour.</summary>
    public void Shade(Colour shade) => view.Colour = shade;

    public Tween FadeOut(float seconds) => view.FadeTo(0, seconds);

    public void Highlight(TouchedFace? face)
    {
        touchingPanel.Enabled = face is not null;
        if (face is not var (group, middle))
            return;
        touchingPanel.Node.Position = middle + Faces[(int)group].Way * 0.02f;
        touchingPanel.Node.Angles = Faces[(int)group].Angles;
    }

    public TouchedFace? FaceAt(Vector2 canvasPoint)
    {
        var ray = space.RayAt(canvasPoint).Into(Node.Matrix);
        var half = new Vector3(0.5f);
        var hits = Places()
            .Select(place => (Place: place, Distance: ray.ToBox(place - half, place + half)))
            .Where(hit => hit.Distance is not null)
            .ToList();
        if (hits.Count == 0)
            return null;
        var (cube, distance) = hits.MinBy(hit => hit.Distance);
        var outwards = ray.At(distance!.Value) - cube;
        var group = Enum.GetValues<FaceGroup>().MaxBy(face => Vector3.Dot(outwards, Faces[(int)face].Way));
        return new TouchedFace(group, cube + Faces[(int)group].Way / 2);
    }

    /// <summary>The middle of a face of this kind that nothing hides, on the canvas.</summary>
    public Vector2 PointOn(FaceGroup group)
    {
        var way = Faces[(int)group].Way;
        return space.ToCanvas(Node.Position + Places().MaxBy(place => Vector3.Dot(place, way)) + way / 2);
    }

    public Vector2 CanvasCentre => space.ToCanvas(Node.Position);

    private IEnumerable<Vector3> Places() => figure?.Cubes.Select(cube => cube.Centre - figure.Middle) ?? [];
}
