/*
 * Shows one cell and acts out what the volley does to it, without deciding anything about the
 * rules. SetCell must run first, once the node stands in its place, since it makes the pictures
 * the other methods use. ShowPiece then follows the board, ArrowAnimation and Hit play the volley
 * at the times the game sets, and ResetBalloonState undoes their traces after a wrong try.
 */
namespace Games.Archery;

/// <summary>One cell on the screen: its floor, what the question has put on it, and the child's piece.</summary>
public class BalloonElement : Component
{
    protected const float Size = CellField.UsualCell;

    private static readonly Colour NearBomb = Colour.Hex("#ffb59a");

    private Image floor = null!;
    private Image placed = null!;
    private Node onFloor = null!;
    private Image? fixture;
    private Piece? piece;
    /// <summary>
    /// Keeps a bomb that is hit twice in one volley from going off again.
    /// </summary>
    private bool hasExploded;

    public required ArcheryGame Controller { get; init; }
    public required Spot Spot { get; init; }

    /// <summary>Null on a cell without one.</summary>
    public BalloonFigure? Balloon { get; private set; }

    private Vector2 Place => Node.Anchored;

    /// <param name="air">Lies above all cells, so that arrows and blasts pass over them.</param>
    public void SetCell(Node air, Colour balloonColour)
    {
        floor = Make.Picture(Node, Art(Floor), "floor", new Vector2(Size));
        onFloor = ArcheryArt.Add(Node, ArcheryArt.Get("hover"), "on floor", Size).Node;
        ShowHover(false);
        // Hangs in the air layer and not on this node, so it needs the cell's place as its own
        // position.
        placed = ArcheryArt.Add(air, null, "piece", Size, Place);
        if (Spot.Ground is Ground.Rock or Ground.Bomb)
            fixture = ArcheryArt.Add(Node, ArcheryArt.Get(Spot.Ground == Ground.Rock ? "rock" : "keg"), "fixture", Size);
        else if (Spot.Ground is Ground.Balloon or Ground.GoodBalloon)
            Balloon = CreateBalloon(balloonColour);
    }

    public void ShowHover(bool isOver) => onFloor.SetActive(isOver);

    public void ShowPiece(Piece? shown, bool isNearBomb)
    {
        piece = shown;
        placed.Picture = shown is { } there ? Controller.PictureOf(there) : null;
        placed.Node.Angle = shown?.Rotation() ?? 0;
        floor.Colour = isNearBomb ? NearBomb : Colour.White;
    }

    public void Land() => placed.Node.PunchScale(0.25f, 0.2f, 1, 0);

    public void ArrowAnimation(ArrowFlight flight)
    {
        const float FadeSeconds = 0.1f;
        Controller.PlayAudio(ArcheryArt.Shot);
        // The placed picture itself flies. At even speed it covers flight.Cells cells in
        // flight.Seconds, and the fade waits until it has arrived.
        placed.Node.MoveTo(Place + flight.Arrow.Way() * flight.Cells * Size, flight.Seconds).Ease(Ease.Linear);
        placed.Node.FadeTo(0, FadeSeconds).Delay(flight.Seconds);
    }

    /// <summary>An arrow or a blast has arrived.</summary>
    public virtual void Hit()
    {
        // A balloon that has burst already falls through all the cases, so further hits on it show
        // nothing.
        if (Balloon is { IsBurst: false })
        {
            Controller.PlayAudio(ArcheryArt.Burst);
            Balloon.Burst();
        }
        else if (Spot.Ground == Ground.Rock)
        {
            Controller.PlayAudio(ArcheryArt.Stone);
            fixture!.Node.ShakePosition(10, 0.2f);
        }
        else if (!hasExploded && (Spot.Ground == Ground.Bomb || piece == Piece.Bomb))
            BombAnimation();
    }

    /// <summary>The volley is over: a balloon that is still there smiles.</summary>
    public virtual void Result(bool isRight)
    {
        if (Balloon is { IsBurst: false })
            Balloon.Rejoice();
    }

    /// <summary>All is again as it was before the volley.</summary>
    public virtual void ResetBalloonState()
    {
        hasExploded = false;
        // Must come before the rest, or a move or a delayed fade still running would overwrite the
        // restored place and alpha.
        placed.Node.KillTweens();
        placed.Node.Anchored = Place;
        placed.Node.Group().Alpha = 1;
        fixture?.Node.SetActive(true);
        // Show also stops a burst that is still under way, which would otherwise turn the whole
        // balloon to shreds a moment later.
        Balloon?.Show(BalloonLook.Whole);
    }

    protected virtual string Floor => "floor";

    protected virtual BalloonFigure CreateBalloon(Colour colour) => BalloonFigure.Create(Node, Art("balloon"), colour, Size);

    protected Picture Art(string name) => GameArt.Get(Controller, name);

    private void BombAnimation()
    {
        hasExploded = true;
        Controller.PlayAudio(ArcheryArt.Explosion);
        fixture?.Node.SetActive(false);
        // A keg is a fixture and a child's bomb is the placed piece; hiding both saves asking
        // which of them went off.
        placed.Node.Group().Alpha = 0;
        // Three cells wide, it covers this cell and the eight around it. It is only a picture: the
        // neighbours burst through their own hits in the volley.
        ArcheryArt.Blast(placed.Node.Parent!, Place, Size * 3);
    }
}
