using Games.Towers;

namespace Games.Taoreru;

public sealed class TaoreruRules : TowerRules
{
    public const string Falls = "True",
        Stands = "False";

    public override string Qtype => "taoreru";

    public override Tower Read(JsonMap question) =>
        question.GetValueOrDefault("ans") is bool
            ? base.Read(question)
            : throw new FormatException("\"ans\" must be true or false.");

    public override string Answer(JsonMap question) => question.Flag("ans") ? Falls : Stands;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var stands = Read(question).Stands;
        return [new(Falls, !stands), new(Stands, stands)];
    }

    protected override IEnumerable<Tower> Outcomes(Tower tower) => [tower];
}
