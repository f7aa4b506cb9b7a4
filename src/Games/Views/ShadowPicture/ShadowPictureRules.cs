using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.ShadowPicture;

public sealed class ShadowPictureRules : ChoiceRules
{
    /// <summary>The cards are seen from high above, where a cube that shows one upright side has only this share in sight.</summary>
    private const float OneSide = 0.18f;

    private static readonly Vector3 ToViewer = Vector3.Transform(
        -Vector3.UnitZ,
        Quaternion.Inverse(Turns.FromAngles(ShadowPictureQuestion.AnswerPosition))
    );

    public override string Qtype => "shadowpicture";

    public override bool IsShuffled => true;

    /// <summary>No cube hides behind the others.</summary>
    public static bool IsClearOnCard(CubeFigure figure) =>
        figure.Cubes.All(cube => figure.ShareInSight(cube, ToViewer) >= OneSide);

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var stacks = ShadowPictureQuestion.Read(question).Stacks;
        return
        [
            .. ShadowPictureQuestion.Keys.Zip(
                stacks,
                (key, stack) =>
                    new Offer(key, stack.ShapeKey == stacks[0].ShapeKey) { Size = stack.Figure.Surface }.MadeOf(
                        stack.Figure.Cubes
                    )
            ),
        ];
    }

    public override string Form(JsonMap question)
    {
        var stacks = ShadowPictureQuestion.Read(question).Stacks;
        return CubeForms.OfShapes(stacks[0].Figure, stacks.Skip(1).Select(stack => stack.Figure));
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = ShadowPictureQuestion.Read(question);
        var stacks = puzzle.Stacks;
        if (stacks.DistinctBy(stack => stack.ShapeKey).Count() < stacks.Count)
            yield return "has two stacks that are only turned";
        if (stacks.Any(stack => stack.Box is null || stack.Box != stacks[0].Box))
            yield return "has stacks with unequal numbers of layers, rows or cells";
        else if (stacks.Skip(1).Any(fake => CastsTheSameShadows(puzzle, fake.Figure)))
            yield return "has a wrong stack whose shadows are those of the right one";
        else if (stacks.Any(stack => !stack.Figure.IsConnected()))
            yield return "has a stack that falls apart";
        else if (stacks.Any(stack => !IsClearOnCard(stack.Figure)))
            yield return "hides a cube on a card";
    }

    /// <summary>On a small card a cube in the air seems to stand further back, so one can only guess.</summary>
    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number) =>
        ShadowPictureQuestion.Read(question).Stacks.Any(stack => stack.Figure.Overhangs)
            ? ["has a stack that overhangs, and falls only to a guess"]
            : [];

    /// <summary>Hardest are many cubes, and wrong stacks whose shadows differ in a square or two.</summary>
    protected override double Effort(JsonMap question)
    {
        var puzzle = ShadowPictureQuestion.Read(question);
        var fakes = puzzle.Stacks.Skip(1).Where(fake => fake.Places.Count > 0 && puzzle.Stacks[0].Places.Count > 0);
        return puzzle.Stacks[0].Places.Count + fakes.Sum(fake => 3.0 / Math.Max(1, Difference(puzzle, fake.Figure)));
    }

    /// <summary>Nothing tells a child which way round a card shows its stack, and a shadow that turns doesn't tell a figure from its mirror image.</summary>
    private static bool CastsTheSameShadows(ShadowPictureQuestion puzzle, CubeFigure fake) =>
        CubeTurn
            .All.Select(fake.Turned)
            .Any(turned => Difference(puzzle, turned) == 0 || Difference(puzzle, turned.Mirrored()) == 0);

    private static int Difference(ShadowPictureQuestion puzzle, CubeFigure fake) =>
        puzzle.SidesInReach.Sum(side => puzzle.Difference(fake, side));
}
