namespace Games.BalloonsBombs;

public sealed class BalloonsBombsRules : ChoiceRules
{
    public override string Qtype => "balloonsbombs";

    /// <summary>An offer's size is how lonely it is: the balloon that stands apart must not be the safe guess.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var deck = ShipDeck.Read(question);
        var survivors = new Broadside(deck).Survivors.ToList();
        var balloons = deck.With(ShipDeck.Balloon).ToList();
        return balloons.ConvertAll(cell => new Offer(deck.BalloonName(cell), survivors.Contains(cell))
        {
            Size = balloons.Sum(other => Vector2.Distance(deck.At(cell), deck.At(other))),
        });
    }

    /// <summary>Two boards that differ only in where their arrows point count as one.</summary>
    public override string Form(JsonMap question)
    {
        var deck = ShipDeck.Read(question);
        return Forms.OfCells(
            from cell in deck.Grid.Cells
            let code = deck.Codes[cell]
            where code != ShipDeck.Empty
            select (deck.Grid.Column(cell), deck.Grid.Row(cell), Aim.Of(code) is null ? $"{code}" : "arrow")
        );
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        foreach (var fault in base.Check(question))
            yield return fault;
        if (ShipDeck.Read(question).Codes.Any(code => Aim.Of(code) is not null && !Aim.GridCodes.Contains(code)))
            yield return "has an arrow that the eye cannot follow along the cells";
    }

    /// <summary>The ways that the eye has to follow, and all that is hit.</summary>
    protected override double Effort(JsonMap question)
    {
        var broadside = new Broadside(ShipDeck.Read(question));
        return broadside.Flights.Sum(flight => flight.Length) + broadside.Hits.Count;
    }
}
