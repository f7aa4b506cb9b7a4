using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.CubeAttach;

/// <summary>A piece in the scene. Its origin is its sticker: it is carried and turned by that.</summary>
public sealed class PieceView
{
    private const float LongestMove = 3,
        ArrivedSquared = 1e-10f,
        StickerWidth = 0.86f,
        StickerLift = 0.012f;

    private readonly StickyPiece piece;

    /// <param name="middle">Where the figure's middle floats.</param>
    public PieceView(Node parent, StickyPiece piece, Vector3 middle, Picture sticker)
    {
        this.piece = piece;
        Node = new Node("piece", parent) { Position = middle + piece.Spot - piece.Figure.Middle };
        Cubes = CubeScene.Add(Node, piece.Figure, Colour.White);
        Cubes.Node.Position -= piece.Spot;
        var facing = CubeTurn.All.First(turn => turn.Away + piece.Way == default);
        Make.Sprite(Node, sticker, StickerWidth, piece.Way.Centre * StickerLift).Node.Rotation = facing.ToQuaternion();
    }

    public Node Node { get; }

    public MeshView Cubes { get; }

    /// <summary>Where its corners are before it moves.</summary>
    public IEnumerable<Vector3> Corners => piece.Figure.Corners().Select(corner => corner - piece.Spot + Node.Position);

    /// <summary>Each frame closes a share of the gap, and that share grows with the time.</summary>
    public async Task Move(Func<Vector3> end, CubeTurn turn)
    {
        var moveStartTime = GameTime.Now;
        var target = turn.ToQuaternion();
        float share;
        do
        {
            await Wait.Frame();
            share = Math.Min(1, (float)(GameTime.Now - moveStartTime) / LongestMove);
            Node.Rotation = Quaternion.Lerp(Node.Rotation, target, share);
            Node.Position = Vector3.Lerp(Node.Position, end(), share);
        } while (share < 1 && Vector3.DistanceSquared(Node.Position, end()) >= ArrivedSquared);
    }
}
