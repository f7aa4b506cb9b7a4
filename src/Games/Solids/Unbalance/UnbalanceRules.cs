using Games.Towers;

namespace Games.Unbalance;

/// <summary>The tower's first piece is the red one, its second the blue one.</summary>
public sealed class UnbalanceRules : TowerRules
{
    public static IReadOnlyList<string> Colours { get; } = ["red", "blue"];

    public override string Qtype => "unbalance";

    public override Tower Read(JsonMap question) =>
        base.Read(question) is { Pieces.Count: >= 2 } tower
            ? tower
            : throw new FormatException("The tower lacks its red or its blue piece.");

    public override string Answer(JsonMap question) => question.Text("ans");

    public static double HeightOf(Tower tower, int piece) => tower.Pieces[piece].Cubes.Average(cube => cube.Y);

    /// <summary>All pieces weigh the same; what a child might go by is how high one lies.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var tower = Read(question);
        return
        [
            .. Outcomes(tower).Select((rest, piece) => new Offer(Colours[piece], rest.Stands) { Size = HeightOf(tower, piece) }),
        ];
    }

    public override IEnumerable<string> Check(JsonMap question) =>
        base.Check(question)
            .Concat(Read(question).Holds(LeastMargin) ? [] : ["has a tower that does not stand firmly to begin with"]);

    protected override bool IsMarked(int piece) => piece < Colours.Count;

    protected override IEnumerable<Tower> Outcomes(Tower tower) => Colours.Select((_, piece) => tower.Without(piece));
}
