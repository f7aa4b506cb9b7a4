/*
 * Leads the player through two taps by draw order: the dimmed sheet lies at 3, the thing to tap is
 * raised to 4 and the arrow to 5. Begin builds the sheet and points at the mirror; MoveOnTo then
 * hands the light to the beamer. MoveOnTo relies on the mirror, arrow and tween that Begin stored.
 */
namespace Games.LaserBeam;

/// <summary>Dims the board and points at the one thing to tap: first a mirror, then the beamer.</summary>
public sealed class LaserBeamTutorial : Component
{
    private const int DimOrder = 3,
        LitOrder = 4;

    private const float FadeSeconds = 0.5f,
        ArrowDistance = 125;

    private Node tutorialArrow = null!;
    private LaserBeamAnimateController tutorialWall = null!;
    private Tween wiggle = null!;

    /// <param name="size">Of what is dimmed.</param>
    public static LaserBeamTutorial Begin(Node field, Vector2 size, LaserBeamAnimateController mirror)
    {
        var tutorial = new Node("tutorial", field).Add<LaserBeamTutorial>();
        tutorial.Node.Group().CatchesPointer = false;
        tutorial.Dim(size);
        tutorial.tutorialWall = mirror;
        tutorial.PointAt(mirror.Node);
        tutorial.MoveWall();
        return tutorial;
    }

    public void MoveOnTo(Beamer beamer)
    {
        // The wiggle loops without end, so it must stop before the angle is set, or it would turn
        // the mirror again. Order 0 puts the mirror back under the dimmed sheet.
        wiggle.Kill();
        tutorialWall.Mount.Angle = 0;
        tutorialWall.Get<DrawOrder>()!.Order = 0;
        // The old arrow goes first, because PointAt overwrites the only reference to it.
        tutorialArrow.Destroy();
        var tutorialButton = Make.Picture(
            Node,
            MazePictures.Art("goal_ring"),
            "button",
            new Vector2(230),
            beamer.Node.Anchored
        ).Node;
        tutorialButton.Add<DrawOrder>().Order = DimOrder;
        tutorialButton.Pulse(1.12f, 0.35f);
        PointAt(beamer.Node);
    }

    private void Dim(Vector2 size)
    {
        var tutorialBackground = Make.Box(Node, "dim", size).Add<RoundBox>();
        tutorialBackground.Node.Add<DrawOrder>().Order = DimOrder;
        tutorialBackground.Radius = 40;
        tutorialBackground.Colour = Colour.Black.WithAlpha(0);
        tutorialBackground.FadeTo(0.5f, FadeSeconds);
    }

    /// <summary>The arrow comes from the middle of the board, where there is always room.</summary>
    private void PointAt(Node thing)
    {
        thing.GetOrAdd<DrawOrder>().Order = LitOrder;
        // For a thing at (-200, 100) this is (1, -1): the arrow starts at (-75, -25) and swings
        // back to (-55, -45).
        var away = new Vector2(thing.X < 0 ? 1 : -1, thing.Y > 0 ? -1 : 1);
        var at = thing.Anchored + away * ArrowDistance;
        tutorialArrow = Make.Picture(Node, GameArt.Get(this, "arrow"), "arrow", new Vector2(150), at).Node;
        tutorialArrow.Add<DrawOrder>().Order = LitOrder + 1;
        tutorialArrow.Angle = (-away).Degrees();
        MoveArrow(at + away * 20);
    }

    private void MoveArrow(Vector2 back) =>
        Tween.Sequence(tutorialArrow).Append(tutorialArrow.MoveTo(back, 0.35f).Loop(4, Loops.Yoyo)).Wait(0.25f).Loop();

    /// <summary>The mirror wiggles: it wants to be turned.</summary>
    private void MoveWall() =>
        wiggle = Tween.Sequence(this).Append(tutorialWall.Mount.SpinTo(5, 0.1f).Loop(4, Loops.Yoyo)).Wait(0.4f).Loop();
}
