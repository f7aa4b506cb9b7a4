/*
 * Tests feeding fruits to an animal that wants certain kinds. The board alone is checked for which
 * want each fruit fills, the parser for rows it must refuse, and a live game for dragging. Fruits
 * and wants are matched by their first letter, and the order of feeding is free.
 */
using Brelvox.Engine.Storage;
using Games.FruitDelivery;
using Games.Kit;
using Games.Kit.Dragging;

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
        // With fruits and wants "a,b,a", fruit 2 comes first and feeds want 0, so fruit 0 is left
        // with want 2.
        var board = new FruitDeliveryBoard(FruitDeliveryQuestion.Parse(new JsonMap { ["fruits"] = fruits, ["want"] = want }));
        // Apply changes the board and Select is lazy, so the results may be enumerated only once,
        // as the join below does.
        var results = given.Select(fruit => board.Apply(fruit) ? board.WantFedBy(fruit) : -1);
        Assert.Equal((rule, string.Join(' ', fed)), (rule, string.Join(' ', results)));
    }

    [Theory]
    [InlineData("a,b,")]
    [InlineData("a,a,a,a,a,a,a,a,a")]
    public void An_empty_entry_or_a_row_without_a_layout_cannot_be_read(string fruits) =>
        Assert.Throws<FormatException>(() => FruitDeliveryQuestion.Parse(new JsonMap { ["fruits"] = fruits, ["want"] = "a" }));

    [Fact]
    public void A_fruit_that_was_not_eaten_hangs_on_the_tree_again_and_only_the_last_bite_is_the_answer()
    {
        using var play = new HandPlay<FruitDeliveryController>("fruitdelivery", """ "fruits": "b,g,a", "want": "a,g" """);
        var fruits = play.Game.Node.AllBelow<Draggable>().ToList();
        var animal = play.Find<FruitDeliveryAnimal>().Node;
        // Makes one gesture, gives a refused fruit time to return, then writes o for each fruit at
        // home and - for each one gone.
        string After(Gesture gesture)
        {
            play.Make(gesture);
            play.Wait(0.5f);
            return string.Concat(fruits.Select(fruit => fruit.IsHome ? 'o' : '-')) + (play.Player.OffersButtons ? "" : " locked");
        }
        Gesture Carry(int fruit) => Gesture.Stroke(0.3f, fruits[fruit].Node.CanvasCentre, animal.CanvasCentre);

        // A tap feeds nobody, although this fruit is wanted.
        Assert.Equal("ooo", After(Gesture.Tap(fruits[1].Node.CanvasCentre)));
        Assert.Equal("ooo", After(Carry(0)));
        Assert.Equal("o-o", After(Carry(1)));
        // The last want is filled, which locks the buttons before the verdict arrives.
        Assert.Equal("o-- locked", After(Carry(2)));
        Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1));
    }
}
