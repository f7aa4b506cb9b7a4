namespace Games.HiddenCount;

public sealed class HiddenCountRules : CounterRules
{
    /// <summary>A glance tells the number to within a band of five: 1 to 5, 6 to 10, and so on.</summary>
    public const int Band = 5;

    public const int MostCount = 30;

    public override string Qtype => "hiddencount";

    /// <summary>The view is fixed, so the only twin is the one in which rows and columns have changed places.</summary>
    public override string Form(JsonMap question)
    {
        var stack = HiddenCountStack.Read(question);
        var mirrored = stack.Tiles.Select(tile => stack.Heights[tile % stack.Side * stack.Side + tile / stack.Side]);
        return new[] { string.Concat(stack.Heights), string.Concat(mirrored) }.Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var stack = HiddenCountStack.Read(question);
        if (!stack.FallsTowardsViewer)
            yield return "rises towards the viewer";
        if (stack.HiddenCubeCount is < 1 or > MostCount)
            yield return "has an answer that the counter can't hand in";
    }

    protected override int Count(JsonMap question) => HiddenCountStack.Read(question).HiddenCubeCount;

    protected override IEnumerable<int> Plausible(JsonMap question) =>
        Enumerable.Range(1 + (Count(question) - 1) / Band * Band, Band);

    protected override double Effort(JsonMap question) => HiddenCountStack.Read(question).Heights.Sum() + Count(question);
}
