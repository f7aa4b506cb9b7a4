/*
 * Turns, moves and zooms a card inside a turned table, clones it and checks that the clone follows
 * it as the table's next child with exactly the same matrix, so that it covers the card on screen.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.UI;

namespace Brelvox.Tests;

public sealed class ObjectCreatorTests
{
    [Fact]
    public void A_clone_covers_its_original_wherever_that_has_gone()
    {
        static Node Card(Node parent) => Make.Box(parent, "card", new Vector2(100, 60));
        var table = Make.Box(Hand.NewScreen(), "table", new Vector2(800), new Vector2(50, 70));
        table.Angle = 20;
        var card = Card(table);
        (card.Anchor, card.Anchored, card.Angle, card.Zoom) = (Vector2.One, new Vector2(-30, 10), 45, 2);

        var clone = ObjectCreator.Clone(card, Card);

        Assert.Equal([card, clone], table.Children);
        Assert.Equal(card.Matrix, clone.Matrix);
    }
}
