/*
 * Shows one StickyPiece as a node that carries both cubes and sticker, so that setting Pose moves
 * them together.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.CubeAttach;

/// <summary>A piece in the scene. Its origin is its sticker: it is carried and turned by that.</summary>
public sealed class PieceView
{
    private const float StickerWidth = 0.86f,
        StickerLift = 0.012f;

    private readonly StickyPiece piece;

    public PieceView(Node parent, StickyPiece piece, Pose pose, Picture sticker)
    {
        this.piece = piece;
        Node = new Node("piece", parent);
        Pose = pose;
        Cubes = CubeScene.Add(Node, piece.Figure, Colour.White);
        // Brings the sticker's middle to the node's origin; otherwise a turn would swing the piece
        // about some other point.
        Cubes.Node.Position -= piece.Spot;
        var facing = CubeTurn.All.First(turn => turn.Away + piece.Way == default);
        Make.Sprite(Node, sticker, StickerWidth, piece.Way.Centre * StickerLift).Node.Rotation = facing.ToQuaternion();
    }

    public Node Node { get; }

    public MeshView Cubes { get; }

    public Pose Pose
    {
        get => new(Node.Position, Node.Rotation);
        set => (Node.Position, Node.Rotation) = (value.Place, value.Turn);
    }

    /// <summary>
    /// Works from the given pose and leaves the node alone, so that poses still to come can be
    /// measured.
    /// </summary>
    public IEnumerable<Vector3> Corners(Pose pose) =>
        piece.Figure.Corners().Select(corner => pose.Place + Vector3.Transform(corner - piece.Spot, pose.Turn));
}
