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

    /// <summary>The rest of the view is room for faces that swing up.</summary>
    private const float Fill = 0.68f;

    private const float Hover = 0.07f,
        TriangleZoom = 1.5f,
        GapAside = 15,
        NearZoom = 1.25f,
        NearSeconds = 0.7f;

    /// <summary>Half of the least room that is shown, so that a small net's solid still fits.</summary>
    private static readonly Vector3 LeastRoom = new(2, 0, 1.8f);

    private static readonly Vector3 Sunlight = new(0.16f, -1, 0.05f);

    private readonly Diorama space = Make.Space(panel, panel.Size, new Vector2(0, 4 - WallHeight / 2), new Vector3(56, -10, 0));
    private Node dice = null!;

    /// <summary>Where the finished solid stands.</summary>
    private Vector3 stand;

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
        var sheet = new Node("sheet", dice) { Angles = new Vector3(90, 0, 0) };
        var faces = HingedFace.Lay(sheet, net, colourOf);
        foreach (var (face, view) in faces)
        {
            AddShadow(view.Paper.Node, face.Shape);
            if (face.Parent is null)
                view.Stick(baseFace, angle - face.Heading);
        }
        var corners = net.Corners(0).Select(corner => Vector3.Transform(corner, sheet.Matrix)).DefaultIfEmpty().ToList();
        var middle = (corners.Aggregate(Vector3.Min) + corners.Aggregate(Vector3.Max)) / 2;
        space.Frame([.. corners, middle - LeastRoom, middle + LeastRoom], Fill);
        stand = middle - Vector3.UnitZ * LeastRoom.Z / 3;
        return faces;
    }

    /// <summary>A solid is much smaller than its net. One with a gap turns it to the child: from behind it would look closed.</summary>
    public void BringNear(Net net)
    {
        dice.MoveTo(stand, NearSeconds).Ease(Ease.InOutSine);
        dice.ScaleTo(dice.Zoom * NearZoom, NearSeconds).Ease(Ease.InOutSine);
        if (net.OpenEdges is not { Count: > 0 } open)
            return;
        var gap = open.Aggregate(Vector3.Add) / open.Count - net.Middle;
        var yaw = float.RadiansToDegrees(MathF.Atan2(gap.X, -gap.Y));
        dice.TurnTo(new Vector3(0, yaw + GapAside, 0), NearSeconds).Ease(Ease.InOutSine);
    }

    public void Celebrate()
    {
        dice.HopTo(dice.Position, 0.4f, 0.45f);
        dice.TurnBy(Vector3.UnitY, 45, 0.6f).Ease(Ease.OutBack);
        Effects.Stars(SpaceMarker.Over(dice));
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
