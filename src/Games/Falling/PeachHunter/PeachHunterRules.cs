/*
 * Reads peach mazes, gives their cells in a form that can be mirrored, and reports slides that
 * lack a floor at either end.
 */
namespace Games.PeachHunter;

public sealed class PeachHunterRules : BoardRules<Direction>
{
    public override string Qtype => "peachhunter";

    public override GameKind Kind => GameKind.Junior;

    public override PeachHunterBoard Read(JsonMap question) => new(question);

    /// <summary>
    /// Row 2 gets x = -2, 0, 2, so mirroring flips the sign of x and swaps l with r.
    /// </summary>
    public override string Form(JsonMap question) =>
        Forms.OfCells(
            question.Texts("maze").SelectMany((row, y) => row.Select((code, x) => (2 * x - y, y, $"{code}"))),
            Symmetry.Mirror,
            mirrored: code => "lrLR".IndexOf(code[0]) is var side and >= 0 ? $"{"rlRL"[side]}" : code
        );

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        bool IsAir(int floor) => board.FloorTypeList[floor] == FloorType.None;
        // HasSlide comes first, as Below leads off the board from the last row. A '.' above that
        // row counts as having both slides and is thus reported.
        bool HangsInAir(int floor, Direction way) =>
            board.HasSlide(floor, way) && (IsAir(floor) || IsAir(PeachHunterBoard.Below(floor, way)));
        if (Enumerable.Range(0, board.FloorTypeList.Count).Any(floor => board.Moves().Any(way => HangsInAir(floor, way))))
            yield return "has a slide that hangs in the air";
    }
}
