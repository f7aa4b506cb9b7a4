using Games.Kit.Paths;

namespace Games.GoHomeMaze;

/// <summary>A cord as it is seen: the robot, the cable and the plug at its end.</summary>
public sealed class GoHomeMazeTileCord : Component
{
    public const float DimDuration = 0.1f;

    private const float Width = 32,
        PlugSize = 124,
        HeldPlugScale = 0.55f,
        PlugSeconds = 0.07f;

    /// <summary>Where a robot holds its plug before the cord is pulled.</summary>
    private static readonly Vector2 Hand = new(68, -30);

    private static readonly Colour[] Colors = Array.ConvertAll(
        ["#e89a10", "#48b75e", "#509dcc", "#d16850", "#5e7584"],
        Colour.Hex
    );

    private GoHomeMazeHistory cord = null!;
    private CellField cells;
    private PathLine line = null!;
    private Node plug = null!;
    private Image pins = null!,
        grip = null!,
        glow = null!;

    public GoHomeMazeCharactor Robot { get; private set; } = null!;

    private Colour Colour => Colors[cord.TileNum - 1];

    public static GoHomeMazeTileCord Create(Node parent, CellField cells, GoHomeMazeHistory cord)
    {
        var view = new Node("cord", parent).Add(new GoHomeMazeTileCord { cord = cord, cells = cells });
        view.Build();
        return view;
    }

    /// <summary>Lays the cable as the cord runs now, and turns the plug the way it last went.</summary>
    public void ChangeCordShape()
    {
        line.Show(cord.tileList);
        var isHeld = cord.tileList.Count == 1;
        var way = isHeld ? Vector2.UnitY : cells.At(cord.End) - cells.At(cord.tileList[^2]);
        plug.KillTweens();
        plug.MoveTo(cells.At(cord.End) + (isHeld ? Hand : default), PlugSeconds);
        plug.ScaleTo(isHeld ? HeldPlugScale : 1, PlugSeconds);
        plug.Angle = cord.isConnected ? 0 : way.Degrees();
        grip.Picture = GameArt.Get(this, cord.isConnected ? "plugged_tint" : "plug_tint");
        pins.Picture = GameArt.Get(this, cord.isConnected ? "bolt" : "pins");
        glow.Enabled = cord.isConnected;
        if (!cord.isConnected)
            Robot.SetRobotFace(RobotFace.NoConnect);
    }

    /// <summary>Rubs the cable out until the cord next changes. Robot and plug stay.</summary>
    public void RemoveStartLine() => line.Show([]);

    public void WhiteDimAnime() =>
        Tween
            .Count(Node, 0f, 0.5f, DimDuration, white => line.Colour = grip.Colour = Colour.Lerp(Colour, Colour.White, white))
            .Loop(2, Loops.Yoyo);

    private void Build()
    {
        var start = cells.At(cord.tileList[0]);
        line = PathLine.Create(Node, cells, Width, Colour);
        Robot = GoHomeMazeCharactor.Create(Node, start, Colour);
        plug = new Node("plug", Node);
        glow = Make.Picture(plug, "effects/glow", new Vector2(PlugSize * 2));
        glow.Colour = Colour.Hex("#fff27a");
        grip = Make.Picture(plug, null, "grip", new Vector2(PlugSize));
        grip.Colour = Colour;
        pins = Make.Picture(plug, null, "pins", new Vector2(PlugSize));
        ChangeCordShape();
        // A cord that is given lies there from the first picture on.
        plug.KillTweens(complete: true);
    }
}
