using Games.Kit.Solids;

namespace Games.SpotDiff;

public sealed class SpotDiffRules : ChoiceRules
{
    public const string OddOne = "answer",
        Twin = "choice";

    private static readonly Vector3 ToViewer = Sight.ToViewer(new Vector3(SpotDiffPuzzle.Tilt, -SpotDiffPuzzle.Yaw, 0));

    public override string Qtype => "spotdiff";

    public override bool IsShuffled => true;

    /// <summary>Which is least like the others is the rule itself, so the offers tell only how compact they are.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = SpotDiffPuzzle.Read(question);
        return
        [
            new(OddOne, puzzle.CanBeToldApart) { Size = puzzle.Odd.Surface },
            new(Twin, false) { Size = puzzle.Twin.Surface },
        ];
    }

    /// <summary>The twin stands there twice.</summary>
    public override int? PossibleAnswers(JsonMap question) => 3;

    public override string Form(JsonMap question)
    {
        var (odd, twin, _) = SpotDiffPuzzle.Read(question);
        return CubeForms.OfShapes(odd, twin);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = SpotDiffPuzzle.Read(question);
        if (puzzle.Odd.ShapeKey == puzzle.Twin.ShapeKey)
            yield return "has an odd figure that is only turned";
        if (!puzzle.Odd.IsConnected() || !puzzle.Twin.IsConnected())
            yield return "has a figure that falls apart";
        if (!puzzle.Rotate && (HidesACube(puzzle.Odd) || HidesACube(puzzle.Twin)))
            yield return "hides a cube, and the figures can't be turned";
    }

    /// <summary>Hardest are many cubes, of which all but one can be laid over each other; and mirror images.</summary>
    protected override double Effort(JsonMap question)
    {
        var (odd, twin, rotate) = SpotDiffPuzzle.Read(question);
        var shared = odd.Cubes.Count(twin.Has);
        var isMirrored = odd.Mirrored().ShapeKey == twin.ShapeKey;
        return (rotate ? 2 : 1) * (odd.Cubes.Count + (isMirrored ? odd.Cubes.Count * 1.5 : shared));
    }

    private static bool HidesACube(CubeFigure figure) => figure.Cubes.Any(cube => !figure.Shows(cube, ToViewer));
}
