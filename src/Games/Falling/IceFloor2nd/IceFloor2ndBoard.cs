using Games.IceFloor;

namespace Games.IceFloor2nd;

/// <summary>A frozen lake with blocks that fill whole cells. Its shore stops a slide too, also where a row is shorter than the others.</summary>
public sealed class IceFloor2ndBoard : IceBoard
{
    /// <summary>No code can be this, since commas part the codes.</summary>
    private const string Shore = ",";

    private readonly CellCodes codes;

    public IceFloor2ndBoard(JsonMap question)
    {
        var rows = question.Texts("puzzle").Select(row => row.Split(',')).ToList();
        var width = rows.Select(row => row.Length).DefaultIfEmpty().Max();
        codes = new CellCodes(rows.ConvertAll<string[]>(row => [.. row, .. Enumerable.Repeat(Shore, width - row.Length)]));
        Grid = codes.Grid;
        Player = codes.Last("start", code => code == "P");
        Goal = codes.Last("goal", code => code == "G");
    }

    public bool IsBlock(int cell) => codes[cell] == "X";

    public override bool HasFloor(int cell) => codes[cell] is " " or "P" or "G";

    public override bool IsBlocked(int cell, Direction way) =>
        Grid.Next(cell, way) is not { } next || IsBlock(next) || codes[next] == Shore;
}
