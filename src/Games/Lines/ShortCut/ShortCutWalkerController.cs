/*
 * Runs a hedgehog and a fox over the cells of a question's field. Create sets both on the home
 * cell; Walk then turns the chosen route and a rival route into paths and steps both once per
 * frame until one has arrived. Each picture hangs in its own feet node: Step moves the feet, while
 * rocking, mirroring and hopping act on the picture.
 */
namespace Games.ShortCut;

/// <summary>The race of the child's hedgehog against the fox. They are equally fast, so the shorter way wins.</summary>
public sealed class ShortCutWalkerController : Component
{
    private const float Size = 132;

    /// <summary>Each keeps to its own side of the road, so that neither hides the other.</summary>
    private static readonly Vector2 PlayerSide = new(-34, 34),
        EnemySide = new(36, 52);

    private Image player = null!,
        enemy = null!;
    private ShortCutQuestion question = null!;

    public static ShortCutWalkerController Create(Node parent, ShortCutQuestion question)
    {
        var walkers = new Node("walkers", parent).Add<ShortCutWalkerController>();
        walkers.Node.Group().CatchesPointer = false;
        walkers.question = question;
        walkers.enemy = walkers.AddWalker("fox", EnemySide);
        walkers.player = walkers.AddWalker("hedgehog", PlayerSide);
        return walkers;
    }

    /// <summary>The fox takes the detour when the child is right, else the shortest way. It ends when one of them arrives.</summary>
    public async Task Walk(ShortCutBoard board)
    {
        var playerPath = new ShortCutPath(question, board.Route);
        var enemyPath = new ShortCutPath(question, board.IsRight ? question.delayedRouteCoord : question.routeCoord);
        Waddle(player);
        Waddle(enemy);
        while (!playerPath.HasArrived && !enemyPath.HasArrived)
        {
            Step(player, playerPath);
            Step(enemy, enemyPath);
            await Wait.Frame();
        }
        Finish(player, isFirst: playerPath.HasArrived);
        // Both step within the same frame and may arrive together. Asking only for the player's
        // arrival gives the tie to the hedgehog, so just one walker gets the "_first" picture.
        Finish(enemy, isFirst: !playerPath.HasArrived);
    }

    private static void Waddle(Image walker)
    {
        // Ends the breathing begun in AddWalker, which would otherwise go on beneath the rocking.
        walker.Node.KillTweens();
        walker.Node.Rock(8, 0.14f);
    }

    private Image AddWalker(string name, Vector2 side)
    {
        var feet = new Node(name, Node) { Anchored = OnBoard(question.Field.At(question.Home)) };
        var image = Make.Picture(feet, GameArt.Get(this, name), name, new Vector2(Size), side);
        image.Mirrored = question.Field.At(question.Goal).X < question.Field.At(question.Home).X;
        image.Node.Breathe(0.95f);
        return image;
    }

    private void Step(Image walker, ShortCutPath path)
    {
        var from = path.Position;
        path.Step();
        // A step straight up or down leaves X as it was, and the walker keeps facing the way it
        // did.
        if (path.Position.X != from.X)
            walker.Mirrored = path.Position.X < from.X;
        walker.Node.Parent!.Anchored = OnBoard(path.Position);
    }

    private void Finish(Image walker, bool isFirst)
    {
        walker.Node.KillTweens();
        // Killing the rocking can leave the picture tilted, so it is set upright before the final
        // pose.
        walker.Node.Angle = 0;
        walker.Picture = GameArt.Get(this, walker.Node.Name + (isFirst ? "_first" : "_second"));
        if (!isFirst)
            return;
        walker.Node.HopTo(walker.Node.Anchored, Size * 0.4f, 0.9f, 2);
        Effects.Stars(walker.Node);
    }

    /// <summary>
    /// Rescales from the question's own cell size to the usual one: a place two field cells from
    /// the origin lands two usual cells from it.
    /// </summary>
    private Vector2 OnBoard(Vector2 place) => place * CellField.UsualCell / question.Field.Cell;
}
