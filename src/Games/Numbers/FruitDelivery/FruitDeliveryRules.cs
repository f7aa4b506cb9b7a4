/*
 * Parses, checks and normalises "fruitdelivery" questions; each method parses the question afresh,
 * Check reports fruit values that their enum does not define, and Form sorts the wanted values so
 * that their order makes no difference.
 */
namespace Games.FruitDelivery;

public sealed class FruitDeliveryRules : BoardRules<int>
{
    public override string Qtype => "fruitdelivery";

    public override GameKind Kind => GameKind.Junior;

    public override Board<int> Read(JsonMap question) => new FruitDeliveryBoard(FruitDeliveryQuestion.Parse(question));

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (!FruitDeliveryQuestion.Parse(question).fruits.All(Enum.IsDefined))
            yield return "has a fruit that only looks like an apple";
    }

    /// <summary>No order comes twice.</summary>
    public override string Form(JsonMap question) => string.Join(',', FruitDeliveryQuestion.Parse(question).want.Order());
}
