using Brelvox.Engine.Space;

namespace Games.OverlapBox;

/// <summary>A move is the cell of a face, column first.</summary>
public sealed class OverlapBoxRules : GameRules
{
    /// <summary>The cosine between a face that is plainly seen and the way to the viewer.</summary>
    private const float InSight = 0.4f;

    public override string Qtype => "overlapbox";

    /// <summary>There are 245 figures (48 cubes, 139 long boxes, 3 tetrahedra, 55 octahedra): base and hint vary instead.</summary>
    public override bool HasFewQuestions => true;

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var puzzle = new OverlapNet(question);
        var faces = puzzle.Net.Faces.Skip(1).ToList();
        var answers =
            from first in puzzle.Hint is null ? faces : [puzzle.Hint]
            from second in faces
            where first != second && puzzle.IsCorrect(first, second)
            let taps = puzzle.Hint is null ? new[] { first, second } : [second]
            select new Solution([.. taps.Select(face => $"{face.Cell}")], taps.Length * faces.Count + puzzle.Net.Depth);
        return answers.FirstOrDefault();
    }

    public override string Form(JsonMap question) => new OverlapNet(question).Net.Form;

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = new OverlapNet(question);
        var net = puzzle.Net;
        if (net.Faces.Count != question.Int("numFaces", 6) + 1 || net.Overlaps.ToList() is not [var (earlier, later)])
        {
            yield return "is not a solid with one face too many";
            yield break;
        }
        if (!puzzle.Twins.ToHashSet().SetEquals([earlier, later]))
            yield return "marks other faces than those that coincide";
        if (!net.LiesClear)
            yield return "has faces that touch without a hinge";
        var turn = Turns.FromAngles(puzzle.AngleToMoveOverlappedToUp ?? Vector3.Zero);
        if (-Vector3.Transform(net.Outwards(later), turn).Z < InSight)
            yield return "turns its overlap away from the viewer";
    }
}
