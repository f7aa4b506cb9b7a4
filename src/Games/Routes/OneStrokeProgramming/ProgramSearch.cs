using Games.Kit.Dots;

namespace Games.OneStrokeProgramming;

/// <summary>A piece goes to the end of the program, or of a loop's body. Pieces are named by their place in the question: "2", "2>0".</summary>
public readonly record struct Placing(int Piece, int? Loop)
{
    public static Placing Parse(string text) =>
        text.Split('>') is [var piece, var loop] ? new(int.Parse(piece), int.Parse(loop)) : new(int.Parse(text), null);

    public override string ToString() => Loop is null ? $"{Piece}" : $"{Piece}>{Loop}";
}

/// <summary>Writes programs from left to right and walks them at once. The first round of a loop is walked while its body is written, the others when it is closed.</summary>
public sealed class ProgramSearch(LevelData level, int limit)
{
    /// <summary>Loops in loops could otherwise walk for ever.</summary>
    private const int LongestWalk = 500;

    private readonly List<Command> commands = level.Commands();
    private readonly Dot[] bulbs = [.. level.Bulbs];
    private readonly List<Placing> program = [];
    private readonly List<Dot> walk = [level.Start];
    private readonly List<Command> steps = [];
    private readonly Stack<(int Piece, int FirstStep)> openLoops = new();
    private bool keepsToPath;

    public int Positions { get; private set; }

    /// <summary>The fewest pieces that keep to the path; only where there is no such program, one that leaves it.</summary>
    /// <returns>Null when there is none within the limit of positions.</returns>
    public IReadOnlyList<Placing>? Shortest()
    {
        foreach (var keeps in (bool[])[true, false])
        {
            keepsToPath = keeps;
            for (var pieces = 0; pieces <= commands.Count; pieces++)
                if (Write(pieces))
                    return program;
        }
        return null;
    }

    private bool Write(int piecesLeft)
    {
        if (++Positions > limit)
            return false;
        if (openLoops.Count == 0 && walk.Count > bulbs.Length && Array.TrueForAll(bulbs, walk.Contains))
            return true;
        if (CloseLoop(piecesLeft))
            return true;
        if (piecesLeft == 0)
            return false;
        return Enumerable
            .Range(0, commands.Count)
            .Where(piece => !program.Exists(placed => placed.Piece == piece))
            .DistinctBy(piece => commands[piece])
            .ToList()
            .Exists(piece => Place(piece, piecesLeft - 1));
    }

    private bool Place(int piece, int piecesLeft)
    {
        var command = commands[piece];
        var walked = steps.Count;
        program.Add(new Placing(piece, openLoops.TryPeek(out var open) ? open.Piece : null));
        if (command.Type != PuzzlePieceTypes.Loop)
        {
            if (Step(command) && Write(piecesLeft))
                return true;
            WalkBackTo(walked);
        }
        else if (command.LoopCount > 1)
        {
            openLoops.Push((piece, walked));
            if (Write(piecesLeft))
                return true;
            openLoops.Pop();
        }
        program.RemoveAt(program.Count - 1);
        return false;
    }

    private bool CloseLoop(int piecesLeft)
    {
        var walked = steps.Count;
        if (!openLoops.TryPeek(out var loop) || loop.FirstStep == walked)
            return false;
        openLoops.Pop();
        var otherRounds = Enumerable.Repeat(steps[loop.FirstStep..], commands[loop.Piece].LoopCount - 1);
        if (otherRounds.All(body => body.TrueForAll(Step)) && Write(piecesLeft))
            return true;
        WalkBackTo(walked);
        openLoops.Push(loop);
        return false;
    }

    private bool Step(Command move)
    {
        steps.Add(move);
        walk.Add(move.From(walk[^1]));
        return steps.Count <= LongestWalk && (!keepsToPath || level.IsOnPath(walk[^1]));
    }

    private void WalkBackTo(int walked)
    {
        walk.RemoveRange(walked + 1, steps.Count - walked);
        steps.RemoveRange(walked, steps.Count - walked);
    }
}
