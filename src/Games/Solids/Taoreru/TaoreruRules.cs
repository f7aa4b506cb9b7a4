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

    /// <summary>The larger offer is what a hasty look says: a tower falls where a piece juts out too far.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var tower = Read(question);
        var (stands, looksFirm) = (tower.Stands, !tower.HasOverhang);
        return [new(Falls, !stands) { Size = looksFirm ? 0 : 1 }, new(Stands, stands) { Size = looksFirm ? 1 : 0 }];
    }

    protected override IEnumerable<Tower> Outcomes(Tower tower) => [tower];
}
