namespace Games.SpaceExploration;

/// <summary>A move is a rocket's cell.</summary>
public sealed class SpaceExplorationRules : ChoiceRules
{
    public override string Qtype => "spaceexploration";

    public override GameKind Kind => GameKind.Junior;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var map = new StarMap(question);
        return
        [
            .. map.Rockets.Select(rocket => new Offer($"{rocket}", map.GetArrivalTile(rocket) is not null)
            {
                Size = map.Distance(rocket, map.GoalPosition),
            }),
        ];
    }

    /// <summary>A rocket that misses is only a try: the child goes on with the others.</summary>
    public override IReadOnlyList<string>? Miss(JsonMap question) => null;

    public override string Form(JsonMap question) =>
        Forms.OfRows(
            question.Texts("map"),
            turned: code => Pointed(code, "32015746"),
            mirrored: code => Pointed(code, "01325476")
        );

    public override IEnumerable<string> Check(JsonMap question)
    {
        foreach (var fault in base.Check(question))
            yield return fault;
        var map = new StarMap(question);
        if (map.Grid.Columns != map.Grid.Rows)
            yield return "is not square";
        if (map.Grid.Cells.Count(cell => map.TypeOf(cell) == TileTypes.Goal) > 1)
            yield return "has several goals";
    }

    /// <summary>Each rocket's line has to be followed as far as the goal lies.</summary>
    protected override double Effort(JsonMap question) => Offers(question).Sum(offer => offer.Size!.Value);

    private static string Pointed(string code, string directions) =>
        code is [>= '0' and <= '7' and var digit] ? $"{directions[digit - '0']}" : code;
}
