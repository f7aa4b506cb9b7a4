using Brelvox.Engine.Space;
using Games.Kit.Solids;
using Games.Nets;

namespace Games.Development;

/// <summary>The mat on which a net lies, seen from a chair.</summary>
/// <param name="shade">The mat's colour in a shadow.</param>
public sealed class NetTable(Node panel, Colour shade)
{
    /// <summary>What the wall behind the table takes of the panel.</summary>
    public const float WallHeight = 170;

    /// <summary>The shares of the view that a net takes at rest, and that faces may take when they swing up.</summary>
    private const float Fill = 0.68f,
        SwingFill = 0.95f;

    /// <summary>To choose from when some faces are folded.</summary>
    private const int Views = 12;

    private const float Hover = 0.07f,
        TriangleZoom = 1.5f,
        NearZoom = 1.25f,
        NearSeconds = 0.7f;

    /// <summary>Half of the least room that is shown, so that a small net's solid still fits.</summary>
    private static readonly Vector3 LeastRoom = new(2, 0, 1.8f);

    private static readonly Vector3 Sunlight = new(0.16f, -1, 0.05f);

    private readonly Diorama space = Make.Space(panel, panel.Size, default, new Vector3(56, -10, 0));
    private IReadOnlyCollection<HingedFace> faces = [];
    private Node dice = null!;

    /// <summary>Where the finished solid stands.</summary>
    private Vector3 stand;

    /// <summary>From where the flat net is seen, and the solid; and where the viewer sits now.</summary>
    private Vector3 chair,
        seat;

    private Quaternion Gaze => Turns.FromAngles(space.CameraAngles);

    /// <summary>Half of the view's size, a unit away from the viewer.</summary>
    private Vector2 Opening => space.Node.Size / space.Node.Size.Y * MathF.Tan(float.DegreesToRadians(space.FieldOfView / 2));

    public void Clear() => space.Node.DestroyChildren();

    /// <param name="angle">About the upright axis.</param>
    public Dictionary<NetFace, HingedFace> Show(Net net, int angle, Func<NetFace, Colour> colourOf, Picture baseFace)
    {
        dice = new Node("Dice", space.Node)
        {
            Angles = new Vector3(0, angle, 0),
            Zoom = net.Shape == Shape.Cube ? 1 : TriangleZoom,
            Tag = "Dice",
        };
        var laid = HingedFace.Lay(new Node("sheet", dice) { Angles = new Vector3(90, 0, 0) }, net, colourOf);
        foreach (var (face, view) in laid)
        {
            AddShadow(view.Paper.Node, face.Shape);
            if (face.Parent is null)
                view.Stick(baseFace, angle - face.Heading);
        }
        faces = laid.Values;
        var (place, middle) = PlaceFor(net.Corners(0), dice.Rotation);
        (chair, seat, space.CameraPosition) = (place, place, place);
        stand = middle - Vector3.UnitZ * LeastRoom.Z / 3;
        return laid;
    }

    /// <summary>The net turns until as much as possible of it is seen when these faces are folded up.</summary>
    public void ShowFold(Net net, IReadOnlyCollection<NetFace> folded, float seconds)
    {
        var toViewer = Sight.ToViewer(space.CameraAngles);
        var turn = Enumerable
            .Range(0, Views)
            .Select(i => Turns.FromAngles(new Vector3(0, i * 360f / Views, 0)) * dice.Rotation)
            .MaxBy(turn => net.InSight(folded, FromTable(Vector3.Transform(toViewer, Quaternion.Inverse(turn)))));
        dice.TurnTo(Turns.ToAngles(turn), NearSeconds).Ease(Ease.InOutSine);
        Follow(PlaceFor(net.Corners(folded), turn).Place, seconds);
    }

    /// <summary>A solid is much smaller than its net. One with a gap turns it to the child: from behind or above it would look closed.</summary>
    /// <param name="colliding">They keep their colour.</param>
    public void BringNear(Net net, IEnumerable<HingedFace> colliding, float seconds)
    {
        if (faces.Count == 0)
            return;
        foreach (var face in faces.Except(colliding))
            face.DarkenInside(NearSeconds);
        var turn = net.Gap is { } gap ? TurnToViewer(gap, net.Shape == Shape.Cube) : dice.Rotation;
        var zoom = dice.Zoom * NearZoom;
        var foot = net.Corners(net.FoldAngle).Min(corner => Vector3.Transform(OnTable(corner), turn).Y);
        var middle = Vector3.Transform(OnTable(net.Middle), turn) with { Y = foot };
        dice.MoveTo(stand - middle * zoom, NearSeconds).Ease(Ease.InOutSine);
        dice.ScaleTo(zoom, NearSeconds).Ease(Ease.InOutSine);
        dice.TurnTo(Turns.ToAngles(turn), NearSeconds).Ease(Ease.InOutSine);
        Follow(chair, seconds);
    }

    public void Celebrate()
    {
        dice.HopTo(dice.Position, 0.4f, 0.45f);
        dice.TurnBy(Vector3.UnitY, 45, 0.6f).Ease(Ease.OutBack);
        Effects.Stars(SpaceMarker.Over(dice));
    }

    /// <summary>From a net's measure, in which it stands upright, to the table's.</summary>
    private static Vector3 OnTable(Vector3 place) => new(place.X, -place.Z, place.Y);

    private static Vector3 FromTable(Vector3 place) => new(place.X, place.Z, -place.Y);

    /// <summary>The solid leans until its gap looks up, as the viewer looks down.</summary>
    /// <param name="gap">The way out of the solid, in the net's measure.</param>
    /// <param name="isBox">
    /// It shows its depth from the side, and stays upright when it is open at the top.
    /// Aslant, the far wall of an octahedron fills its gap just like a face.
    /// </param>
    private static Quaternion TurnToViewer(Vector3 gap, bool isBox)
    {
        var (aside, gapHeight) = isBox ? (15, 35) : (6, 50);
        var way = OnTable(gap);
        var yaw = float.RadiansToDegrees(MathF.Atan2(way.X, -way.Z)) + aside;
        var height = float.RadiansToDegrees(MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()));
        var lean = isBox ? MathF.Max(0, gapHeight - height) : gapHeight - height;
        return Turns.FromAngles(new Vector3(lean, 0, 0)) * Turns.FromAngles(new Vector3(0, yaw, 0));
    }

    /// <summary>The place from which a net is seen in the middle of the table, which is not that of the view.</summary>
    /// <param name="corners">In the net's measure.</param>
    private (Vector3 Place, Vector3 Middle) PlaceFor(List<Vector3> corners, Quaternion turn)
    {
        var points = corners.Select(corner => Vector3.Transform(OnTable(corner), turn) * dice.Zoom).DefaultIfEmpty().ToList();
        var middle = (points.Aggregate(Vector3.Min) + points.Aggregate(Vector3.Max)) / 2;
        var now = space.CameraPosition;
        space.Frame([.. points, middle - LeastRoom, middle + LeastRoom], Fill);
        var place = space.CameraPosition;
        space.CameraPosition = now;
        var distance = Vector3.Transform(middle - place, Quaternion.Inverse(Gaze)).Z;
        var lower = WallHeight / space.Node.Size.Y * Opening.Y * distance;
        return (place + Vector3.Transform(Vector3.UnitY * lower, Gaze), middle);
    }

    private void Follow(Vector3 place, float seconds)
    {
        Tween.To(dice, () => seat, to => seat = to, place, NearSeconds).Ease(Ease.InOutSine);
        Tween.Count(dice, 0f, 1, seconds, _ => LeanBack());
    }

    /// <summary>As far as faces that swing up need, so that none is cut.</summary>
    private void LeanBack()
    {
        var (back, opening) = (0f, Opening * SwingFill);
        foreach (var corner in faces.SelectMany(face => face.Corners))
        {
            var seen = Vector3.Transform(corner - seat, Quaternion.Inverse(Gaze));
            var needed = Vector2.Abs(seen.AsVector2()) / opening;
            back = MathF.Max(back, MathF.Max(needed.X, needed.Y) - seen.Z);
        }
        space.CameraPosition = seat - Vector3.Transform(Vector3.UnitZ, Gaze) * back;
    }

    /// <summary>From an unseen plain copy: the paper's own shades would show in its shadow.</summary>
    private void AddShadow(Node paper, FaceShape shape)
    {
        var plain = new MeshBuilder().Face([.. shape.Outline.Select(corner => new Vector3(corner, 0))]).Build();
        Make.Solid(paper, plain, Colour.Clear)
            .Node.Add(
                new HardShadow
                {
                    Colour = shade,
                    Ground = new Plane(Vector3.UnitY, Hover),
                    Light = Sunlight,
                }
            );
    }
}
