/*
 * Draws the puzzle's map and plays the robot's movements on it. Create scales the map to its room
 * and builds tiles, trail node, bulbs and robot; after that the caller drives it with cells of the
 * level. At turns a cell into a position around the middle of the tiles, with Y flipped because
 * rows count downwards. Whatever a run leaves behind (lines, ghost, glows) hangs below rootLines,
 * so ClearLines can remove it in one go.
 */
using Games.Kit.Dots;

namespace Games.OneStrokeProgramming;

/// <summary>The tiles with their bulbs, the robot and its trail. It only shows: the controller knows where the robot is.</summary>
public sealed class RobotMap : Component
{
    /// <summary>
    /// LineLength is 4 more than Cell, so a line from one tile's centre ends just past the next
    /// centre and consecutive lines overlap at the corners.
    /// </summary>
    private const float Cell = 120,
        MostZoom = 2,
        RobotSize = 112,
        LineThickness = 8,
        LineLength = 124,
        WaveSeconds = 0.4f;

    public static readonly Colour LineWrongAnswerColor = Colour.Hex("#ef4560"),
        LineCorrectAnswerColor = Colour.Hex("#ffb300");

    private static readonly Colour LineColour = Colour.Hex("#2f8fe0");
    private static readonly Vector2 RobotFeet = new(0, 20);

    private readonly Dictionary<Dot, Image> bulbs = [];
    private readonly List<Fill> linesImage = [];
    private Node rootLines = null!,
        robotRect = null!;
    /// <summary>
    /// Sits inside robotRect. The outer node carries the place on the map, this one the swaying and
    /// hopping, so a walk and a sway can run together.
    /// </summary>
    private Image robotObject = null!;
    private Vector2 middle;

    /// <summary>Where the last run has failed.</summary>
    public Dot? RobotGhost { get; private set; }

    /// <param name="window">The tiles lie in its middle.</param>
    /// <param name="room">All of them fit into it.</param>
    public static RobotMap Create(Node window, Vector2 room, LevelData level)
    {
        var map = new Node("map", window).Add<RobotMap>();
        var tiles = Area.Around(level.Tiles.Select(cell => new Vector2(cell.X, -cell.Y) * Cell));
        // The area is taken around tile centres, so one Cell is added for the half tiles at both
        // edges. Five tiles in a row span 480 + 120 = 600; a room 900 wide gives 1.5.
        var scale = room / (tiles.Size + new Vector2(Cell));
        // Must be set before the tiles are laid, because At subtracts it from each position.
        map.middle = tiles.Centre;
        map.Node.Zoom = MathF.Min(MostZoom, MathF.Min(scale.X, scale.Y));
        map.InitializeTileMap(level);
        return map;
    }

    /// <summary>Stops whatever the robot is doing.</summary>
    public void PutRobot(Dot cell)
    {
        robotRect.KillTweens();
        robotRect.Anchored = At(cell);
        Sway(2, 0.9f);
    }

    public void StartWalking() => Sway(9, 0.12f);

    public void Walk(Dot from, Dot to, float seconds)
    {
        PlayAndInitLineAnimation(from, to, seconds);
        robotRect.MoveTo(At(to), seconds).Ease(Ease.Linear);
    }

    public void Touch(Dot bulb) => bulbs[bulb].Node.PunchScale(0.2f, 0.3f, 2);

    public void ColourLines(Colour colour) => linesImage.ForEach(line => line.Colour = colour);

    /// <summary>Takes the trail away, and the marker of the last failure.</summary>
    public void ClearLines()
    {
        // The list is emptied together with the nodes, or ColourLines would go on painting
        // destroyed lines.
        rootLines.DestroyChildren();
        linesImage.Clear();
        RobotGhost = null;
    }

    public void ShowFailure(Dot cell)
    {
        RobotGhost = cell;
        var ghost = Add(rootLines, "robot_puzzled", At(cell) + RobotFeet, RobotSize);
        ghost.Alpha = 0.6f;
        ghost.Node.Add<DrawOrder>().Order = 1;
        ghost.Node.ShakeAngle(14, 0.5f);
    }

    /// <param name="cells">In the order in which they were reached.</param>
    public void Light(IReadOnlyList<Dot> cells)
    {
        foreach (var (place, cell) in cells.Index())
        {
            var glow = Make.Ornament(rootLines, "effects/glow", Cell * 1.7f, At(cell));
            glow.Colour = Colour.Hex("#fff08a");
            bulbs[cell].Picture = GameArt.Get(this, "bulb_on");
            // The hops start one after another within WaveSeconds: with four bulbs after 0, 0.1,
            // 0.2 and 0.3 seconds.
            bulbs[cell].Node.HopTo(At(cell), 22, 0.3f).Delay(WaveSeconds * place / cells.Count);
        }
        // Sway comes before the hop, since it kills the tweens of the very node that is to hop.
        Sway(2, 0.9f);
        robotObject.Picture = GameArt.Get(this, "robot_proud");
        robotObject.Node.HopTo(RobotFeet, 40, 0.7f, 2);
    }

    private void InitializeTileMap(LevelData level)
    {
        foreach (var cell in level.Tiles)
            Add(Node, level[cell] == TileTypes.Start ? "tile_start" : "tile", At(cell), Cell);
        rootLines = new Node("lines", Node);
        foreach (var cell in level.Bulbs)
            bulbs[cell] = Add(Node, "bulb_off", At(cell), Cell * 0.7f);
        foreach (var cell in level.Tiles.Where(cell => level[cell] == TileTypes.Start))
            Add(Node, "battery", At(cell) - new Vector2(0, 30), Cell * 0.72f);
        robotRect = new Node("robot", Node);
        robotRect.Add<DrawOrder>().Order = 2;
        robotObject = Add(robotRect, "robot", RobotFeet, RobotSize);
        // Comes last, as it needs both robotRect and robotObject.
        PutRobot(level.Start);
    }

    private void PlayAndInitLineAnimation(Dot from, Dot to, float seconds)
    {
        var way = (At(to) - At(from)) / Cell;
        var line = Make.Box(rootLines, "line", new Vector2(0, LineThickness));
        // With the pivot at its left end the line grows out of the starting tile and turns about
        // it. Its final length is fixed, so from and to must be neighbours.
        line.Pivot = new Vector2(0, 0.5f);
        line.Anchored = At(from);
        line.Angle = way.Degrees();
        line.SizeTo(new Vector2(LineLength, LineThickness), seconds).Ease(Ease.InOutQuad);
        linesImage.Add(line.Add(new Fill { Colour = LineColour }));
    }

    private void Sway(float degrees, float seconds)
    {
        // The sway loops without end, so the old one has to go before another starts from the
        // opposite tilt.
        robotObject.Node.KillTweens();
        robotObject.Node.Angle = -degrees;
        robotObject.Node.TurnTo(degrees, seconds).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
    }

    private Vector2 At(Dot cell) => new Vector2(cell.X, -cell.Y) * Cell - middle;

    private Image Add(Node parent, string art, Vector2 at, float size) =>
        Make.Picture(parent, GameArt.Get(this, art), art, new Vector2(size), at);
}
