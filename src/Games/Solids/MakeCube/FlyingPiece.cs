using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.MakeCube;

/// <summary>The tapped piece on its way from the card into the box. Its cubes that meet the figure's are knocked away.</summary>
public sealed class FlyingPiece
{
    public const float FlightSeconds = 1,
        ImpactSeconds = 0.93f;

    /// <summary>It starts this much nearer to the viewer than it lands, so that it comes in from the open side.</summary>
    private const float Nearer = 6;

    private const float DriftSeconds = 1.6f,
        DriftLength = 3.2f;

    private readonly Node node,
        target;
    private readonly List<MeshView> colliding;
    private readonly Vector3 landing;

    public FlyingPiece(CubeScene scene, OpenBox box, CubeFigure piece, CubeFigure figure, FigureCard card)
    {
        (target, landing) = (box.Node, piece.Middle);
        // A quick answer comes while the box still turns in.
        node = new Node("piece", scene.Space.Node);
        MeshView AddPart(CubeFigure part)
        {
            var view = CubeScene.Add(node, part, card.Cubes.Colour);
            view.Node.Position -= piece.Middle;
            return view;
        }
        colliding = [.. piece.Cubes.Where(figure.Has).Select(cube => AddPart(new CubeFigure([cube])))];
        // The cubes that stay together are one mesh, without the faces between them.
        if (colliding.Count < piece.Cubes.Count)
            AddPart(new CubeFigure([.. piece.Cubes.Where(cube => !figure.Has(cube))]));
        var sight = scene.Space.RayAt(card.Node.CanvasCentre);
        var depth = Vector3.Dot(box.Middle - sight.From, sight.Way) - Nearer;
        node.WorldPosition = sight.At(depth);
        node.WorldRotation = LevelData.Opened.ToQuaternion();
        node.Zoom = card.CubeSize / scene.CubeSize;
    }

    public void Fly()
    {
        node.MoveTo(landing, FlightSeconds).Ease(Ease.InExpo).OnComplete(() => node.SetParent(target));
        node.ScaleTo(1, FlightSeconds).Ease(Ease.Linear);
        node.TurnTo(Vector3.Zero, FlightSeconds).Ease(Ease.Linear);
    }

    /// <summary>They bounce up and to either side, so that the gaps they leave stay in view.</summary>
    public void EnableRigidbody()
    {
        foreach (var (i, cube) in colliding.Index())
        {
            var aside = (i % 2 == 0 ? 1 : -1) * (0.6f + Chance.Share() * 0.4f);
            var way = new Vector3(0.5f + aside, 0.8f + Chance.Share() * 0.4f, 0.5f - aside);
            cube.Node.MoveBy(Vector3.Normalize(way) * DriftLength, DriftSeconds).Ease(Ease.OutCubic);
            cube.Node.TurnBy(Vector3.Normalize(way with { Y = aside }), 200, DriftSeconds).Ease(Ease.OutCubic);
        }
    }
}
