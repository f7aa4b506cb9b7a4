using Brelvox.Engine.Space;
using Games.Kit.Solids;
using Games.Rolling;

namespace Games.Stamp;

/// <summary>A tile of the path. It remembers that it was tapped and that it was printed on, in whichever order that came.</summary>
public sealed class FloorClickHandler : Component, IPointerClick
{
    public static readonly Colour Paper = Colour.Hex("#fffaf0");

    private const float MarkWidth = 0.86f,
        PrintWidth = 0.76f;

    private static readonly Colour Lit = Colour.Hex("#ffe373"),
        PassedOver = Colour.Hex("#d3d8ea");

    private MeshView tile = null!;
    private MeshView? print;
    private Action onClick = null!;

    public bool IsTapped { get; private set; }

    public bool IsStamped => print is not null;

    public static FloorClickHandler Create(MeshView tile, Action onClick)
    {
        tile.Node.Add(
            new SolidShape { Min = new Vector3(-0.5f, -RollingArt.TileDepth, -0.5f), Max = new Vector3(0.5f, 0, 0.5f) }
        );
        return tile.Node.Add(new FloorClickHandler { tile = tile, onClick = onClick });
    }

    public void OnPointerClick(PointerEvent e) => onClick();

    public void Tap()
    {
        IsTapped = true;
        tile.Colour = Lit;
        RollingArt.Paint(Node, GameArt.Get(this, "chosen"), MarkWidth);
        Node.PunchScale(new Vector3(0.12f, 0, 0.12f), 0.25f, 3);
    }

    /// <summary>The cube has come down here with another side than the stamp.</summary>
    public void RollOver()
    {
        if (IsTapped && !IsStamped)
            tile.Colour = PassedOver;
    }

    /// <summary>The tile lights up, so that a child who chose another one finds it too.</summary>
    /// <param name="pose">Of the cube: the print lies the way the stamp touched the tile.</param>
    public void Print(Picture picture, CubeTurn pose)
    {
        print ??= RollingArt.Paint(Node, picture, PrintWidth);
        print.DoubleSided = true;
        print.Node.Rotation = pose.ToQuaternion();
        tile.Colour = Lit;
        if (IsTapped)
            Effects.Stars(SpaceMarker.Over(Node));
    }
}
