/*
 * Uses the square puzzle's rules unchanged under its own question type.
 */
using Games.SquarePuzzle;

namespace Games.ExSquarePuzzle;

public sealed class ExSquarePuzzleRules : SquarePuzzleRules
{
    public override string Qtype => "exsquarepuzzle";
}
