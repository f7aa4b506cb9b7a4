/*
 * Checks and compares the questions of the maze game and turns them into boards for solving. Each
 * method builds its own RingMaze from the question, except the form, which works on the raw slot
 * numbers of holes and walls.
 */
namespace Games.RotateMaze;

public class RotateMazeRules : BoardRules<Door>
{
    private const int FramesToRest = 90;

    public override string Qtype => "rotatemaze";

    public override SectorBoard Read(JsonMap question) => new(new RingMaze(question));

    public override BlindChild Blind(JsonMap question) => new BlindTurner(new RingMaze(question));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var maze = new RingMaze(question);
        if (maze.Rings[^1].Arcs.Count != 2 || question.Texts("holes")[^1].Contains(','))
            yield return "needs one hole in the outermost ring, neither the first nor the last";
        // Rolls a ball from rest at the centre for 90 frames with the wheel upright; a corridor
        // above 0 means that it has left the hub.
        if (maze.CorridorOf(default(RollingBall).After(FramesToRest, maze, turn: 0).Position) > 0)
            yield return "lets the ball fall out of the hub before the child has begun";
        if (!maze.Rings.SelectMany(ring => ring.SavePoints).All(maze.HasRoomAt))
            yield return "has a save point in a wall";
    }

    public override string Form(JsonMap question) => FormOfRings(question);

    /// <summary>A fifth of a turn brings the slots of every ring onto slots again.</summary>
    public static string FormOfRings(JsonMap question)
    {
        var fifths = Ring.SlotsOf(0);
        var things = (
            from key in (string[])["holes", "walls"]
            from ring in Enumerable.Range(0, question.List("holes").Count)
            from slot in RingMaze.Numbers(question, key, ring)
            select (Name: key + ring, Slot: slot, Slots: Ring.SlotsOf(ring))
        ).ToList();
        // Adding Slots keeps mirrored slots from going negative before the remainder. With 10
        // slots and 5 fifths, slot 9 after one turn becomes 21 % 10 = 1, and mirrored 3. Sorting
        // makes the order of listing irrelevant.
        string Written(int turn, int sense) =>
            string.Join(
                ' ',
                things
                    .Select(thing =>
                        $"{thing.Name}:{(sense * thing.Slot + thing.Slots + turn * thing.Slots / fifths) % thing.Slots:0.##}"
                    )
                    .Order(StringComparer.Ordinal)
            );
        // The smallest text over all turns, plain and mirrored, is the same for mazes that differ
        // only by these.
        return Enumerable
            .Range(0, fifths)
            .SelectMany(turn => new[] { Written(turn, 1), Written(turn, -1) })
            .Min(StringComparer.Ordinal)!;
    }
}
