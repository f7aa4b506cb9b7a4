/*
 * Builds the pictures of a question in its constructor and keeps them in lists for the game.
 * Wheels count from the outermost, and the lists of wheels, wedges and stars share the board's
 * indices. What is made later lies on top: the wheels from large to small, then the rays, the
 * Earth and the stars. Rays and stars hang on the field and not on a wheel, so they stand still
 * while the wheels turn.
 */
namespace Games.MathWheel;

/// <summary>The pictures of one question: the wheels, the Earth in their middle and the stars around them.</summary>
public sealed class WheelSky
{
    private const float OuterRadius = 302,
        LargestPlate = 112;

    /// <summary>By the number of wheels.</summary>
    private static readonly float[] EarthRadii = [150, 108, 74];
    private static readonly Colour[] wedgeColor = [Colour.Hex("#ffcf6a"), Colour.Hex("#c2a4ff"), Colour.Hex("#84e6b8")];

    private readonly MathWheelController game;
    private readonly float ringWidth;
    private readonly Image earthChanObj;

    public WheelSky(MathWheelController game, MathWheelBoard board, Node field)
    {
        this.game = game;
        // The table covers one to three wheels, and another count throws here. This and ringWidth
        // must be set before the first wheel is made, since radii and plate sizes come from them.
        // With three wheels, 302 - 74 leaves rings 76 wide.
        EarthRadius = EarthRadii[board.AllWheelValue.Count - 1];
        ringWidth = (OuterRadius - EarthRadius) / board.AllWheelValue.Count;
        foreach (var wheel in Enumerable.Range(0, board.AllWheelValue.Count))
            GenerateWheel(board, wheel, field);
        foreach (var star in Enumerable.Range(0, board.AllStarValue.Count))
            ShowRay(new Node("ray", field) { Angle = board.StarAngle(star) });
        earthChanObj = Make.Picture(field, GameArt.Get(game, "earth"), "earth", new Vector2(EarthRadius * 2.08f));
        earthChanObj.HitsShapeOnly = true;
        foreach (var star in Enumerable.Range(0, board.AllStarValue.Count))
            GenerateStar(board, star, field);
    }

    public float EarthRadius { get; }
    public List<Node> AllWheelObj { get; } = [];
    public List<List<MathWheelWedgeController>> AllWedgeObj { get; } = [];
    public List<MathWheelStarController> AllStarObj { get; } = [];

    /// <summary>
    /// Three wheels give 76 * 0.85 + 10 = 74.6; a single one would give 139.2 and is held at 112.
    /// </summary>
    private float PlateSize => MathF.Min(LargestPlate, ringWidth * 0.85f + 10);

    /// <summary>A point in the middle of a wheel's ring, at so many degrees clockwise from the top.</summary>
    public Vector2 OnWheel(int wheel, float degrees) => Polar.Point(degrees, PlateDistance(wheel));

    public void ShowSaved()
    {
        earthChanObj.Picture = GameArt.Get(game, "earth_happy");
        earthChanObj.Node.PunchScale(0.2f, 0.8f, 4);
        Effects.Stars(earthChanObj.Node);
    }

    public void ShowHit()
    {
        earthChanObj.Picture = GameArt.Get(game, "earth_oops");
        earthChanObj.Node.PunchAngles(new Vector3(0, 0, 14), 0.6f, 8);
    }

    /// <summary>Tells which wedges will fire at a star.</summary>
    private void ShowRay(Node ray)
    {
        var size = new Vector2(PlateSize + 14, MathWheelStarController.Orbit);
        // Moved up by half its length, so that it runs from the centre to the meteors' orbit. It
        // lets the pointer through, or it would block drags on the wheels beneath.
        Make.Picture(ray, GameArt.Get(game, "ray"), "beam", size, new Vector2(0, size.Y / 2)).CatchesPointer = false;
    }

    private float RadiusOf(int wheel) => OuterRadius - wheel * ringWidth;

    /// <summary>
    /// The middle of the ring: of three wheels the outermost has its plates at 302 - 38 = 264.
    /// </summary>
    private float PlateDistance(int wheel) => OuterRadius - (wheel + 0.5f) * ringWidth;

    private void GenerateStar(MathWheelBoard board, int star, Node field)
    {
        // The angle is set before the component is added, because the star reads it to hold its
        // rock upright.
        var ray = new Node("star", field) { Angle = board.StarAngle(star) };
        AllStarObj.Add(ray.Add(new MathWheelStarController { starValue = board.AllStarValue[star] }));
    }

    private void GenerateWheel(MathWheelBoard board, int wheel, Node field)
    {
        const float Rim = 10;
        var values = board.AllWheelValue[wheel];
        // Reaches 5 further than its wedges all round, which shows as a rim of ink.
        var disc = Make.Picture(field, GameArt.Get(game, "disc"), "wheel", new Vector2(2 * RadiusOf(wheel) + Rim));
        disc.Colour = Make.Ink;
        // The wheels lie on one another, so with square hit areas the corners of an inner one
        // would take presses meant for the ring around it.
        disc.HitsShapeOnly = true;
        disc.Node.Add(
            new MathWheelDrag
            {
                mainController = game,
                wheelNumber = wheel,
                Places = new WheelSnap(values.Length),
            }
        );
        AllWheelObj.Add(disc.Node);
        AllWedgeObj.Add([.. Enumerable.Range(0, values.Length).Select(wedge => GenerateSlice(board, wheel, wedge, disc.Node))]);
    }

    private MathWheelWedgeController GenerateSlice(MathWheelBoard board, int wheel, int wedge, Node disc)
    {
        var values = board.AllWheelValue[wheel];
        var slice = Make.Box(disc, "wedge", new Vector2(2 * RadiusOf(wheel)));
        // Relative to the disc, so the wedge goes round with its wheel and needs no update when
        // that turns.
        slice.Angle = board.WedgeAngle(wheel, wedge);
        return slice.Add(
            new MathWheelWedgeController
            {
                wedgeValue = values[wedge],
                PlateSize = PlateSize,
                wedgeNum = values.Length,
                distofRocket = PlateDistance(wheel),
                mColor = Colour.Lerp(wedgeColor[wheel], Colour.White, 0.4f * wedge / values.Length),
            }
        );
    }
}
