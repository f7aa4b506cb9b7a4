/*
 * Draws one cell of the board and plays its animations. Create makes the floor, the light and a
 * hidden route piece for any cell; SetAirplane then adds the plane, its badge and its sweat. The
 * methods that turn, worry, pulse or fly the plane use those nodes, so SetAirplane must come
 * before them. A number of 0 marks a cell without a plane, and this decides whether its route
 * piece can be hidden.
 */
namespace Games.FlightNumber;

public enum RoadState
{
    Default,
    Last,
    Overlapped,
}

/// <summary>A cell of the sky, with the piece of a route that passes over it, or with a plane.</summary>
public sealed class FlightNumberPanelElement : Component, IPointerClick
{
    /// <summary>
    /// The board counts quarter turns clockwise from up, while the node angle goes down for them:
    /// heading 1, right, becomes -90, and 3, left, becomes -270.
    /// </summary>
    private const int QuarterTurn = -90;

    private const float ShrinkSeconds = 0.05f,
        TurnSeconds = 0.075f,
        FlightSeconds = 0.5f,
        WorrySeconds = 1;

    private static readonly Vector2 Size = new(CellField.UsualCell);
    private static readonly Heartbeat PlanePulse = new(new Vector2(1.5f), 0.15f, 2, 0.5f, Ease.Default);

    /// <summary>By number, from the least: the colours of the planes' pictures.</summary>
    private static readonly Colour[] RoadColours =
    [
        .. new[] { "#f2445f", "#1f7fe8", "#12a554", "#f58300", "#9147e6" }.Select(hex => Colour.Hex(hex)),
    ];

    private Image roadImage = null!,
        lightImage = null!,
        airplaneImage = null!;
    private Node airplaneRect = null!,
        sweatsRect = null!;
    /// <summary>
    /// The plane's number, which also picks its pictures, or 0 on a cell without a plane.
    /// </summary>
    private int initialValue;
    private Tween? pulse;

    public event Action? Clicked;

    /// <summary>Its plane has been turned at least once.</summary>
    public bool IsTapped { get; private set; }

    /// <summary>Null while no route is shown on it.</summary>
    public RoadState? Road { get; private set; }

    public static FlightNumberPanelElement Create(Node parent, Vector2 at, Colour colour)
    {
        var element = Make.Box(parent, "cell", Size, at).Add<FlightNumberPanelElement>();
        element.Node.Add<HitArea>();
        element.Show(element.Node, "panel").Colour = colour;
        element.lightImage = element.Show(element.Node, "light");
        // Stays off until the plane on this cell is turned for the first time.
        element.lightImage.Enabled = false;
        element.roadImage = element.Show(element.Node, "road");
        element.HideHint();
        return element;
    }

    public void SetAirplane(int number, int angle)
    {
        initialValue = number;
        // Sets the colour and angle of the start piece. The picture has to be replaced afterwards,
        // because this call sets the plain road.
        SetRoadSprite(RoadState.Default, number, angle, 1);
        roadImage.Picture = GameArt.Get(this, "road_start");
        airplaneRect = Make.Box(Node, "plane", Size);
        airplaneRect.Add<DrawOrder>().Order = 1;
        airplaneImage = Show(airplaneRect, $"plane_{number}");
        airplaneImage.Node.Angle = angle * QuarterTurn;
        // Badge and number hang on the plane's box and not on its picture, so they stay upright
        // when the picture turns.
        Show(airplaneRect, "badge");
        Make.Text(airplaneRect, $"{number}", 62, new Vector2(90), new Vector2(0, 2), Make.Ink);
        sweatsRect = Make.Picture(airplaneRect, "effects/sweat", Size * 0.34f, Size * 0.3f).Node;
        sweatsRect.SetActive(false);
        airplaneRect.Group().CatchesPointer = false;
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => Clicked?.Invoke();

    /// <summary>
    /// Number and angle are those of the plane whose route passes, not of this cell.
    /// </summary>
    public void SetRoadSprite(RoadState state, int number, int angle, float alpha)
    {
        var isOverlapped = state == RoadState.Overlapped;
        Road = state;
        roadImage.Enabled = true;
        roadImage.Picture = GameArt.Get(
            this,
            state switch
            {
                RoadState.Last => "road_end",
                RoadState.Overlapped => "road_incorrect",
                _ => "road",
            }
        );
        // Numbers 2 to 6 map to indices 0 to 4, so 4 takes the third colour; 0 would fall outside
        // the array. A crossing belongs to no single plane, so it takes neither colour, alpha nor
        // heading.
        roadImage.Colour = isOverlapped ? Colour.White : RoadColours[number - FlightNumberBoard.LeastNumber].WithAlpha(alpha);
        roadImage.Node.Angle = isOverlapped ? 0 : angle * QuarterTurn;
    }

    public void HideHint()
    {
        // On a plane's cell the route piece is the start of its own route and stays.
        if (initialValue == 0)
            (Road, roadImage.Enabled) = (null, false);
    }

    public Tween RotatePanel(int angle)
    {
        // Set before the animation starts and never reset here, so the redraw after the turn
        // already counts this plane.
        IsTapped = lightImage.Enabled = true;
        return Tween
            .Sequence(this)
            .Append(Node.ScaleTo(0.8f, ShrinkSeconds))
            .Append(Node.ScaleTo(1, TurnSeconds))
            .Join(airplaneImage.Node.TurnTo(angle * QuarterTurn, TurnSeconds))
            .Join(roadImage.Node.TurnTo(angle * QuarterTurn, TurnSeconds));
    }

    /// <summary>The plane can't take off: it shudders and sweats.</summary>
    public void IncorrectAnimation()
    {
        ShowWorry(true);
        // The worried picture and the sweat last as long as the shudder, and its end restores the
        // usual picture.
        airplaneRect.PunchAngles(new Vector3(0, 0, 12), WorrySeconds, 9).OnComplete(() => ShowWorry(false));
    }

    public void CorrectAnimation(FlightNumberPanelElement last)
    {
        airplaneImage.Picture = GameArt.Get(this, $"plane_{initialValue}_happy");
        // Under the new parent, zero is the place of the route's last cell, so no distance has to
        // be worked out.
        airplaneRect.SetParent(last.Node);
        airplaneRect.MoveTo(Vector2.Zero, FlightSeconds).Ease(Ease.OutCubic);
        airplaneRect.ScaleTo(1.6f, 0.75f).Ease(Ease.OutCubic);
        // Fading ends after 0.3 + 0.35 = 0.65 seconds, a little after the flight of 0.5.
        airplaneRect.FadeTo(0, 0.35f).Delay(0.3f);
        lightImage.FadeTo(0, FlightSeconds);
    }

    public void TapPlaneAnimation(bool pulses)
    {
        // The old pulse must go first, or two would run on one node. It may stop at any size, so
        // the zoom returns to 1 even when no new pulse starts.
        pulse?.Kill();
        airplaneRect.Zoom = 1;
        pulse = pulses ? PlanePulse.Start(airplaneRect) : null;
    }

    private void ShowWorry(bool isWorried)
    {
        sweatsRect.SetActive(isWorried);
        airplaneImage.Picture = GameArt.Get(this, $"plane_{initialValue}{(isWorried ? "_oops" : "")}");
    }

    private Image Show(Node parent, string art) => Make.Picture(parent, GameArt.Get(this, art), art, Size);
}
