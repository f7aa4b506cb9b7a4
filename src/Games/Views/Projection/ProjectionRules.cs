/*
 * Judges "projection" questions without a scene: the right answer, a text form, faults and
 * difficulty. Each method reads the question into a LevelData of its own, so they share no state,
 * and an unreadable question ends in a FormatException.
 */
using Games.Kit.Solids;

namespace Games.Projection;

public sealed class ProjectionRules : ChoiceRules
{
    /// <summary>From the right of the runway, so that the stack never covers the hole.</summary>
    public static readonly Vector3 CameraAngles = new(20, -40, 0);

    /// <summary>
    /// Static fields are set in the order in which they are written, so this has to stay below
    /// CameraAngles.
    /// </summary>
    private static readonly Vector3 ToViewer = Sight.ToViewer(CameraAngles);

    public override string Qtype => "projection";

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var passes = new LevelData(question).Blocked().Count == 0;
        return [new(bool.TrueString, passes), new(bool.FalseString, !passes)];
    }

    public override string Form(JsonMap question)
    {
        var level = new LevelData(question);
        return $"{CubeForms.SeenFrom(level.Stack, LookFrom.Front)}|{level.Hole.Form(Symmetry.Mirror)}";
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var level = new LevelData(question);
        var stack = level.Stack;
        // Without a fake panel the hole is the outline itself, so only questions with one are
        // tested.
        if (!level.IsBlockCanThoughQuestion() && level.Outline.FitsIn(level.Hole))
            yield return "has a fake hole that the cubes could pass";
        if (level.Hole.HasIsland)
            yield return "has a piece of wall that floats in its hole";
        if (!stack.IsConnected())
            yield return "has a stack that falls apart";
        if (!stack.CanBeMadeOut(ToViewer))
            yield return "hides a cube or a gap";
    }

    /// <summary>By the stack alone: else the difficulty number would tell the answer.</summary>
    protected override double Effort(JsonMap question)
    {
        var level = new LevelData(question);
        // For example, 5 cubes with an outline of 4 cells and a depth of 2 give 5 + 4 + 2 * 2 =
        // 13.
        return level.Stack.Cubes.Count + level.Outline.Cells.Count + 2 * level.Stack.Size.Z;
    }
}
