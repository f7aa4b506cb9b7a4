using Brelvox.Engine.Space;
using Games.Kit.Solids;
using Games.Rolling;

namespace CubeStamp;

/// <summary>A tile that shakes and drops away when the cube has left it.</summary>
public sealed class CubeStampFloor : Component
{
    /// <summary>So small a thing has become at the end of its fall: the camera has no perspective that would show the depth.</summary>
    public const float FarZoom = 0.02f;

    private const float ShakeSeconds = 0.3f,
        FallSeconds = 0.8f,
        FallDepth = 10,
        RaiseSeconds = 0.2f;

    private static readonly Vector3 ShakeStrength = new(0.2f, 0, 0.2f);

    /// <summary>Both are darker than the white frame of the cube, which must stand out against them.</summary>
    private static readonly Colour FloorBlue = Colour.Hex("#3f7fe0"),
        FloorLight = Colour.Hex("#6fb2f5");

    private static readonly Colour Yellow = Colour.Hex("#ffdc62");

    private MeshView mesh = null!;
    private Colour colour;

    public bool IsYellow => mesh.Colour == Yellow;

    public static CubeStampFloor Create(Node parent, FloorCell cell, bool isBlue)
    {
        var colour = isBlue ? FloorBlue : FloorLight;
        var mesh = RollingArt.Tile(parent, cell.Middle, colour);
        return mesh.Node.Add(new CubeStampFloor { mesh = mesh, colour = colour });
    }

    public void Fall() =>
        Run(async () =>
        {
            await Node.ShakePosition(ShakeStrength, ShakeSeconds, vibrations: 30);
            mesh.Colour = Yellow;
            Node.MoveYTo(-FallDepth, FallSeconds).Ease(Ease.InQuad);
            await Node.ScaleTo(FarZoom, FallSeconds);
            mesh.Enabled = false;
        });

    public void UndoFall(bool instant)
    {
        StopAllRoutines();
        Node.KillTweens();
        mesh.Enabled = true;
        var seconds = instant ? 0 : RaiseSeconds;
        Node.ScaleTo(1, seconds);
        Node.MoveYTo(0, seconds).OnComplete(() => mesh.Colour = colour);
    }
}
