namespace Games.FruitDelivery;

/// <summary>A move gives the animal the fruit of this number.</summary>
public sealed class FruitDeliveryBoard(FruitDeliveryQuestion question) : Board<int>
{
    /// <summary>For each want the fruit that has fed it.</summary>
    private int?[] fedBy = new int?[question.want.Count];

    public FruitDeliveryQuestion Question => question;

    public override bool IsSolved => !fedBy.Contains(null);

    public override string Key => string.Join(',', fedBy);

    /// <returns>The want that this fruit has fed; below 0 while it hangs on the tree.</returns>
    public int WantFedBy(int fruit) => Array.IndexOf(fedBy, fruit);

    public bool Wants(int fruit) => WantFedBy(fruit) < 0 && WaitingFor(fruit) >= 0;

    public override IEnumerable<int> Moves() => Enumerable.Range(0, question.fruits.Count).Where(fruit => WantFedBy(fruit) < 0);

    public override bool Apply(int move)
    {
        if (!Wants(move))
            return false;
        fedBy[WaitingFor(move)] = move;
        return true;
    }

    public override Board<int> Copy() => new FruitDeliveryBoard(question) { fedBy = [.. fedBy] };

    private int WaitingFor(int fruit) =>
        Enumerable
            .Range(0, fedBy.Length)
            .FirstOrDefault(want => fedBy[want] is null && question.want[want] == question.fruits[fruit], -1);
}
