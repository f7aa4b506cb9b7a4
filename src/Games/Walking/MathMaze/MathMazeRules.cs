/*
 * Reads a question into a new board, and derives the question's form from the parts of that
 * board's map.
 */
using Games.Tiles;

namespace Games.MathMaze;

public sealed class MathMazeRules : BoardRules<TilePosition>
{
    public override string Qtype => "mathmaze";

    public override MathMazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => Forms.OfCells(Read(question).Map.Parts());
}
