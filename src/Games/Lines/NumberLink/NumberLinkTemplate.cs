/*
 * Sets up the scene and puts a finished example on the card. The example is made of bare lines and
 * circles without a puzzle or board behind them, so its numbers and lines must be kept in
 * agreement by hand.
 */
namespace Games.NumberLink;

public sealed class NumberLinkTemplate()
    : DrawingGameTemplate<NumberLinkController>(panel: "panel_night", cardPanel: "panel_night")
{
    private const float ExampleZoom = 0.72f;

    public override string Qtype => "numberlink";

    /// <summary>The card shows three lamps that have their lines.</summary>
    protected override void Furnish(NumberLinkController game, Node card)
    {
        game.Sky = SetScene(game, "funfair", "#f58fb8", "firefly").AddGround();
        var example = new Node("example", card) { Zoom = ExampleZoom, OutlivesQuestions = true };
        example.Add<Layer>();
        Vector2 left = new(-150, -115),
            top = new(0, 115),
            right = new(150, -115);
        foreach (var end in (Vector2[])[left, right])
            _ = new NumberLinkLineDraw(example, top, end);
        // Two beams meet at the top and one ends at each side, hence 2, 1 and 1.
        foreach (var (place, number) in ((Vector2, int)[])[(left, 1), (top, 2), (right, 1)])
        {
            var circle = new Node("circle", example) { Anchored = place }.Add<NumberLinkNumberCircle>();
            // Comes before ChangeImage, which needs the pictures and the number set here.
            circle.SetUp(number);
            circle.ChangeImage(number);
        }
    }
}
