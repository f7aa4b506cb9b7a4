/*
 * Builds the "fruitdelivery" game under a given root: the screen comes first, because the field
 * hangs in its panel and the buddy stands at its side, and the controller that receives them is
 * added last.
 */
namespace Games.FruitDelivery;

public sealed class FruitDeliveryTemplate : GameTemplate
{
    public override string Qtype => "fruitdelivery";

    public override int PreviewNumber => 6;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.AddLandscape(Colour.Hex("#ffe2a6"), Pictures.Get($"{Folder}/art/riverside"));
        return root.Add(
            new FruitDeliveryController
            {
                useRestart = true,
                Screen = screen,
                Field = new Node("field", screen.Panel),
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
