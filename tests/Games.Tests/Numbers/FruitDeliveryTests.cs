using Brelvox.Engine.Storage;
using Games.FruitDelivery;

namespace Brelvox.Tests.Numbers;

public sealed class FruitDeliveryTests
{
    /// <param name="fed">For each fruit given, the want that it feeds; -1 where it is refused.</param>
    [Theory]
    [InlineData("two wants of a kind are fed in order", "a,b,a", "a,b,a", new[] { 2, 0, 1 }, new[] { 0, 2, 1 })]
    [InlineData("an unwanted fruit is refused", "a,g", "g", new[] { 0, 1 }, new[] { -1, 0 })]
    [InlineData("so is one too many", "a,a,b", "a,b", new[] { 0, 1 }, new[] { 0, -1 })]
    [InlineData("a fruit is eaten once", "a,a", "a,a", new[] { 0, 0 }, new[] { 0, -1 })]
    [InlineData("only the first letter counts", "apple, x", "xy, a", new[] { 0, 1 }, new[] { 1, 0 })]
    public void Feeding(string rule, string fruits, string want, int[] given, int[] fed)
    {
        var board = new FruitDeliveryBoard(FruitDeliveryQuestion.Parse(new JsonMap { ["fruits"] = fruits, ["want"] = want }));
        var results = given.Select(fruit => board.Apply(fruit) ? board.WantFedBy(fruit) : -1);
        Assert.Equal((rule, string.Join(' ', fed)), (rule, string.Join(' ', results)));
    }

    [Theory]
    [InlineData("a,b,")]
    [InlineData("a,a,a,a,a,a,a,a,a")]
    public void An_empty_entry_or_a_row_without_a_layout_cannot_be_read(string fruits) =>
        Assert.Throws<FormatException>(() => FruitDeliveryQuestion.Parse(new JsonMap { ["fruits"] = fruits, ["want"] = "a" }));
}
