namespace Games.RotateMaze;

/// <summary>The area in which a drag turns the maze, following the finger around the middle. There is no snapping and no inertia.</summary>
public sealed class SteeringWheel : Component, IDragBegin, IDragWhole
{
    /// <summary>The frames of a <see cref="Stroke"/> before its first turn: the press, and the first drag, which turns nothing.</summary>
    public const int LeadFrames = 2;

    private const float DegreesPerUnit = 0.1f;

    private bool isFirstDrag;

    /// <summary>A finger has taken the wheel.</summary>
    public event Action? Dragged;

    /// <summary>What is turned.</summary>
    public required Node RootDrag { get; init; }

    public bool IsInputEnabled { get; set; }

    /// <summary>Takes the whole room of the board.</summary>
    public static SteeringWheel Create(GameScreen screen)
    {
        screen.Board.Add(new HitArea { Margin = 40 });
        return screen.Board.Add(new SteeringWheel { RootDrag = new Node("maze", screen.Board) });
    }

    /// <summary>Empties the wheel, stands it upright, and scales it so that this maze will fill the area.</summary>
    public void Clear(RingMaze maze)
    {
        RootDrag.DestroyChildren();
        RootDrag.KillTweens();
        RootDrag.Angle = 0;
        RootDrag.Zoom = (Node.Size.Y + 50) / (2 * maze.Radius * RotateMazePictures.WheelScale);
    }

    public void OnDragBegin(PointerEvent e) => isFirstDrag = true;

    public void OnDragWhole(PointerEvent e)
    {
        if (!IsInputEnabled)
            return;
        Dragged?.Invoke();
        if (isFirstDrag)
        {
            isFirstDrag = false;
            return;
        }
        var fromMiddle = e.At - Node.CanvasCentre;
        RootDrag.Angle +=
            DegreesPerUnit * ((fromMiddle.X > 0 ? e.Delta.Y : -e.Delta.Y) + (fromMiddle.Y > 0 ? -e.Delta.X : e.Delta.X));
    }

    /// <summary>The drag that makes these turns, one in each frame. It goes round a square, along whose sides every unit turns equally far.</summary>
    public Gesture Stroke(IEnumerable<float> turns)
    {
        const float Side = 600,
            Start = 20;
        Vector2 OnSquare(float way)
        {
            var sides = MathF.Floor(way / Side);
            var outwards = Polar.Point(-90 * sides, 1);
            return Node.CanvasCentre + outwards * Side / 2 + new Vector2(-outwards.Y, outwards.X) * (way - (sides + 0.5f) * Side);
        }
        var covered = Start;
        return new Gesture([OnSquare(0), OnSquare(Start), .. turns.Select(turn => OnSquare(covered += turn / DegreesPerUnit))]);
    }
}
