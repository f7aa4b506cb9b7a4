/*
 * Solves and vets questions of this game without showing them. Solve, Check and Form each read the
 * question through LevelData.Read, so an unreadable one throws a FormatException instead of being
 * reported as a finding. Shortcuts judges the moves of a solution in the form that Solve writes
 * them, with Go at the end.
 */
namespace Games.OneStrokeProgramming;

/// <summary>The moves are the <see cref="Placing"/>s of a program, and last <see cref="Go"/>.</summary>
public sealed class OneStrokeProgrammingRules : GameRules
{
    public const string Go = "go";

    /// <summary>More would be too small on a narrow screen.</summary>
    private const int MostPieces = 8;

    private const int LoopsFrom = 15;

    public override string Qtype => "onestrokeprogramming";

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var search = new ProgramSearch(LevelData.Read(question), limit);
        return search.Shortest() is { } program
            ? Solution.Of([.. program.Select(placing => placing.ToString()), Go], search.Positions)
            : null;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var level = LevelData.Read(question);
        if (level.map.Count(code => code == (int)TileTypes.Start) > 1)
            yield return "has several starts";
        if (level.pieces.Length > MostPieces)
            yield return $"has more than {MostPieces} pieces";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        // Go is cut off first, since it is no placing. From question 15 on, a single piece laid in
        // a loop is enough to pass.
        if (number >= LoopsFrom && solution.Moves.SkipLast(1).All(move => Placing.Parse(move).Loop is null))
            yield return "needs no loop";
    }

    /// <summary>The pieces are written into the start cell, so that they turn with the map.</summary>
    public override string Form(JsonMap question)
    {
        var level = LevelData.Read(question);
        var pieces = "s" + string.Concat(level.Commands().Select(command => command.ToString()).Order(StringComparer.Ordinal));
        return Forms.OfCells(
            level.Tiles.Select(cell => (cell.X, cell.Y, cell == level.Start ? pieces : "o")),
            turned: cell => WithMoves(cell, "rdlu"),
            mirrored: cell => WithMoves(cell, "uldr")
        );
    }

    /// <summary>
    /// Loop counts are clamped to 0 to 9, so each piece is one character and sorting keeps it
    /// whole. When turned, "s3ru" becomes s, 3, d, r and then "3drs"; characters that are no moves
    /// stay as they are.
    /// </summary>
    private static string WithMoves(string codes, string moves) =>
        string.Concat(codes.Select(code => Command.MoveCodes.IndexOf(code) is var move and >= 0 ? moves[move] : code).Order());
}
