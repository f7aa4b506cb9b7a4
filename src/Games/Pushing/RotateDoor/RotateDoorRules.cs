/*
 * Reads boards, reports questions in which arms of two doors share an edge, and builds a form for
 * comparing mazes from ground and doors.
 */
namespace Games.RotateDoor;

public sealed class RotateDoorRules : BoardRules<Direction>
{
    public override string Qtype => "rotatedoor";

    public override RotateDoorBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (Read(question).Doors.Overlap)
            yield return "has arms of two doors on one edge";
    }

    public override string Form(JsonMap question)
    {
        // Clockwise from up.
        const string Arms = "urdl";
        var codes = CellCodes.ByCommas(question.Texts("maze"));
        var tiles = codes.Grid.Cells.Select(tile => MazeForm.On(codes.Grid, tile, codes[tile])).ToList();
        // The walker may be written "p" or "s"; both count as "s" here.
        var ground = tiles.Select(tile => tile with { What = string.Concat(tile.What.Replace('p', 's').Intersect("sgb")) });
        // A pivot stands at its tile's lower right corner, so the arms get a place of their own,
        // shifted right and down from the ground letters.
        var doors = tiles.Select(tile => (X: tile.X + 1, Y: tile.Y + 1, What: string.Concat(tile.What.Intersect(Arms))));
        return MazeForm.Of(ground.Concat(doors.Where(door => door.What != "")), Arms);
    }
}
