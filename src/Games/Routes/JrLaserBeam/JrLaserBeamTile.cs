/*
 * Shows one cell of the board and passes on presses through Pressed. Create makes it bare;
 * SetHole, SetStart or SetGoal then draws its content. Turn moves the curve that SetHole kept, and
 * Cheer swaps the pictures of the image that SetGoal kept, so SetGoal has to come first.
 */
namespace Games.JrLaserBeam;

/// <summary>One cell: bare, or with a curve, the animal with the torch, or its friend who waits in the dark.</summary>
public sealed class JrLaserBeamTile : Component, IPointerDown
{
    private const float RotateDuration = 0.2f,
        CheerFrameSeconds = 0.2f,
        QuarterTurn = -90;

    private static readonly Vector2 Size = new(CellField.UsualCell);

    private Node? holeImage;
    private Image goalImage = null!;
    private CharType animal;

    public event Action? Pressed;

    public static JrLaserBeamTile Create(Node parent, Vector2 at)
    {
        var tile = Make.Box(parent, "tile", Size, at).Add<JrLaserBeamTile>();
        tile.Node.Add<HitArea>();
        return tile;
    }

    public void SetHole(int pose)
    {
        // The curve lies over the stump, and only the curve's node is kept, so the stump stays
        // still when the tile turns.
        Show("stump");
        holeImage = Show("curve").Node;
        holeImage.Angle = pose * QuarterTurn;
    }

    public void SetStart(CharType animal, Direction heading)
    {
        var way = CellField.Way(heading);
        var torch = Show("torch").Node;
        torch.Angle = way.Degrees();
        var startImage = Show(animal.Art("start"));
        startImage.Mirrored = heading == Direction.Left;
        startImage.Node.Size *= 0.82f;
        startImage.Node.Anchored = way * -26;
        startImage.Node.Rock(3, 0.9f);
        // The animal was drawn after the torch and covers it; except when it heads up, the torch
        // is brought back in front.
        if (heading != Direction.Up)
            torch.MoveLast();
    }

    public void SetGoal(CharType animal)
    {
        this.animal = animal;
        goalImage = MazePictures.Goal(Node, GameArt.Get(this, animal.Art("wait")), Vector2.Zero, Size.X * 1.1f);
        goalImage.Node.Parent!.Group().CatchesPointer = false;
    }

    public void OnPointerDown(PointerEvent e) => Pressed?.Invoke();

    /// <summary>Takes its time also on a tile without a curve.</summary>
    public async Task Turn(int? pose)
    {
        // The pose is read only where there is a curve, so null is fine on other tiles but throws
        // here. Pose 3 turns to -270 degrees.
        holeImage?.TurnTo(pose!.Value * QuarterTurn, RotateDuration);
        holeImage?.PunchScale(0.1f, RotateDuration, 1, 0);
        await Wait.Seconds(RotateDuration);
    }

    /// <summary>The friend cheers until the tile goes.</summary>
    public void Cheer()
    {
        Picture[] frames = [GameArt.Get(this, animal.Art("cheer_1")), GameArt.Get(this, animal.Art("cheer_2"))];
        Run(async () =>
        {
            // The index flips between 0 and 1, since 1 - 0 is 1 and 1 - 1 is 0.
            for (var frame = 0; ; frame = 1 - frame)
            {
                goalImage.Picture = frames[frame];
                await Wait.Seconds(CheerFrameSeconds);
            }
        });
    }

    private Image Show(string art)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, Size);
        image.CatchesPointer = false;
        return image;
    }
}
