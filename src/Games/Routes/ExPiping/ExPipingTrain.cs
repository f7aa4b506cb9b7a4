/*
 * Draws one train with its platform and house, and moves it. The nodes are nested so that
 * movements don't disturb each other: train travels, shake inside it hops, and body inside that
 * turns with the rails, while the driver hangs on shake and so doesn't turn with it.
 * VibrateCorrectTrain shows during play that the route is whole; after the win GetReady,
 * VibrateTrain and RunAnimation follow in that order.
 */
using Games.Piping;

namespace Games.ExPiping;

/// <summary>One train with its platform and its house. The driver looks out of the roof and always stays upright.</summary>
public sealed class ExPipingTrain : Component
{
    private const float JiggleHeight = 10,
        JiggleSeconds = 0.05f,
        IndoorScale = 0.5f;

    private const int Hops = 4;

    /// <summary>
    /// By the train's index, which must therefore be 0 or 1.
    /// </summary>
    private static readonly string[] Drivers = ["fox", "penguin"];

    private string who = "";
    private CellField cells;
    private Vector2 home;
    private Node train = null!,
        shake = null!,
        body = null!,
        goalHome = null!;
    private Image driver = null!;
    private Tween? jiggle;

    public bool IsJiggling => jiggle is { IsOver: false };

    public static ExPipingTrain Create(Node parent, CellField cells, Journey journey, int index, Season season)
    {
        var made = new Node($"train {index + 1}", parent).Add<ExPipingTrain>();
        made.Node.Group().CatchesPointer = false;
        (made.who, made.cells) = (Drivers[index], cells);
        // Needs the name and the cells set just before, for the pictures and places.
        made.SetUp(journey, season);
        return made;
    }

    /// <summary>It can hardly wait while its route is whole.</summary>
    public void VibrateCorrectTrain(bool isWhole)
    {
        jiggle?.Kill();
        // A killed jiggle stops wherever it was, so the train is put back on the rails.
        shake.Y = 0;
        jiggle = isWhole ? Jump().Loop(Loops.Yoyo) : null;
    }

    public void GetReady()
    {
        VibrateCorrectTrain(false);
        driver.Picture = GameArt.Get(this, who + "_go");
    }

    /// <summary>
    /// Eight passes up or down make four hops, and take 8 * 0.05 = 0.4 seconds, which is less than
    /// the controller waits before the run.
    /// </summary>
    public void VibrateTrain() => Jump().Loop(2 * Hops, Loops.Yoyo);

    /// <summary>Rolls to the edge of the board, and from there along the rails into its house.</summary>
    public Tween RunAnimation(List<Passage> route, float interval, float runAnimDuration)
    {
        // Above the other train's platform, and in through the door of its house.
        train.Add<DrawOrder>().Order = 1;
        goalHome.Add<DrawOrder>().Order = 2;
        // The time is shared out evenly among the panels and the last stretch into the house, so
        // routes of different lengths take the same time for these.
        var step = runAnimDuration / (route.Count + 1);
        // Half a cell leads from the middle of the platform to the left edge of the first panel,
        // where the first passage begins.
        var run = Tween.Sequence(this).Append(train.MoveBy(new Vector2(cells.Cell / 2, 0), interval / 2).Ease(Ease.Linear));
        foreach (var passage in route)
            run.Append(
                Tween
                    .Count(this, 0f, 1f, step, share => (train.Anchored, body.Angle) = passage.Pose(cells, share))
                    .Ease(Ease.Linear)
            );
        // The train shrinks while it rolls in, and only then does the house bounce.
        return run.Append(train.MoveTo(home, step)).Join(train.ScaleTo(IndoorScale, step)).Call(Arrive);
    }

    private void Arrive()
    {
        goalHome.PunchScale(0.15f, 0.4f, 4);
        Effects.Stars(goalHome);
    }

    private Tween Jump() => shake.MoveYTo(JiggleHeight, JiggleSeconds).Ease(Ease.Linear);

    private void SetUp(Journey journey, Season season)
    {
        var pitch = new Vector2(cells.Cell, 0);
        // Panel ids count from 1 and cells from 0. The platform lies one cell left of the start
        // panel, the house one cell right of the goal.
        var platform = cells.At(journey.StartPanelId - 1) - pitch;
        home = cells.At(journey.GoalPanelId - 1) + pitch;
        foreach (var (at, angle) in new[] { (platform, 0), (home, 180) })
        {
            Show(Node, "platform", at).Colour = season.Marker;
            Show(Node, "buffer", at).Node.Angle = angle;
        }
        goalHome = Show(Node, who + "_home", home).Node;
        train = new Node("train", Node) { Anchored = platform };
        shake = new Node("shake", train);
        body = Show(shake, who + "_train").Node;
        driver = Show(shake, who, new Vector2(0, 20));
        driver.Node.Zoom = 0.58f;
        driver.Node.Rock(6, 0.8f);
    }

    private Image Show(Node parent, string art, Vector2 at = default) =>
        Make.Picture(parent, GameArt.Get(this, art), art, new Vector2(cells.Cell), at);
}
