using Games.Kit.Solids;

namespace Games.Towers;

/// <summary>What both tower games ask of a question.</summary>
public abstract class TowerRules : ChoiceRules
{
    private const float ClearFall = 1.5f,
        ClearTilt = 20,
        Trembling = 0.1f,
        InSight = 0.6f;

    private static readonly Vector3 ToViewer = Sight.ToViewer(new Vector3(Tower.Tilt, -Tower.Yaw, 0));

    /// <summary>A tower nearer to tipping than this, in cubes, could only be guessed.</summary>
    public const double LeastMargin = 0.25;

    /// <exception cref="FormatException">The question names no tower.</exception>
    public virtual Tower Read(JsonMap question) => Tower.Read(Recipes.Of(question, GetType()));

    /// <summary>A play goes by "ans" alone, also where the tower says otherwise. Such a question is for the check to find.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        Offers(question).Any(offer => offer.Name == Answer(question)) ? new Solution([Answer(question)], Effort(question)) : null;

    public override IReadOnlyList<string> Miss(JsonMap question) =>
        [Offers(question).First(offer => offer.Name != Answer(question)).Name];

    /// <summary>Counted in half cubes, so that the joints within a piece have places too.</summary>
    public override string Form(JsonMap question) =>
        CubeForms.Standing(
            Read(question)
                .Pieces.SelectMany(
                    (piece, index) =>
                        from cube in piece.Cubes
                        from way in Cube.Ways
                        where piece.Has(cube + way)
                        select (cube + cube + way, IsMarked(index) ? "marked" : "")
                )
        );

    public override IEnumerable<string> Check(JsonMap question)
    {
        var tower = Read(question);
        var whole = tower.Whole;
        if (Offers(question).Any(offer => offer.IsRight != (offer.Name == Answer(question))))
            yield return "has an \"ans\" that its tower does not bear out";
        if (tower.Pieces.Any(piece => !piece.IsConnected() || piece.Cubes.Count != tower.Pieces[0].Cubes.Count))
            yield return "has pieces that are not whole and of one weight";
        if (tower.Pieces.Any(piece => piece.Cubes.All(cube => whole.ShareInSight(cube, ToViewer) < InSight)))
            yield return "hides a piece";
        // Most towers that are refused don't fall plainly, and watching takes its time.
        foreach (var outcome in Outcomes(tower).OrderBy(outcome => outcome.Stands))
        {
            if (!outcome.Holds(LeastMargin) && outcome.Holds(-LeastMargin))
                yield return "is too near to tipping to be judged";
            if (!ShowsItsBalance(outcome))
                yield return "does not show what its balance says";
        }
    }

    /// <summary>A tower that only sinks into its gap and stands there neatly would look as if it had held.</summary>
    private static bool ShowsItsBalance(Tower outcome)
    {
        var (way, tilt) = TowerFall.Watch(outcome);
        return outcome.Stands ? way <= Trembling : way >= ClearFall && tilt >= ClearTilt;
    }

    /// <summary>What the question gives as the right answer, as the server is told it.</summary>
    public abstract string Answer(JsonMap question);

    /// <summary>The question points this piece out.</summary>
    protected virtual bool IsMarked(int piece) => false;

    /// <summary>The towers that the child may come to see let go.</summary>
    protected abstract IEnumerable<Tower> Outcomes(Tower tower);

    /// <summary>Many pieces, depth, and a narrow margin.</summary>
    protected override double Effort(JsonMap question)
    {
        var tower = Read(question);
        return tower.Whole.Cubes.Count
            + 2 * tower.Whole.Size.Z
            + Outcomes(tower).Average(outcome => 1 / Math.Max(LeastMargin, Math.Abs(outcome.Margin)));
    }
}
